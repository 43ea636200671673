#pragma once

#include <string_view>
#include <vector>

#include "content/kit/Tone.h"

namespace content::boards {

// What the road is made of.
enum class Way { Trail, Planks, Paving, Water };

// A kind of place: its colours, its shape, and what grows there.
struct Land {
    std::string_view name;
    Way way;
    Color deep;
    Color shallows;
    Color bank; // The face between the land and the water.
    Color shore;
    Color inland;
    Color road;
    Color leaf;
    Color rock;
    double bankHeight;
    double reach;      // How far the land reaches beside a road.
    double shoreWidth; // From the water to the inland.
    // Props by name; one that stands twice is twice as common.
    std::vector<std::string_view> afloat;
    std::vector<std::string_view> ashore;
    std::vector<std::string_view> growing;
};

const Land& landNamed(std::string_view name); // Throws when there is none.

} // namespace content::boards
