#pragma once

#include <string>
#include <vector>

#include "content/bake/Recipe.h"
#include "content/kit/Icons.h"

namespace content::guildWar {

struct Town {
    std::string id;
    std::string name;
    Point place; // Of its tile's upper left corner on the map; the client has the same.
    Color roofs;
    Icon sign;
};
const std::vector<Town>& towns();

inline constexpr Size kTile{180, 130};

// Walls, towers and a gate, within `kTile`.
void paintTown(Canvas& canvas, Color roofs, Icon sign);

} // namespace content::guildWar
