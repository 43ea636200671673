/*
 * Opens runs, and gives one command access to a run's stored state together with its board, loot
 * and party. begin() deals the faces, rewards and prizes in advance, and later commands only use
 * them up. A monster is fought in fightMonster(), which puts the result in "fights"; the tile is
 * marked as used later, when the encounter is played or by settleFights(). Rewards pass through
 * collect(), whose "collected" marks keep one from being given twice.
 */
#include "server/dungeon/Run.h"
#include "server/Tutorial.h"

#include <algorithm>

#include "server/Goods.h"

namespace server::dungeon {

namespace {

constexpr int kFacesDealt = 60; // After the last one, the first comes again.

Value openRun(const Campaign& campaign, std::string_view copy) {
    if (!campaign.runs().has(copy))
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    return campaign.runs()[copy];
}

Value ruleFor(World& world, std::string_view copy, std::string_view name) {
    // Rules are kept by name and then by the type of the copy, which the copy's table row gives.
    return world.sharedRules("dungeon")[name][world.tables["ba"]["B"][copy]["type"].text()];
}

} // namespace

void Run::begin(Player& player, Call& call) {
    World& world = call.world;
    const std::string copy = call.params[0].toText();
    Campaign campaign(world, player);
    campaign.needFreeToStart(copy);
    needRoomInBag(world, player);
    // Entering is free, but the player must have the energy for the first few rolls.
    if (player.amount("energy") < ruleFor(world, copy, "energyToEnter").toInt())
        throw Refusal(Codes::ERR_NOT_ENOUGH_ENERGY);
    // Stands after all the checks, so that a refused start uses up no fight.
    campaign.useFight(copy);

    const Board board(world.tables, copy);
    const Loot loot(world, copy);
    std::string faces;
    while (faces.size() < kFacesDealt)
        faces += std::to_string(world.random.integer(1, 7));
    Value state = Value::object({{"faces", faces},
                                 {"rolls", 0},
                                 {"walker", Walker{board.start()}.toValue()},
                                 {"rewards", loot.ofBoard(board)},
                                 {"prizes", loot.ofLuckDraw()},
                                 {"fights", Value::list()}});
    // The parts exist from the start, as later code writes into them in place.
    for (std::string_view part : {"used", "collected", "buffs", "items", "wounded"})
        state.set(part, Value::object());
    campaign.runs().set(copy, state);
}

// Members are set up in the order of their declaration, and that order matters: the state is
// looked up with `campaign` and `copy`, and the party is built from the state.
Run::Run(Player& player, Call& call)
    : player(player),
      call(call),
      copy(call.params[0].toText()),
      campaign(call.world, player),
      state(openRun(campaign, copy)),
      board(call.world.tables, copy),
      loot(call.world, copy),
      party(call.world, player, state) {}

void Run::markUsed(Point tile) {
    Value(state["used"]).set(tile.key(), tile.toValue());
}

void Run::moveTo(const Walker& walker) {
    state.set("walker", walker.toValue());
    const int whole = board.stepsFrom(board.start())[board.end()];
    const int left = board.stepsFrom(walker.tile)[board.end()];
    // With 40 steps from start to end and 10 left, this gives 100 - 1000 / 40 = 75. The divisor is
    // at least 1 in case start and end coincide, and the cap of 99 leaves 100 to runs that are
    // finished.
    state.set("percent", std::clamp(100 - 100 * left / std::max(whole, 1), 0, 99));
}

Value Run::collect(const std::string& key) {
    // A copy, because "desc" is removed below while the run's own reward has to stay whole.
    Value goods = state["rewards"][key].copy();
    // A key without a reward, such as the empty one of a line that gives nothing, yields an empty
    // object, as does a second call with the same key.
    if (!goods.isObject() || state["collected"].has(key))
        return Value::object();
    Value(state["collected"]).set(key, true);
    // Buffs and items of the run are booked here; the caller gives the rest. They also stay in the
    // returned goods, so that a reply can name them.
    for (const auto& [buff, count] : goods["map.buff"].entries())
        party.addBuff(buff, count.toInt());
    Value items = state["items"];
    for (const auto& [item, count] : goods["map.item"].entries())
        items.set(item, items[item].toInt() + count.toInt());
    goods.remove("desc");
    return goods;
}

std::string Run::variantAt(Point tile) const {
    const Cell* cell = board.findCell(tile);
    return cell && !isUsed(tile) ? activeVariant(*cell, state["items"]) : "";
}

std::optional<Arrival> Run::hear(const std::vector<Line>& lines, Value& itemCounts) {
    Value items = state["items"];
    for (const Line& line : lines) {
        // An item that the player lacks is passed over without refusal, so counts don't fall below
        // zero. What is noted is the number left, not the number taken: from 2 it notes 1.
        if (const std::string taken = line.entry["takes"].toText(); items[taken].toInt() > 0) {
            items.set(taken, items[taken].toInt() - 1);
            itemCounts.set(taken, items[taken]);
        }
        giveKnown(call.world, player, collect(line.rewardKey()));
    }
    // Only the last line can send him away, since following a dialog stops at the first entry that
    // does.
    return lines.empty() ? std::nullopt : Arrival::ofDialog(lines.back().entry);
}

std::vector<Line> Run::follow(const std::string& dialog, const Value& answers) const {
    const Value dialogs = call.world.tables["mc"]["dialog"];
    // The general follow() takes the first way when there are no answers. For a client's dialog
    // that exists, a list is required, so nobody skips the choices by leaving it out.
    if (dialogs.has(dialog) && !answers.isList())
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    return dungeon::follow(dialogs, dialog, answers);
}

Value Run::fightMonster(Point tile, const Value& answers) {
    // A win that is still waiting in "fights" also refuses the request, or the same monster could
    // be fought again before its encounter is logged.
    if (!hasMonster(tile) || isBeaten(tile) || !canReach(tile) || party.isDown())
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    const Cell& cell = *board.findCell(tile);
    const std::string round = cell.parameters["roundid"].toText();
    const std::string variant = variantAt(tile);
    battle::Side monsters = battle::sideOfRound(call.world, round);
    for (const Line& line : follow(monsterDialog(cell, kBeforeFight, variant), answers)) {
        // A loss is a negative boost: "weakens" of 0.2 gives -0.2 to all three values. Each such
        // line on the way is applied in turn.
        if (const double less = line.entry["weakens"].toReal(); less > 0)
            monsters.boost({.str = -less, .intelligence = -less, .com = -less});
    }
    if (const double more = tutorial::monsterBoost(call.world, player, copy); more > 0)
        monsters.boost({.str = more, .intelligence = more, .com = more});
    const battle::Outcome outcome = party.fight(monsters, battle::landOfRound(call.world, round));
    // The variant is stored with the result, because the items that decide it may have changed by
    // the time the encounter is played.
    Value(state["fights"])
        .append(Value::object({{"tile", tile.toValue()}, {"variant", variant}, {"isWon", outcome.isWon}}));

    Value reward = outcome.isWon ? give(call.world, player, collect(tile.key())) : Value::object();
    Value firstWins = player.data("firstWins");
    const Value& gift = call.world.sharedRules("dungeon")["copies"][copy]["firstWin"];
    // The gift comes once for each copy, not for each run: the mark is kept in the player's data
    // and outlives the run.
    if (outcome.isWon && gift.isObject() && !firstWins.has(copy)) {
        firstWins.set(copy, true);
        addGoods(reward, give(call.world, player, gift));
    }
    reward.set("iswin", outcome.isWon ? 1 : 0);
    reward.set("chapterID", round);
    return done({{"win", reward["iswin"]},
                 {"recordid", outcome.recordId},
                 {"reward", reward},
                 {"members", party.members()}});
}

void Run::settleFights() {
    for (const Value& fight : state["fights"].items()) {
        const Point tile = Point::of(fight["tile"]);
        const Cell* cell = board.findCell(tile);
        // Lost fights are simply dropped, and their monsters stay on the board.
        if (!cell || !fight["isWon"].isTrue())
            continue;
        markUsed(tile);
        Value itemCounts;
        const std::string dialog = monsterDialog(*cell, kAfterWin, fight["variant"].text());
        // No answers are at hand, so the dialog takes its first way. Its gifts and takings count,
        // but the place where it would send the player is ignored.
        hear(dungeon::follow(call.world.tables["mc"]["dialog"], dialog, {}), itemCounts);
    }
    state.set("fights", Value::list());
}

Value Run::rule(std::string_view name) const {
    return ruleFor(call.world, copy, name);
}

// The client may be ahead of the server, so distance proves nothing; but it can't pass an unbeaten monster.
bool Run::canReach(Point monster) const {
    // The wanted monster is unbeaten and so among the closed tiles itself. The check relies on
    // stepsFrom() to list a closed tile that it comes up against.
    std::set<Point> closed;
    for (const auto& [tile, cell] : board.cells()) {
        if (hasMonster(tile) && !isBeaten(tile))
            closed.insert(tile);
    }
    return board.stepsFrom(walker().tile, closed).contains(monster);
}

bool Run::isBeaten(Point monster) const {
    // Looks only at wins that are still waiting; for settled ones, hasMonster() is already false.
    return std::ranges::any_of(state["fights"].items(), [monster](const Value& fight) {
        return Point::of(fight["tile"]) == monster && fight["isWon"].isTrue();
    });
}

} // namespace server::dungeon
