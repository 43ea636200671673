#pragma once

#include <cstdint>

#include "server/battle/Field.h"
#include "server/battle/Steps.h"

namespace server::battle {

// Plays the rounds of one battle out on the two sides that it is given.
class Referee {
public:
    Referee(World& world, Side& lower, Side& upper, std::uint64_t seed);

    bool isDecided();
    void playRound(int round);

    Value steps() { return m_steps.finish(); }
    std::int64_t damageToUpper() const { return m_damageToUpper; }

private:
    void recover();
    void takeTurn(Unit& actor);
    const Skill* chooseSkill(Unit& actor);
    void strike(Unit& actor, const Skill& skill, Steps::Kind kind, double force);
    Effect roll(const Unit& actor, const Unit& target, double force);
    void heal(Unit& actor, const Skill& skill, double force);
    void wound(Unit& unit, int damage);

    engine::Random m_random;
    Field m_field;
    Steps m_steps;
    std::int64_t m_damageToUpper = 0;
};

} // namespace server::battle
