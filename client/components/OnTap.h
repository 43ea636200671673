#pragma once

#include <functional>

#include "client/Basics.h"
#include "engine/display/DisplayObject.h"
#include "engine/display/Touch.h"

namespace client {

// For objects that are no buttons: plays the click sound and calls back after a tap on the object.
void onTap(engine::DisplayObject& object, std::function<void()> tapped);
// Calls back at one phase of a touch, without the click sound.
void onTouch(engine::DisplayObject& object, engine::TouchPhase phase, std::function<void()> call);

} // namespace client
