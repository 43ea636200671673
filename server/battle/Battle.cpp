/*
 * Plays a fight between two sides and turns it into a result with a record. `fight` draws a seed,
 * lets `resolve` play the battle and then files the record. `resolve` copies both sides and has a
 * `Referee` change the copies round by round, so the sides passed in stay as they were and wounds
 * carry on only through those in the outcome.
 */
#include "server/battle/Battle.h"

#include <limits>

#include "server/battle/Referee.h"

namespace server::battle {

namespace {

double healthShare(const Side& side) {
    return side.health() > 0 ? double(side.health()) / double(side.greatestHealth()) : 0;
}

bool hasLowerWon(const Outcome& outcome, const Terms& terms) {
    if (terms.mustDefeatAll && outcome.upper.standing() > 0)
        return false;
    // Equal shares are lost for the lower side: 0.4 against 0.4 is no win.
    return healthShare(outcome.lower) > healthShare(outcome.upper);
}

std::string_view otherSide(const Value& side) {
    return side == "u" ? "d" : "u";
}

} // namespace

Outcome fight(World& world, const Side& lower, const Side& upper, const Terms& terms) {
    const int seed = world.random.integer(0, std::numeric_limits<int>::max());
    Outcome outcome = resolve(world, lower, upper, seed, terms);
    outcome.recordId = world.records.keep(outcome.record);
    return outcome;
}

Outcome resolve(World& world, const Side& lower, const Side& upper, std::uint64_t seed, const Terms& terms) {
    // The referee changes these copies in place, so they must exist before it does.
    Outcome outcome{.lower = lower, .upper = upper};
    Referee referee(world, outcome.lower, outcome.upper, seed);
    while (outcome.rounds < kMostRounds && !referee.isDecided())
        referee.playRound(outcome.rounds++);
    outcome.isWon = hasLowerWon(outcome, terms);
    outcome.deaths = lower.standing() - outcome.lower.standing();
    outcome.damage = referee.damageToUpper();
    // Holds the sides as they entered, since the steps in "r" start from there.
    outcome.record = Value::object({{"u", upper.toValue()},
                                    {"d", lower.toValue()},
                                    {"w", outcome.isWon ? "d" : "u"},
                                    {"r", referee.steps()},
                                    {"parmas", Value::object({{"currland", terms.land}})},
                                    {"recid", ""},
                                    {"totalr", outcome.rounds}});
    return outcome;
}

Value turnedRound(const Value& record) {
    // The steps are changed in place below; without a deep copy the caller's record would change
    // too.
    Value turned = record.deepCopy();
    turned.set("u", record["d"]);
    turned.set("d", record["u"]);
    turned.set("w", otherSide(record["w"]));
    for (Value step : turned["r"].items())
        step.set("w", otherSide(step["w"]));
    return turned;
}

} // namespace server::battle
