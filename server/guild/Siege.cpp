/*
 * Plays a siege as rounds of duels between two lines of fighters. `fightSiege` pairs the fronts of
 * both lines, `leaveDuel` writes the outcome back into each fighter and returns his part of the
 * record, and `closeRanks` then removes the losers. Health carries over from duel to duel in
 * `Duellist::side`. Each duel has exactly one loser, so the fight ends: 3 against 5 takes at most
 * 7 duels.
 */
#include "server/guild/Siege.h"

#include <algorithm>
#include <limits>

#include "server/World.h"
#include "server/battle/Battle.h"
#include "server/battle/Lineups.h"

namespace server::guild {

namespace {

constexpr std::size_t kLanes = 3;

struct Duellist {
    std::string id;
    battle::Side side;
    bool hasLost = false;
};
using Line = std::vector<Duellist>; // The first ones fight, the others wait.

Line lineOf(World& world, const Army& army) {
    Line line;
    for (Person person : army.fighters)
        line.push_back({person.id, battle::sideOf(world, person.player)});
    return line;
}

// Returns what the record says of this fighter.
Value leaveDuel(Duellist& duellist, const battle::Side& after, bool hasWon) {
    // At least 1, as it is divided by.
    const double full = static_cast<double>(std::max<std::int64_t>(1, after.greatestHealth()));
    // Read before the new side replaces it. From 80 of 100, a winner left with 30 gets b 0.8, a
    // 0.3 and d 50; a loser counts as 0 whatever health remains, so his d is 80.
    const std::int64_t had = duellist.side.health();
    const std::int64_t has = hasWon ? after.health() : 0;
    duellist.side = after;
    duellist.hasLost = !hasWon;
    return Value::object({{"id", duellist.id},
                          {"b", static_cast<double>(had) / full},
                          {"a", static_cast<double>(has) / full},
                          {"d", std::max<std::int64_t>(0, had - has)}});
}

// Those who wait step into the gaps, so that winners keep their lanes as long as there are any.
void closeRanks(Line& line, std::size_t lanes) {
    // With three lanes and A, B, C, D, E, where A and C lost, D and E take their places: D, B, E.
    // Losers for whom nobody waits are erased afterwards, so that the later ones move up.
    for (std::size_t lane = 0; lane < lanes && line.size() > lanes; ++lane) {
        if (line[lane].hasLost) {
            line[lane] = line[lanes];
            line.erase(line.begin() + static_cast<std::ptrdiff_t>(lanes));
        }
    }
    std::erase_if(line, [](const Duellist& duellist) { return duellist.hasLost; });
}

} // namespace

Value Army::toValue() const {
    Value list = Value::list();
    for (const Person& fighter : fighters) {
        list.append(Value::object(
            {{"id", fighter.id}, {"name", fighter.name}, {"master", Value::list({"", fighter.captain})}}));
    }
    return Value::object(
        {{"list", list},
         {"union", Value::object({{"unionsId", id}, {"unionsName", name}, {"membernum", members}})}});
}

Value fightSiege(World& world, const Army& top, const Army& bottom) {
    Line upper = lineOf(world, top);
    Line lower = lineOf(world, bottom);
    Value duels = Value::list();
    for (int round = 1; !upper.empty() && !lower.empty(); ++round) {
        const std::size_t lanes = std::min({kLanes, upper.size(), lower.size()});
        for (std::size_t lane = 0; lane < lanes; ++lane) {
            const int seed = world.random.integer(0, std::numeric_limits<int>::max());
            const battle::Outcome outcome = battle::resolve(world, lower[lane].side, upper[lane].side, seed);
            duels.append(Value::object({{"r", round},
                                        {"w", outcome.isWon ? "bottom" : "top"},
                                        {"d", leaveDuel(lower[lane], outcome.lower, outcome.isWon)},
                                        {"u", leaveDuel(upper[lane], outcome.upper, !outcome.isWon)}}));
        }
        closeRanks(upper, lanes);
        closeRanks(lower, lanes);
    }
    // The bottom army wins whenever it has fighters left, and also against an army without a name,
    // even if it brought nobody itself. Two named armies without fighters leave the win to the
    // top.
    const bool holds = lower.empty() && !top.id.empty();
    return Value::object({{"info", Value::object({{"top", top.toValue()}, {"bottom", bottom.toValue()}})},
                          {"f", duels},
                          {"w", holds ? top.id : bottom.id}});
}

} // namespace server::guild
