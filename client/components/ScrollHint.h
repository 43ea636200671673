#pragma once

#include "client/Basics.h"
#include "engine/display/Image.h"

namespace client {

// The arrows that tell that a list goes on, for a `VScrollControl`. Their place is their middle.
Ref<engine::Image> upperScrollHint();
Ref<engine::Image> lowerScrollHint();

} // namespace client
