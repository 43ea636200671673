/*
 * Runs the ranking arena: entering, listing ranks, fighting a rival, buying challenges, ending the
 * cool-down and claiming the daily reward. Ranks and fights belong to the Ladder, daily counts to
 * Daily, and the rest of a player's part to the "arena" data, where "joined" marks that the player
 * has entered. Challenges by the crowd are not run on a timer but made up for at login and on
 * entering. News of a defeat passes from the "arena" data into what the player was told, and stays
 * there until the arena is entered.
 */
#include <algorithm>

#include "server/Chance.h"
#include "server/Commands.h"
#include "server/Daily.h"
#include "server/Goods.h"
#include "server/People.h"
#include "server/Player.h"
#include "server/World.h"
#include "server/activities/Activity.h"
#include "server/activities/Ladder.h"

namespace server {

namespace {

constexpr int kMostVisits = 3;   // Challenges by the crowd after one absence, however long.
constexpr int kVisitorsFrom = 5; // At most so many ranks below the player.
constexpr int kLongestPage = 50;

const Value& rulesOf(Call& call) {
    return call.world.sharedRules("activities")["arena"];
}

Daily purchases(Player& player, Call& call) {
    return {call.world, player, "arena.bought"};
}

// Each purchase of the day raises the limit rather than lowering the count of fights: 10 tries and
// 2 purchases allow 12 fights, so after 11 one is left.
std::int64_t challengesLeft(Player& player, Call& call) {
    return Daily(call.world, player, "arena.fought")
        .left(rulesOf(call)["tries"].toInt() + purchases(player, call).count());
}

// Seconds until the next fight is allowed, held at 0 once "readyAt" has passed.
std::int64_t coolDown(Player& player, Call& call) {
    return std::max<std::int64_t>(player.data("arena")["readyAt"].toInt64() - call.world.steadyNow(), 0);
}

// The table is keyed by the number of the purchase, so after two purchases today the price comes
// from row "3".
int nextPrice(Player& player, Call& call) {
    return call.world.tables["uv"]["PVP_PRICE"][std::to_string(purchases(player, call).count() + 1)]["price"]
        .toInt();
}

// True from the first change of day after joining, not after 24 hours. Saves without "firstDay"
// get the day worked out from "joined".
bool hasStoodOvernight(Player& player, Call& call) {
    const Value state = player.data("arena");
    if (!state.has("joined"))
        return false;
    const Value& day = state["firstDay"];
    return call.world.today() > (day.isNull() ? dayInOldSaves(state["joined"].toInt64()) : day.toInt());
}

bool isRewardWaiting(Player& player, Call& call) {
    return hasStoodOvernight(player, call) && Daily(call.world, player, "arena.reward").count() == 0;
}

// The first row that fits wins, so the rows must go from the best rank down. With limits 1 and 10,
// rank 7 passes the first row and takes the second; a row without "upTo" takes every rank that
// reaches it. The copy keeps callers from changing the shared rules.
Value rewardOf(Call& call, int rank) {
    for (const Value& row : rulesOf(call)["ranks"].items()) {
        if (!row.has("upTo") || rank <= row["upTo"].toInt())
            return row["reward"].deepCopy();
    }
    return Value::object();
}

// Every few hours a player of the crowd, from a little below, has challenged the player.
void receiveVisitors(Player& player, Call& call) {
    Value state = player.data("arena");
    if (!state.has("joined"))
        return;
    const std::int64_t period = rulesOf(call)["visitHours"].toInt() * kHour;
    const std::int64_t joined = state["joined"].toInt64();
    const std::int64_t now = call.world.steadyNow();
    const std::int64_t due = (now - joined) / period;
    Ladder ladder(call);
    // Visits are numbered by the whole periods since joining. With 2 visits made and 9 due, max(2,
    // 9 - 3) + 1 starts at 7, so only 7, 8 and 9 take place and the older ones lapse.
    for (std::int64_t visit = std::max(state["visits"].toInt64(), due - kMostVisits) + 1; visit <= due;
         ++visit) {
        // The seed depends on the player and the visit alone, so the draw for a visit does not
        // change with the moment it is made up for.
        engine::Random luck(seedOf(player.id(), visit));
        // Read anew for each visit, as the one before may have cost the player the rank.
        const int rank = ladder.rankOf(player.id());
        const int visitor = rank + 1 + luck.integer(0, kVisitorsFrom);
        // Without a rank, past the end of the ladder or where a real player stands, no fight takes
        // place. The time passed on is the moment at which the visit fell due, not the present
        // one.
        if (rank > 0 && visitor <= ladder.size() && ladder.at(visitor).isCrowd)
            ladder.challenge(visitor, rank, call.world.now() - (now - joined - visit * period));
        // Noted even when nobody came, or the same visit would be tried again.
        state.set("visits", visit);
    }
}

// Tells of each defeat and of each day's reward once. A notice replaces the one before it, so it repeats a
// defeat until the player has seen the arena.
void tellNews(Player& player, Call& call) {
    Value state = player.data("arena");
    Value told = player.told();
    const bool isPaid = isRewardWaiting(player, call);
    // Silent unless there is a new defeat or a reward not yet told of today.
    if (!state.has("beatenBy") && (!isPaid || told["arenaReward"] == call.world.today()))
        return;
    // The defeat moves to what the player was told, so later news can repeat it after "beatenBy"
    // is gone.
    if (state.has("beatenBy"))
        told.set("defeat", state["beatenBy"]);
    state.remove("beatenBy");
    Value news = Value::object();
    if (told.has("defeat"))
        news.set("pvpInfo", told["defeat"]);
    if (isPaid) {
        news.set("reward", 1);
        told.set("arenaReward", call.world.today());
    }
    call.push("NO_PVP", news);
}

Value describe(const Ladder& ladder, int rank) {
    const Person person = ladder.at(rank);
    return Value::object({{"uid", person.id},
                          {"rank", rank},
                          {"name", person.name},
                          {"lv", person.level},
                          {"power", person.power},
                          {"master", person.captain}});
}

Value enter(Player& player, Call& call) {
    Activity(call.world, player, "arena").needLevel();
    Ladder ladder(call);
    ladder.join(player.id());
    // Set on the first entry only, since "joined" anchors the count of visits and "firstDay" the
    // wait for the first reward.
    if (Value state = player.data("arena"); !state.has("joined")) {
        state.set("joined", call.world.steadyNow());
        state.set("firstDay", call.world.today());
    }
    receiveVisitors(player, call);
    tellNews(player, call);
    // The player now sees the arena, so later news must no longer repeat the defeat. It comes
    // after tellNews, which may just have stored one.
    player.told().remove("defeat");

    // Read after the visitors have fought, as they may have pushed the player down.
    const int rank = ladder.rankOf(player.id());
    Value rivals = Value::list();
    for (const int rival : ladder.rivalsOf(rank))
        rivals.append(describe(ladder, rival));
    const std::int64_t vip = player.amount("vipLv");
    const Value& nextVip = call.world.tables["uv"]["VIP_MAIN"][std::to_string(vip + 1)];
    // Here "reward" is 0 when one is waiting and 1 when not, and "nextmax" is -1 when the table
    // has no higher VIP level.
    const Value own = Value::object({{"cd", coolDown(player, call)},
                                     {"leftchallege", challengesLeft(player, call)},
                                     {"rank", rank},
                                     {"reward", isRewardWaiting(player, call) ? 0 : 1},
                                     {"curvip", vip},
                                     {"curmax", call.world.vipRow(player)["pvp_count"]},
                                     {"nextmax", nextVip.isObject() ? nextVip["pvp_count"].toInt() : -1},
                                     {"nextbuy", nextPrice(player, call)},
                                     {"bought", purchases(player, call).count()}});
    return done({{"i", own}, {"f", rivals}, {"reward", rewardOf(call, rank)}});
}

Value listRanks(Player&, Call& call) {
    const Ladder ladder(call);
    const int count = std::clamp(call.params[2].toInt(), 0, kLongestPage);
    // Pages count from 0: page 2 with 10 rows skips 20 and shows ranks 21 to 30, or 21 to 25 on a
    // ladder of 25. Limiting the page to the ladder's size also keeps the product small.
    const int before = std::clamp(call.params[1].toInt(), 0, ladder.size()) * count;
    Value rows = Value::list();
    for (int rank = before + 1; rank <= std::min(before + count, ladder.size()); ++rank)
        rows.append(describe(ladder, rank));
    return done({{"f", rows}});
}

Value claim(Player& player, Call& call) {
    if (!hasStoodOvernight(player, call))
        throw Refusal(Codes::ERR_NOT_PVP_REWARD);
    Daily(call.world, player, "arena.reward").useOnce(Codes::ERR_HAVE_GOT_PVP_RANK_REWARD);
    // The reward follows the rank held at the moment of claiming, not the one held overnight.
    return done({{"f", give(call.world, player, rewardOf(call, Ladder(call).rankOf(player.id())))}});
}

Value challenge(Player& player, Call& call) {
    // Answered as a plain reply instead of a Refusal, because the seconds left go with the code.
    if (const std::int64_t seconds = coolDown(player, call); seconds > 0)
        return Value::object({{"r", Codes::ERR_IN_CDTIME}, {"f", seconds}});
    if (challengesLeft(player, call) <= 0)
        throw Refusal(Codes::ERR_NO_LEFTTIMES);
    Ladder ladder(call);
    const int rank = ladder.rankOf(player.id());
    const int rival = ladder.rankOf(call.params[1].toText());
    // The rival must stand above the player and be among those offered for the rank held now, so a
    // choice from an outdated list may be refused.
    if (rival >= rank || std::ranges::count(ladder.rivalsOf(rank), rival) == 0)
        throw Refusal(Codes::ERR_ILLEGAL_RIVAL);

    const battle::Outcome outcome = ladder.challenge(rank, rival, call.world.now());
    const Value terms = rulesOf(call)[outcome.isWon ? "win" : "loss"].deepCopy();
    Value state = player.data("arena");
    // A win after a streak of 3 makes it 4; any loss sets it back to 0.
    state.set("streak", outcome.isWon ? state["streak"].toInt() + 1 : 0);
    // The wait depends on the result, as "win" and "loss" each have their own terms.
    state.set("readyAt", call.world.steadyNow() + terms["coolDown"].toInt());
    Daily(call.world, player, "arena.fought").add();
    call.did(Deeds::kArenaFought);
    if (outcome.isWon)
        call.did(Deeds::kArenaWon);
    return done({{"f", Value::object({{"result", outcome.isWon ? "win" : "lose"},
                                      {"integral", terms["reward"]["user"]["exploit"]},
                                      {"reward", give(call.world, player, terms["reward"])},
                                      {"streak", state["streak"]},
                                      {"rid", outcome.recordId},
                                      {"cd", terms["coolDown"]}})}});
}

Value buy(Player& player, Call& call) {
    // Read before the purchase is counted; afterwards the count would already point at the price
    // of the next one.
    const int price = nextPrice(player, call);
    purchases(player, call)
        .use(call.world.vipRow(player)["pvp_count"].toInt(), Codes::ERR_BEYOND_CURBUY_NUMS);
    pay(player, "paygold", price);
    return done();
}

Value endCoolDown(Player& player, Call& call) {
    // Nobody pays to end a wait that is already over.
    if (coolDown(player, call) == 0)
        throw Refusal(Codes::ERR_NO_CD_TIME);
    pay(player, "paygold", rulesOf(call)["coolDownPrice"].toInt());
    player.data("arena").remove("readyAt");
    return done();
}

Value listRecords(Player& player, Call& call) {
    // A player without records, or a page other than 0, gets an empty list.
    const Value records = player.data("arena")["records"];
    return done(
        {{"ret",
          records.isList() && call.params[0].toInt() == 0 ? records : Value::list()}}); // One page is kept.
}

} // namespace

void addArena(Commands& commands) {
    using namespace param;
    commands.add("P_ENTER", enter, {oneOf("default")});
    commands.add("P_RANK", listRanks, {oneOf("default"), number, count});
    commands.add("P_REWARD", claim, {oneOf("default")});
    commands.add("P_FIGHT", challenge, {oneOf("default"), text});
    commands.add("P_BUYCOUNT", buy);
    commands.add("P_CLEANCD", endCoolDown);
    commands.add("P_PLAYBACK", listRecords, {number, count});
    // The visitors come first, so that a defeat they cause is told at this same login. Before a
    // batch only the news is told, and no visits are made up for.
    commands.atLogin([](Player& player, Call& call) {
        receiveVisitors(player, call);
        tellNews(player, call);
    });
    commands.beforeBatch(tellNews);
}

} // namespace server
