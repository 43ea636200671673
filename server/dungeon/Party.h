#pragma once

#include "server/World.h"
#include "server/battle/Battle.h"

namespace server::dungeon {

// The player's team on one run: its wounds and its buffs. It is always the current battle team, so a player
// may leave the run, improve or change cards, and go on. Each card keeps its wounds.
class Party {
public:
    Party(World& world, Player& player, Value run);

    battle::Side side() const; // As wounded, without buffs.
    Value members() const;     // [health, greatest health] or null, by slot.
    bool isHurt() const;
    bool isDown() const { return side().standing() == 0; }

    void heal();
    void springTrap();

    // Each fight uses up one of every buff for fights. Roll modifiers are kept here too, under their names.
    void addBuff(std::string_view key, int count);
    bool spendBuff(std::string_view key); // False when there is none.

    battle::Outcome fight(const battle::Side& enemy, const std::string& land);
    battle::Outcome skirmish(const battle::Side& enemy);   // Nobody watches it: no record is kept.
    battle::Outcome duel(const battle::Side& rival) const; // Between friends: in full health, at no cost.

private:
    battle::Side boosted() const;
    battle::Outcome bear(battle::Outcome outcome);

    World& m_world;
    Player& m_player;
    Value m_wounded; // The share of its health that a card has left.
    Value m_buffs;
};

} // namespace server::dungeon
