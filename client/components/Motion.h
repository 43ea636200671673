#pragma once

#include <functional>
#include <vector>

#include "client/Basics.h"
#include "engine/base/FrameClock.h"
#include "engine/base/Living.h"
#include "engine/base/Tween.h"
#include "engine/display/DisplayObject.h"

namespace client {

// Both follow the game's clock: it stops while nobody plays, and runs faster in a battle at double speed.

// Calls after so many seconds, unless the owner has gone by then.
Ref<engine::DelayedCall> later(engine::Living& owner, double seconds, std::function<void()> call);
Ref<engine::Tween> move(engine::DisplayObject& object, engine::TweenOptions options,
                        std::vector<engine::Goal> goals);

} // namespace client
