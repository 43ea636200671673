#pragma once

#include <functional>

#include "client/Basics.h"
#include "engine/display/DisplayObject.h"
#include "engine/display/Touch.h"

namespace client {

// For what is no button: clicks and calls back when a finger that came down on it is lifted on it.
void onTap(engine::DisplayObject& object, std::function<void()> tapped);
// For what answers to one moment of a touch, without a click.
void onTouch(engine::DisplayObject& object, engine::TouchPhase phase, std::function<void()> call);

} // namespace client
