/*
 * Lets a guild member fight through a series of gates each day, with a rest after every run that
 * diamonds can shorten. Each handler builds a Bounty, which refuses players without a guild and
 * joins the rules, the stored end of the rest and two daily counters. Wins advance the gate
 * counter and fill a purse; the last gate or a defeat pays the purse out, counts the run and
 * starts the rest. Much of what Bounty tells follows from the counters, so reading before or after
 * adding to them matters.
 */
#include <algorithm>

#include "server/Daily.h"
#include "server/Goods.h"
#include "server/battle/Battle.h"
#include "server/battle/Lineups.h"
#include "server/guild/Guilds.h"

namespace server {

namespace {

constexpr int kMinute = 60;

// A member's bounties of today. A run goes on from gate to gate until the bounty is done or a fight is lost.
struct Bounty {
    Bounty(Player& player, Call& call)
        : world(call.world),
          rules(world.sharedRules("guildWar")["bounty"]),
          state(player.data("bounty")),
          runs(world, player, "bounty.runs"),
          gates(world, player, "bounty.gates") {
        guild::Guilds(call).need(player);
    }

    // Never negative, even long after the rest is over.
    std::int64_t restLeft() const {
        return std::max<std::int64_t>(0, state["readyAt"].toInt64() - world.steadyNow());
    }
    std::int64_t price() const {
        // A minute is added before the whole-number division: 90 seconds left at 2 diamonds a
        // minute cost 150 * 2 / 60 = 5. Without rest the price is 0.
        return restLeft() > 0 ? (restLeft() + kMinute) * rules["diamondsAMinute"].toInt() / kMinute : 0;
    }
    std::int64_t runsLeft() const { return runs.left(rules["runs"].toInt()); }
    // Wraps around at each finished bounty: with 5 gates and 7 wins, 3 are left. It never gives 0,
    // as after the fifth win it is back at 5.
    std::int64_t gatesLeft() const { return rules["gates"].toInt() - gates.count() % rules["gates"].toInt(); }
    std::string gate() const {
        const auto last = static_cast<std::int64_t>(world.tables["unions"]["UNIONS_RAVIK_TEAM"].size());
        // The gate follows the number of wins, and once these reach the size of the table the last
        // gate repeats.
        return std::to_string(std::min(gates.count() + 1, last));
    }
    // Chosen by the runs already counted, so read it before adding a run. The copy keeps changes
    // to the prize out of the shared rules.
    Value prize() const { return rules["finished"][runs.count()].deepCopy(); }

    // Has to stay the first member: members are set up in this order, and the rules are read
    // through it.
    World& world;
    Value rules;
    Value state;
    Daily runs;
    Daily gates;
};

Value look(Player& player, Call& call) {
    const Bounty bounty(player, call);
    return done({{"info", Value::object({{"reward", bounty.prize()},
                                         {"laveTime", bounty.restLeft()},
                                         {"maxs", bounty.rules["runs"]},
                                         {"laveGates", bounty.gatesLeft()},
                                         {"cleanPrice", Value::object({{"paygold", bounty.price()}})},
                                         {"gateId", bounty.gate()},
                                         {"laveNums", bounty.runsLeft()}})}});
}

// Clients credit only the last fight of a run, so the rewards of all its gates are kept until then.
Value fight(Player& player, Call& call) {
    Bounty bounty(player, call);
    if (bounty.runsLeft() <= 0)
        throw Refusal(Codes::ERR_NO_LEFTTIMES);
    if (bounty.restLeft() > 0)
        throw Refusal(Codes::ERR_IN_CDTIME);
    const battle::Outcome outcome =
        battle::fight(call.world, battle::sideOf(call.world, player),
                      battle::sideOfBounty(call.world, bounty.gate()), {.land = "bat03"});
    // Worked out before the win is counted, since gatesLeft() would wrap to a full set and hide
    // the 0 that marks the end.
    const std::int64_t gatesLeft = bounty.gatesLeft() - (outcome.isWon ? 1 : 0);
    Value purse = player.data("bountyPurse");
    if (outcome.isWon) {
        bounty.gates.add();
        addGoods(purse, bounty.rules["gate"]);
    }
    // Comes before the run is added below, or the prize would be that of the next run.
    if (gatesLeft == 0)
        addGoods(purse, bounty.prize());
    Value reward = Value::object();
    // A defeat also pays what the purse holds. The gate counter stays, so after 2 wins of 5 and a
    // defeat the next run needs only 3 more.
    if (gatesLeft == 0 || !outcome.isWon) {
        reward = give(call.world, player, purse);
        purse.clear();
        bounty.runs.add();
        bounty.state.set("readyAt", call.world.steadyNow() + bounty.rules["coolDown"].toInt());
    }
    // "laveGates" is the figure from before the wrap, while "laveGateId" already names the next
    // gate.
    return done({{"record", outcome.recordId},
                 {"iswin", outcome.isWon ? 1 : 0},
                 {"reward", reward},
                 {"laveTime", bounty.restLeft()},
                 {"laveNums", bounty.runsLeft()},
                 {"laveGates", gatesLeft},
                 {"laveGateId", bounty.gate()}});
}

// Takes no more than the player has agreed to. His clock may be a moment ahead, so one diamond less will do.
Value skipRest(Player& player, Call& call) {
    Bounty bounty(player, call);
    const std::int64_t agreed = call.params[0].toInt64();
    // At a price of 5 an agreed 4 is enough and 3 is not. Negative amounts are refused even when
    // the price is 0.
    if (agreed < std::max<std::int64_t>(0, bounty.price() - 1))
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    // Charges the lower of the two: whoever agreed to 10 at a price of 5 pays 5.
    pay(player, "paygold", std::min(agreed, bounty.price()));
    bounty.state.remove("readyAt");
    return done({{"laveTime", 0}});
}

} // namespace

void addGuildBounty(Commands& commands) {
    using namespace param;
    commands.add("RAVIK_INIT", look);
    commands.add("RAVIK_FIGHT", fight);
    commands.add("RAVIK_CLEAN", skipRest, {number});
}

} // namespace server
