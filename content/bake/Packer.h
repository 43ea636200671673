#pragma once

#include <string>
#include <vector>

#include "content/bake/Recipe.h"

namespace content {

struct Packing {
    Size size;
    std::vector<Rectangle> places; // In the order given.
};

// Lays pictures side by side on the smallest sheet that holds them, with a gap so that none bleeds into
// its neighbour.
Packing pack(const std::vector<Size>& sizes);

std::string describeAtlas(const std::string& path, const std::vector<AtlasPlan::Part>& parts,
                          const Packing& packing);

} // namespace content
