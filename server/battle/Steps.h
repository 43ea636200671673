#pragma once

#include <string_view>
#include <vector>

#include "server/battle/Field.h"

namespace server::battle {

// What a hit or a healing does to one target.
struct Effect {
    const Unit* target;
    int normal; // Less than 0 heals.
    int crit = 0;
    int resist = 0; // 0 or less.

    int total() const { return normal + crit + resist; }
};

// The steps of a record, as clients play them: group after group, and a group's steps at the same time.
class Steps {
public:
    enum class Kind { Blow = 1, Skill, Special, Healing };

    void startRound(int round) { m_round = round; } // From 0.
    void startGroup() { ++m_group; }
    // The targets are all of one side. Without a skill there are only the numbers.
    void add(const Unit& actor, Kind kind, std::string_view skill, const std::vector<Effect>& effects);
    void addHealth(const Unit& unit); // Its bar is set when the group ends.

    Value finish(); // Never empty: clients can't play an empty record.

private:
    Value addStep(bool isUpper, Value actors, Kind kind);

    Value m_steps = Value::list();
    int m_round = 0;
    int m_group = 0;
};

} // namespace server::battle
