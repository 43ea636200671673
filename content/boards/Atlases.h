#pragma once

#include "content/boards/BoardPlan.h"

namespace content::boards {

// Names of the two atlases that a board is drawn from, below "texture/maps/".
std::string sceneryAtlas(const BoardPlan& plan); // Shared by the boards of one land and hour.
std::string groundAtlas(const BoardPlan& plan);

} // namespace content::boards
