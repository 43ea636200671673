/*
 * Lets a player fight a battle as a chain of rounds, one command a round, and repeat a battle won
 * without losses by sweeping it. A round checks that the battle is open and that the round is due,
 * fights with the health left over from the round before, and then stores the next link of the
 * chain or, after the last win, hands out the loot. Sweeping skips the fights and costs energy and
 * tickets. Both ways share needOpen and drawLoot, and the record in "best" decides which battles
 * open next and which may be swept.
 */
#include <algorithm>

#include "server/Chance.h"
#include "server/Commands.h"
#include "server/Daily.h"
#include "server/Goods.h"
#include "server/battle/Battle.h"
#include "server/battle/Lineups.h"

// A player's "dark" holds "best", the fewest members lost in a win by battle, and "chain", the challenge
// under way: {"next": round id, "health", "deaths"}.
namespace server {

namespace {

// Key of the ticket among the "other" goods, used both to count the player's tickets and to give
// or take them.
constexpr std::string_view kTicket = "redisCard";

// Creates the record on first use. The result must be the player's own object and not a copy,
// because win() writes into it and stores nothing back.
Value bestOf(Player& player) {
    Value dark = player.data("dark");
    if (!dark["best"].isObject())
        dark.set("best", Value::object());
    return dark["best"];
}

// Built anew for each use, so a count added through one Daily has to show in the next: useTickets
// adds and freeTicketsLeft reads through separate objects.
Daily freeTicketsUsed(Player& player, Call& call) {
    return Daily(call.world, player, "dark.freeTickets");
}

std::int64_t freeTicketsLeft(Player& player, Call& call) {
    return freeTicketsUsed(player, call).left(call.world.vipRow(player)["darks"]["count"].toInt());
}

// The row of a battle that the player may fight.
Value needOpen(Player& player, Call& call, std::string_view id) {
    // "pid" names the battle that has to be won before this one, and -1 means none. With a pid of
    // 3, "best" must have the key "3", however many members that win cost. An unknown id is
    // refused like a locked one.
    const Value row = call.world.tables["ah"]["BATTLEFIELD_INFO"][id];
    if (!row.isObject() || (row["pid"].toInt() != -1 && !bestOf(player).has(row["pid"].toText())))
        throw Refusal(Codes::ERR_NOT_UNLOCK);
    if (call.world.levelOf(player) < row["needlv"].toInt())
        throw Refusal(Codes::ERR_NOT_ENOUGH_LEVEL);
    return row;
}

// Draws the loot of one clear without giving it. Figures grow with the level that the battle
// needs, not with the player's: an amount of 100 with 5 a level gives 200 at needlv 20.
Value drawLoot(World& world, const Value& row) {
    const Value& rules = world.sharedRules("darkland");
    Value loot = Value::object();
    for (const auto& [figure, amount] : rules["figures"].entries()) {
        const int more = rules["figuresALevel"][figure].toInt() * row["needlv"].toInt();
        addGoods(loot, goodsOf("user", figure, amount.toInt() + more));
    }
    const Value drops = world.tables["ah"]["M"][row["id"].toText()]["drops"];
    // The chance adds at most one drop: 2 sure drops make 2 or 3.
    const int count = rules["sureDrops"].toInt() + happens(world.random, rules["dropChance"].toReal());
    for (int i = 0; i < count; ++i) {
        // The drop list holds bare ids; the table of fragments tells which kind of goods an id
        // stands for.
        const std::string id = draw(world.random, drops).toText();
        addGoods(loot, goodsOf(world.tables["equip"]["FRAG"].has(id) ? "equip_frag" : "suit", id, 1));
    }
    return loot;
}

Value win(Player& player, Call& call, const Value& row, int deaths) {
    const std::string id = row["id"].toText();
    const Value& rules = call.world.sharedRules("darkland");
    Value loot = drawLoot(call.world, row);
    // Rolled here and not in drawLoot, so sweeps get no such ticket.
    if (happens(call.world.random, rules["ticketChance"].toReal()))
        addGoods(loot, goodsOf("other", kTicket, 1));
    // The goods of a first win depend on the battle having no entry yet, so this test must come
    // before the entry is set.
    Value best = bestOf(player);
    if (!best.has(id))
        addGoods(loot, rules["battles"][id]["firstWin"]);
    // Keeps the lowest figure: after a win with 2 losses, one with 4 leaves 2, and one with none
    // makes it 0, which opens sweeping.
    best.set(id, best.has(id) ? std::min(best[id].toInt(), deaths) : deaths);
    call.did(Deeds::kDarkLandCleared, 1, Value::object({{"id", id}}));
    return give(call.world, player, loot);
}

// The first round begins a challenge and is paid for. Any other must be the next one of a challenge.
Value chainFor(Player& player, Call& call, const Value& row, std::string_view round, int index) {
    // Energy is paid once for the whole challenge, before the first fight, and a lost fight does
    // not return it. The empty object stands for a team without earlier wounds or deaths. Starting
    // over is allowed while another challenge is under way; fightRound then drops the old one.
    if (index == 0) {
        needRoomInBag(call.world, player);
        pay(player, "energy", row["enegy"].toInt());
        return Value::object();
    }
    const Value chain = player.data("dark")["chain"];
    // There is one chain for all battles, so beginning another battle gives up the challenge of
    // the first.
    if (chain["next"].text() != round)
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    return chain;
}

// Strength is a factor, while boost takes what is added: 1.3 becomes a boost of 0.3. Without a
// number in the rules the side stays as the round defines it.
battle::Side enemyOf(World& world, std::string_view id, std::string_view round) {
    battle::Side enemy = battle::sideOfRound(world, round);
    if (const Value& strength = world.sharedRules("darkland")["battles"][id]["strength"];
        strength.isNumber()) {
        const double more = strength.toReal() - 1;
        enemy.boost({.str = more, .intelligence = more, .com = more});
    }
    return enemy;
}

Value fightRound(Player& player, Call& call) {
    World& world = call.world;
    const std::string round = call.params[0].toText();
    // A round id starts with the id of its battle: "12_3" belongs to battle "12". Without an
    // underscore the whole text is taken as the battle.
    const std::string id = round.substr(0, round.find('_'));
    const Value row = needOpen(player, call, id);
    const Value rounds = world.tables["ah"]["M"][id]["round"];
    const int total = static_cast<int>(rounds.size());
    const int index =
        static_cast<int>(std::ranges::find(rounds.items(), Value(round)) - rounds.items().begin());
    // A round that is not in the list leaves the index at the end. This must be refused before
    // chainFor, which may charge energy.
    if (index == total)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    const Value chain = chainFor(player, call, row, round, index);

    battle::Side team = battle::sideOf(world, player);
    team.setHealthShares(chain["health"]);
    const battle::Outcome outcome =
        battle::fight(world, team, enemyOf(world, id, round), {.land = battle::landOfRound(world, round)});
    const int deaths = chain["deaths"].toInt() + outcome.deaths;
    const bool isLast = index + 1 == total;
    Value dark = player.data("dark");
    // Removed whatever the outcome, so a defeat or the last win leaves no challenge, and the next
    // attempt has to begin and pay at the first round.
    dark.remove("chain");
    if (outcome.isWon && !isLast) {
        // "deaths" is the sum over the rounds so far, so the figure that reaches win() counts the
        // losses of the whole challenge. The next round exists here because the last one is
        // excluded.
        dark.set("chain", Value::object({{"next", rounds[index + 1]},
                                         {"health", outcome.lower.healthShares()},
                                         {"deaths", deaths}}));
    }
    // Rounds won along the way bring an empty reward apart from the two fields added below.
    Value reward = outcome.isWon && isLast ? win(player, call, row, deaths) : Value::object();
    reward.set("iswin", int{outcome.isWon});
    reward.set("chapterID", id);
    return done({{"iswin", int{outcome.isWon}},
                 {"record", outcome.recordId},
                 {"round", std::to_string(index + 1) + "/" + std::to_string(total)},
                 {"die", deaths},
                 {"reward", reward}});
}

void needVip(const Player& player, const Value& level) {
    if (player.amount("vipLv") < level.toInt())
        throw Refusal(Codes::ERR_NOT_ENOUGH_VIP_LV);
}

// The day's free tickets go first, then those of the bag; the rest is bought. Returns how many left the bag.
std::int64_t useTickets(Player& player, Call& call, std::int64_t count, bool buysMissing) {
    const Value& rules = call.world.sharedRules("darkland");
    // For 10 sweeps with 3 free tickets left and 5 in the bag, free is 3, owned is 5 and the
    // missing 2 are bought.
    const std::int64_t free = std::min(count, freeTicketsLeft(player, call));
    const std::int64_t owned = std::min(count - free, player.store("other")[kTicket].toInt64());
    if (const std::int64_t missing = count - free - owned; missing > 0) {
        // The refusals and the payment for missing tickets come before the day's count and the bag
        // are changed.
        if (!buysMissing)
            throw Refusal(Codes::ERR_NOT_ENOUGH_ITEM);
        needVip(player, rules["vipToBuyTickets"]);
        pay(player, "paygold", missing * rules["ticketPrice"].toInt());
    }
    freeTicketsUsed(player, call).add(free);
    take(player, goodsOf("other", kTicket, owned));
    return owned;
}

Value sweep(Player& player, Call& call) {
    const Value& rules = call.world.sharedRules("darkland");
    const std::string id = call.params[0].toText();
    const int count = call.params[1].toInt();
    const Value row = needOpen(player, call, id);
    // A sweep needs an entry of exactly 0, a win without losses. The entry is tested first, since
    // a battle never won must not pass as one won with 0.
    if (const Value best = bestOf(player); !best.has(id) || best[id].toInt() > 0)
        throw Refusal(Codes::ERR_NOT_ENOUGH_STAR);
    // Two counts are accepted: 1, and the large one of the rules, which needs a VIP level.
    if (count == rules["manySweeps"].toInt())
        needVip(player, rules["vipForManySweeps"]);
    else if (count != 1)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    needRoomInBag(call.world, player);
    pay(player, "energy", row["enegy"].toInt() * count);
    const std::int64_t fromBag = useTickets(player, call, count, call.params[2].toInt() == 1);
    // The draws are gathered into one heap and given once. Goods of a first win are left out,
    // since they come from win().
    Value loot = Value::object();
    for (int i = 0; i < count; ++i)
        addGoods(loot, drawLoot(call.world, row));
    call.did(Deeds::kDarkLandCleared, count, Value::object({{"id", id}}));
    return done({{"reward", give(call.world, player, loot)},
                 {"cutRedisCard", fromBag},
                 {"laveNums", freeTicketsLeft(player, call)}});
}

Value tellFreeTickets(Player& player, Call& call) {
    return done({{"laveNums", freeTicketsLeft(player, call)}});
}

Value tellProgress(Player& player, Call& call) {
    const Value best = bestOf(player);
    Value progress = Value::object();
    for (const auto& [id, deaths] : best.entries())
        progress.set(id, deaths.toText()); // Clients take the number 0 for "only open".
    return done({{"d", progress}, {"laveNums", freeTicketsLeft(player, call)}});
}

} // namespace

void addDarkLand(Commands& commands) {
    using namespace param;
    commands.add("DARK_PRO", tellProgress);
    commands.add("DARK_FREE_REDIS", tellFreeTickets);
    commands.add("DARK_FIGHT", fightRound, {text});
    commands.add("DARK_RAIDS", sweep, {text, count, flag});
}

} // namespace server
