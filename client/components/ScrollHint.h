#pragma once

#include "client/Basics.h"
#include "engine/display/Image.h"
#include "engine/display/SlicedImage.h"

namespace client {

class OptimizeScrollContainer;
class VScrollControl;

// The arrows that tell that a list goes on, for a `VScrollControl`. Their place is their middle.
Ref<engine::Image> upperScrollHint();
Ref<engine::Image> lowerScrollHint();

// From now on the arrows show on which sides the area goes on. This uses the area's `onRangeChanged`.
void followScrolling(VScrollControl& arrows, OptimizeScrollContainer& area, engine::Direction direction);

} // namespace client
