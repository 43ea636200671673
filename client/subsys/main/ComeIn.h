#pragma once

#include <functional>

#include "client/managers/effect/EffectManager.h"
#include "engine/base/Ease.h"
#include "engine/base/Geometry.h"
#include "engine/display/DisplayObject.h"

namespace client::main {

// How a part of the home screen arrives: from some way off, while it fades in.
struct Arrival {
    engine::Point from;
    double seconds = 0.2;
    double delay = 0;
    engine::Ease ease = engine::ease::linear;
};

// Moves the view to where its entrance begins. The tween, which isn't started yet, brings it back.
Tweens comeIn(engine::DisplayObject& view, const Arrival& arrival, std::function<void()> onComplete = {});

} // namespace client::main
