#pragma once

#include <string>
#include <vector>

#include "content/kit/Canvas.h"

namespace content::chart {

inline constexpr Size kPage{554, 612};

// A battle on a page of a chart.
struct Spot {
    std::string id;
    Point middle;
};

// One page, as its table has it.
struct World {
    int number = 0; // From 1.
    std::string name;
    std::vector<Spot> spots = {}; // In the order in which they open.
    std::string rows = {};        // What its pictures depend on.
};

// Of the battles whose id begins with `first`. `toMiddle` leads from a row's position to its button's middle.
std::vector<World> readWorlds(const std::string& table, std::string_view section, char first, Point toMiddle);

enum class Mood { Sunny, Dark };
// An island around the spots, with the road that joins them.
void paintWorld(Canvas& canvas, const World& world, Mood mood);

} // namespace content::chart
