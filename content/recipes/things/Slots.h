#pragma once

#include "content/kit/Tone.h"

namespace content::things {

// The middles of the equipment screen's six slots on the game's surface, by slot; and their order round the
// ring.
constexpr Point kSlots[] = {{320, 198}, {92, 319}, {549, 319}, {92, 598}, {549, 598}, {320, 718}};
constexpr int kRing[] = {0, 2, 4, 5, 3, 1};

} // namespace content::things
