#pragma once

#include "server/guild/Guild.h"

namespace server::guild {

// Those who fight for a guild in one battle for a city. Whoever has no opponent meets an army without a name.
struct Army {
    Value toValue() const; // As waiting rooms and records list it.

    std::string id = {};
    std::string name = {};
    int members = 0; // Of the whole guild.
    std::vector<Person> fighters = {};
};

// Duels, three side by side, until one army has nobody left; winners stay, with the health that they have.
// Returns the record, in which "w" is the id of the winning guild.
Value fightSiege(World& world, const Army& top, const Army& bottom);

} // namespace server::guild
