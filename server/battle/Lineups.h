#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "server/World.h"
#include "server/battle/Side.h"

namespace server::battle {

// A card in full health. Its figures are usually those of `figuresOf`.
Fighter fighterOf(World& world, int slot, const OwnedCard& card, const Figures& figures);

// The battle team with title and guild skills, in full health. Also works for players of the crowd.
Side sideOf(World& world, Player& player);

struct Monsters {
    std::string captain = {}; // A card of the table "ci"; any monster when empty.
    int level = 1;            // They are a fair fight for a player of this level…
    double strength = 1;      // …with their strength multiplied by this.
    int count = 0;            // 0: as many as such a player has.
    std::uint64_t seed = 0;   // Chooses the captain's companions.
};
Side sideOf(World& world, const Monsters& monsters);

// A round of a battle of the tables "ba" and "ah", such as "60002_1". Throws when there is none.
Side sideOfRound(World& world, std::string_view round);
std::string landOfRound(World& world, std::string_view round);
// A team of the guild's bounty, by its key in "UNIONS_RAVIK_TEAM" of the table "unions".
Side sideOfBounty(World& world, std::string_view key);

} // namespace server::battle
