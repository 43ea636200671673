#pragma once

#include <functional>

#include "client/Basics.h"
#include "engine/display/DisplayObject.h"

namespace client {

// For what is no button: clicks and calls back when a finger that came down on it is lifted on it.
void onTap(engine::DisplayObject& object, std::function<void()> tapped);

} // namespace client
