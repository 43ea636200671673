/*
 * Turns one step of a fight record into an attack with its sides, attackers, defenders and
 * damages. Slot numbers are resolved to cards through the teams, and a malformed list or an
 * unknown defender ends in `BadRecord`.
 */
#include "client/subsys/fight/AttackInfo.h"

#include <algorithm>
#include <cmath>

namespace client::fight {

namespace {

constexpr const char* kWrongForm = "FIGHT_RECORD_DAMAGED";

// A list of numbers; none at all is an empty one.
std::vector<double> numbersOf(const Value& list) {
    if (!list.isList() && !list.isNull())
        throw BadRecord(kWrongForm);
    std::vector<double> numbers;
    for (const Value& item : list.items()) {
        if (!std::isfinite(item.toReal()))
            throw BadRecord(kWrongForm);
        numbers.push_back(item.toReal());
    }
    return numbers;
}

std::vector<Ref<FightCard>> cardsAt(const Value& slots, const Team& team) {
    std::vector<Ref<FightCard>> cards;
    for (double slot : numbersOf(slots)) {
        cards.emplace_back(team.findCard(Value(slot).toInt()));
        if (!cards.back())
            throw BadRecord("No Card Found");
    }
    return cards;
}

} // namespace

DamageInfo::DamageInfo(const Value& entry)
    : normal(entry[0].toInt()), crit(entry[1].toInt()), resist(entry[2].toInt()), type(entry[3].toInt()) {
    // The sum is made in double, so large parts can't overflow an int: 40, 10 and -5 give 45.
    damage = static_cast<double>(normal) + crit + resist;
    if (type == RECOVER_DAMAGE)
        damagestyle = TEXT_RECOVER_PERFIX;
    // A negative `resist` takes precedence over a crit, so the example above gets the miss prefix.
    if (resist < 0)
        attstyle = TEXT_MISS_PERFIX;
    else if (crit > 0)
        attstyle = TEXT_DOUBLE_PERFIX;
}

void AttackInfo::fromInfo(const Value& step, const Sides& sides) {
    auto isDamage = [](const Value& entry) { return entry.isList() || entry.isNull(); };
    const Value& entries = step["d"];
    // This check comes before the reset, so a step refused here leaves the earlier contents in
    // place.
    if (!step.isObject() || !(entries.isNull() || entries.isList()) ||
        !std::ranges::all_of(entries.items(), isDamage))
        throw BadRecord(kWrongForm);
    *this = {};
    team = sideOf(step["w"]);
    aTeam = sides.own(team);
    bTeam = sides.other(team);
    attackType = step["t"].toInt();
    for (double slot : numbersOf(step["a"]))
        attackers.push_back(Value(slot).toInt());
    if (!step["army"].isNull())
        army = numbersOf(step["army"]);
    // A recorded 0 becomes round 1, which leaves 0 to mean that no round was given.
    round = step["round"].isNull() ? 0 : Value(step["round"].toReal() + 1).toInt();
    // "b" names slots of the other side; without it, "c" names slots of the attacker's own.
    defenders = step["b"].isNull() ? cardsAt(step["c"], *aTeam) : cardsAt(step["b"], *bTeam);
    skillid = step["s"].toText();
    for (const Value& entry : entries.items())
        damages.emplace_back(entry);
    // Damages pair with defenders by index: with three defenders and two entries the third gets a
    // default one, and surplus entries are dropped.
    damages.resize(defenders.size(), DamageInfo());
    roundNum = step["r"].toInt();
}

} // namespace client::fight
