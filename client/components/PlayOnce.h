#pragma once

#include <functional>
#include <string_view>

#include "client/managers/animation/AnimationSprite.h"

namespace client {

struct OneEffect {
    std::string_view folder; // "texture/animations/…"
    std::string_view symbol = {};
    engine::Point at = {};
    // Once: when it has ended, or as soon as it is clear that it can't be had. Not when the place is gone.
    std::function<void()> onDone = {};
    std::function<void(AnimationSprite& sprite)> onStart = {}; // For bones, labels and scale.
};

// Plays an animation once on top of a container, and takes it away.
void playOnce(engine::Container& place, OneEffect effect);

} // namespace client
