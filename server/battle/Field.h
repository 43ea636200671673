#pragma once

#include <vector>

#include "engine/base/Random.h"
#include "server/battle/Side.h"
#include "server/battle/Skills.h"

namespace server::battle {

// A fighter during a battle.
struct Unit {
    Fighter& fighter;
    bool isUpper;
    Repertoire repertoire;
    double roused = 0; // Share by which its blows have grown.

    bool stands() const { return fighter.health > 0; }
    int missing() const { return fighter.greatestHealth() - fighter.health; }
    double healthShare() const { return double(fighter.health) / fighter.greatestHealth(); }
    int row() const { return fighter.slot / kRowSlots; }
    // As on the screen, where the upper side is mirrored.
    int column() const {
        return isUpper ? kRowSlots - 1 - fighter.slot % kRowSlots : fighter.slot % kRowSlots;
    }
};
using Units = std::vector<Unit*>;

// Who stands where, and so whom a skill reaches.
class Field {
public:
    Field(World& world, Side& lower, Side& upper, engine::Random& random);

    Units standing(bool isUpper);
    Units enemiesReached(Unit& actor, const Skill& skill);
    Units friendsReached(Unit& actor, const Skill& skill); // Only those who are hurt.
    Unit* findCover(const Unit& target);                   // A neighbour who bears a part of its damage.

private:
    Units reached(const Unit& actor, Units among, Reach reach, int count);

    std::vector<Unit> m_units;
    engine::Random& m_random;
};

} // namespace server::battle
