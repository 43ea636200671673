/*
 * Turns the client's commands for the dungeon's board into work on a Run, the saved state of one
 * copy being played. Entering begins a run or resumes one; sequences of actions go to the Referee,
 * while healing, stories, duels, prizes and calls have handlers of their own. Several of these
 * depend on marks in the state of the run, such as "rival", "drawn" and "loudspeaker", and use
 * them up or move them on, so that an occasion is not taken twice. Giving up settles the fights
 * and removes the run.
 */
#include "engine/base/Text.h"
#include "server/Goods.h"
#include "server/People.h"
#include "server/dungeon/Referee.h"

namespace server {

namespace {

using dungeon::Campaign;
using dungeon::CellType;
using dungeon::Point;
using dungeon::Run;

constexpr std::size_t kLongestCall = 40;             // Characters.
constexpr std::string_view kCalledOut = "calledOut"; // A deed: {"text"}

// Ended sweeps are dropped before the three figures are read.
Value tellProgress(Player& player, Call& call) {
    Campaign campaign(call.world, player);
    campaign.forgetEndedSweeps();
    return done({{"d", campaign.progress()}, {"fights", campaign.fights()}, {"buys", campaign.buys()}});
}

Value describe(const Run& run) {
    const dungeon::Walker walker = run.walker();
    Value used = Value::list();
    // The used tiles are stored under keys, but the client gets a plain list of the tiles.
    for (const auto& [key, tile] : run.state["used"].entries())
        used.append(tile);
    const Value state = Value::object({{"roll", run.state["faces"]},
                                       {"rollindex", run.state["rolls"]},
                                       {"direction", walker.direction.toValue()},
                                       {"lastdirection", walker.previous.toValue()},
                                       {"rolepoint", walker.tile.toValue()},
                                       {"pickuped", used},
                                       {"rewardobj", run.state["rewards"]},
                                       {"buff", run.state["buffs"]},
                                       {"item", run.state["items"]}});
    return state.deepCopy(); // A later command of the batch may change the run before the reply is written.
}

Value enter(Player& player, Call& call) {
    // A run that exists is resumed, so entering again after a lost connection does not start over.
    // It must be begun before the Run below is built from it.
    if (!Campaign(call.world, player).runs().has(call.params[0].toText()))
        Run::begin(player, call);
    Run run(player, call);
    // Comes before the state is described, so that the reply includes what the welcome changes.
    dungeon::Referee(run).welcome();
    const Value props = player.store("other");
    return done(
        {{"copyid", run.copy},
         {"d", describe(run)},
         {"t", run.party.side().toValue()},
         {"p", run.campaign.progress()},
         {"tools", Value::object({{"dice", props["dice"].toInt()}, {"healing", props["healing"].toInt()}})}});
}

// The second parameter is a list of actions. The Referee plays them against the run, and its
// answer is the whole reply.
Value playActions(Player& player, Call& call) {
    Run run(player, call);
    return done({{"d", dungeon::Referee(run).play(call.params[1])}});
}

Value giveUp(Player& player, Call& call) {
    Run run(player, call);
    // Must come before the removal, while the run still has its entry. After that, entering the
    // copy begins a new run.
    run.settleFights();
    run.campaign.runs().remove(run.copy);
    return done();
}

Value heal(Player& player, Call& call) {
    Run run(player, call);
    // Tested first, so that a healthy party costs neither medicine nor money.
    if (!run.party.isHurt())
        throw Refusal(Codes::ERR_AMRY_FULL);
    // Medicine of the player's own is used first; one is paid for when there is none. The client
    // is told which it was.
    const bool isBought = player.store("other")["healing"].toInt() < 1;
    if (isBought)
        pay(player, "gamepoint", call.world.sharedRules("dungeon")["medicinePrice"].toInt());
    else
        take(player, goodsOf("other", "healing", 1));
    run.party.heal();
    return done({{"isBuy", isBought ? 1 : 0}});
}

Value buyDice(Player& player, Call& call) {
    // Held in 64 bits so that the price is multiplied in 64 bits too: 100000 dice at 50000 come to
    // 5000000000, more than an int holds.
    const std::int64_t count = call.params[0].toInt();
    // A count of zero or less would make the price zero or negative.
    if (count < 1)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    pay(player, "paygold", count * call.world.sharedRules("dungeon")["diePrice"].toInt());
    return done({{"reward", give(call.world, player, goodsOf("other", "dice", count))}});
}

Value checkStory(Player& player, Call& call) {
    const Run run(player, call);
    const Point tile = Point::of(call.params[1]);
    // Stories hang on monsters and events, so other tiles are refused rather than answered with
    // "none".
    if (!run.board.findCell(tile, CellType::Monster) && !run.board.findCell(tile, CellType::Event))
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    const std::string variant = run.variantAt(tile);
    // An empty variant means that no story is active: the client then gets false and an empty
    // text.
    return done({{"a", Value::list({!variant.empty(), variant})}});
}

// Also tells the hint while the player lacks what the story needs: that is when it helps most.
Value checkHint(Player& player, Call& call) {
    const Run run(player, call);
    const Point tile = Point::of(call.params[1]);
    // Points into the board of the run, so it must not be used once the run is gone.
    const dungeon::Cell* cell = run.board.findCell(tile, CellType::Event);
    if (!cell)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    const std::string active = run.variantAt(tile);
    // Three answers are possible: an active variant gives true and its name, an unused tile
    // without one gives false and the first variant, and a used tile without one gives false and
    // an empty text.
    const bool isWaiting = active.empty() && !run.isUsed(tile);
    return done({{"a", Value::list({!active.empty(), isWaiting ? firstVariant(*cell) : active})}});
}

Value fightMonster(Player& player, Call& call) {
    return Run(player, call).fightMonster(Point::of(call.params[1]), call.params[2]);
}

Value duel(Player& player, Call& call) {
    Run run(player, call);
    std::optional<Person> rival = findPerson(call.world, call.server, run.state["rival"].toText());
    // The rival is the one noted in the run, not one that the client may choose: the id sent must
    // match, the person must still be found, and the walker must stand on the tile named.
    if (!rival || rival->id != call.params[2].text() || run.walker().tile != Point::of(call.params[1]))
        throw Refusal(Codes::ERR_ILLEGAL_RIVAL);
    // Removed before the fight, so a rival can be fought once, whether the duel is won or lost.
    run.state.remove("rival");
    const battle::Outcome outcome = run.party.duel(battle::sideOf(call.world, rival->player));
    const Value reward = outcome.isWon ? give(call.world, player, run.loot.ofDuel()) : Value::object();
    return done({{"iswin", outcome.isWon ? 1 : 0}, {"recordid", outcome.recordId}, {"reward", reward}});
}

// This may arrive before the stand on the lucky cell, so the prizes are drawn beforehand.
Value showPrizes(Player& player, Call& call) {
    return done({{"f", Run(player, call).state["prizes"]}});
}

Value drawPrize(Player& player, Call& call) {
    Run run(player, call);
    // Both the number of prizes taken and the index of the next. At 2 the third prize is sold at
    // its own price and the number becomes 3, so prizes go in their order and none can be skipped.
    const Value drawn = run.state["drawn"];
    const Value prize = run.state["prizes"][drawn.toInt()];
    // Without "drawn" no drawing is open; a null prize means that all have been taken.
    if (drawn.isNull() || prize.isNull())
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    pay(player, "paygold", prize["price"].toInt());
    giveKnown(call.world, player, prize["reward"]);
    run.state.set("drawn", drawn.toInt() + 1);
    return done();
}

Value callOut(Player& player, Call& call) {
    Run run(player, call);
    // Trimmed before the test, so a text of blanks counts as empty.
    const std::string_view text = engine::trim(call.params[2].text());
    const Value& place = run.state["loudspeaker"];
    // The call must come from the tile where the loudspeaker was noted. The mark is removed below,
    // so it allows one call.
    if (place.isNull() || Point::of(place) != Point::of(call.params[1]) || text.empty())
        throw Refusal(Codes::FAILED);
    run.state.remove("loudspeaker");
    // A longer text is cut to 40 characters, not refused. The text leaves here as a deed, for
    // those who listen to deeds.
    call.did(kCalledOut, 1, Value::object({{"text", engine::characters(text, 0, kLongestCall)}}));
    return done();
}

} // namespace

void addDungeon(Commands& commands) {
    using namespace param;
    commands.add("BA_PRO", tellProgress);
    // Both ways to enter share a handler, which does not look at the extra parameter.
    commands.add("BA_ENTERB", enter, {text, oneOf(true)});
    commands.add("BA_ENTER", enter, {text});
    commands.add("BA_BUYDICT", buyDice, {count});
    commands.add("BA_VAIL", playActions, {text, listOf(object)});
    commands.add("BA_GIVEUP", giveUp, {text});
    commands.add("BA_HEALING", heal, {text});
    commands.add("BA_CHECKACTIVE", checkStory, {text, tile});
    commands.add("BA_CHECKTIPSACTIVE", checkHint, {text, tile});
    commands.add("BA_FIGHTNPC", fightMonster, {text, tile, orNone(listOf(text))});
    commands.add("BA_PVP", duel, {text, tile, text});
    commands.add("BA_BOX_INIT", showPrizes, {text});
    commands.add("BA_BOX_REWARD", drawPrize, {text});
    commands.add("BA_BEETLE", callOut, {text, tile, text});
}

} // namespace server
