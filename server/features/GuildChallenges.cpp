/*
 * Lets a member attack another guild and a member of that guild answer, and shows both sides what
 * came of it. Attack and defend draw on the same rest per player, a moment kept as "readyAt" in
 * the player's "challenges" data: takeTurn checks it and starts a new one, tellRest reports it,
 * and skipRest ends it for payment. Both commands make their own checks first, then take the turn,
 * and only then pass the challenge to Challenges. The two log commands build their rows through
 * the same rowOf.
 */
#include <algorithm>

#include "server/Daily.h"
#include "server/Goods.h"
#include "server/guild/Challenges.h"

namespace server {

namespace {

using namespace guild;

constexpr int kMinute = 60;

const Value& rulesOf(Call& call) {
    return call.world.sharedRules("guildWar")["challenges"];
}

// Clamped at zero, so a moment that has passed means no rest: a readyAt of 1000 gives 40 at time
// 960 and 0 at 1010.
std::int64_t restLeft(Player& player, Call& call) {
    return std::max<std::int64_t>(0, player.data("challenges")["readyAt"].toInt64() - call.world.steadyNow());
}

// Stays silent when no rest is left, so it can run at each login as well as after each turn.
void tellRest(Player& player, Call& call) {
    if (const std::int64_t left = restLeft(player, call))
        call.push("NO_UNIONS_FIGHT", Value::object({{"laveTime", left}}));
}

// The check comes before the write, so a turn that is refused never prolongs the running rest.
// With a coolDown of 600, a turn at time 1000 sets readyAt to 1600.
void takeTurn(Player& player, Call& call) {
    if (restLeft(player, call) > 0)
        throw Refusal(Codes::ERR_IN_CDTIME);
    player.data("challenges").set("readyAt", call.world.steadyNow() + rulesOf(call)["coolDown"].toInt());
    tellRest(player, call);
}

// Reads the rest and the guild's data at the time of the call, so a command that changes them must
// do so before it asks for the summary.
Value summary(Player& player, Call& call, Guild& guild, const Challenges& challenges) {
    const Value state = guild.data("challenges");
    // This price per minute is the rule that skipRest charges by.
    return Value::object({{"tradeIcon", guild.emblem()},
                          {"clearChallegeLeaveTimeGoldPoint", rulesOf(call)["diamondsAMinute"]},
                          {"tradeDonates", state["gain"].toInt()},
                          {"tradeDonatesDayBill", Daily(call.world, state, "gain").count()},
                          {"myDonates", guild.data("challengeShares")[player.id()].toInt()},
                          {"unionsGold", player.store("unions")["unionsGold"].toInt()},
                          {"challengeLeaveTime", restLeft(player, call)},
                          {"tradeOpenLeaveTime", challenges.secondsUntilOpen()}});
}

Value look(Player& player, Call& call) {
    const Guilds guilds(call);
    Guild guild = guilds.need(player);
    Challenges challenges(guilds);
    challenges.provoke(guild, Person(call.world, player));
    return done({{"baseinfo", summary(player, call, guild, challenges)}});
}

Value targets(Player& player, Call& call) {
    const Guilds guilds(call);
    const std::string own = guilds.need(player).id();
    const Value all = guilds.rows(player.id());
    Value rows = Value::list();
    // The player's own guild is dropped before the paging, so it leaves no gap in a page.
    for (const Value& row : all.items()) {
        if (row["unionsId"] != own)
            rows.append(row);
    }
    return pagedReply(rows, call.params[0].toInt(), call.params[1].toInt());
}

Value attack(Player& player, Call& call) {
    const Guilds guilds(call);
    const Guild guild = guilds.need(player);
    const std::optional<Guild> target = guilds.find(call.params[0].toText());
    if (!target)
        throw Refusal(Codes::ERR_NOT_EXIST_UNIONS);
    if (target->id() == guild.id())
        throw Refusal(Codes::ERR_NOT_CAN_FIGHT_SELF_UNIONS);
    Challenges challenges(guilds);
    // Stands before takeTurn, so that a player who is too early and also resting hears about the
    // opening time.
    if (challenges.secondsUntilOpen() > 0)
        throw Refusal(Codes::ERR_NOT_IN_PK_TIME);
    takeTurn(player, call);
    challenges.issue(guild, Person(call.world, player), *target);
    return done();
}

Value defend(Player& player, Call& call) {
    const Guilds guilds(call);
    Guild guild = guilds.need(player);
    Challenges challenges(guilds);
    const Value challenge = challenges.need(call.params[0].toText(), guild);
    // The second test matters when the attacker has since moved to the challenged guild: they
    // can't answer their own attack.
    if (challenge["to"] != guild.id() || challenge["attacker"] == player.id())
        throw Refusal(Codes::ERR_NOT_CAN_FIGHT_SELF_UNIONS);
    if (challenge.has("outcome"))
        throw Refusal(Codes::ERR_PK_TIME_OUT);
    takeTurn(player, call);
    challenges.accept(challenge, Person(call.world, player));
    // Built last: accepterCaptainId belongs to the accepted challenge, and baseinfo has to show
    // the rest that takeTurn has just started.
    return done({{"recid", Challenges::recordFor(challenge, guild)},
                 {"attackerCaptainId", challenge["attackerCaptainId"]},
                 {"accepterCaptainId", challenge["accepterCaptainId"]},
                 {"baseinfo", summary(player, call, guild, challenges)}});
}

Value skipRest(Player& player, Call& call) {
    Guilds(call).need(player);
    // Rounds up to whole minutes: 61 seconds cost two minutes, 60 cost one, and no rest costs
    // nothing, as (0 + 59) / 60 is 0.
    const std::int64_t minutes = (restLeft(player, call) + kMinute - 1) / kMinute;
    pay(player, "paygold", minutes * rulesOf(call)["diamondsAMinute"].toInt());
    player.data("challenges").remove("readyAt");
    return done();
}

Value log(Player& player, Call& call) {
    const Guilds guilds(call);
    const Guild guild = guilds.need(player);
    const Challenges challenges(guilds);
    const Value& kind = call.params[3];
    Value rows = Value::list();
    for (const Value& challenge : challenges.all().items()) {
        const bool attacks = challenge["from"] == guild.id();
        const bool defends = challenge["to"] == guild.id();
        // The side is checked along with the player, so what they fought for an earlier guild is
        // not listed as their own.
        const bool isOwn = (attacks && challenge["attacker"] == player.id()) ||
                           (defends && challenge["accepter"] == player.id());
        // The command admits three kinds, so the last branch stands for "user".
        if (kind == "attack" ? attacks : kind == "defend" ? defends : isOwn)
            rows.append(challenges.rowOf(challenge, guild, player.id()));
    }
    return pagedReply(rows, call.params[1].toInt(), call.params[2].toInt());
}

Value logEntry(Player& player, Call& call) {
    const Guilds guilds(call);
    const Guild guild = guilds.need(player);
    const Challenges challenges(guilds);
    const Value challenge = challenges.need(call.params[0].toText(), guild);
    return done({{"item", challenges.rowOf(challenge, guild, player.id())}});
}

} // namespace

void addGuildChallenges(Commands& commands) {
    using namespace param;
    commands.atLogin(tellRest);
    commands.add("UN_PKBASEINFO", look);
    commands.add("UN_GETPKLIST", targets, {number, count});
    commands.add("UN_ATTACK", attack, {text});
    commands.add("UN_DEFEND", defend, {text});
    commands.add("UN_CPKCD", skipRest);
    commands.add("UN_GETPKLOG", log, {oneOf(""), number, count, oneOf("attack", "defend", "user")});
    commands.add("UN_GETAPKLOG", logEntry, {text});
}

} // namespace server
