#pragma once

#include <functional>
#include <string_view>

#include "client/managers/animation/AnimationSprite.h"

namespace client {

struct OneEffect {
    std::string_view folder; // "texture/animations/…"
    std::string_view symbol = {};
    engine::Point at = {};
    // Called once: when the animation has ended or can't be loaded. Not called when the container is gone.
    std::function<void()> onDone = {};
    std::function<void(AnimationSprite& sprite)> onStart = {}; // For bones, labels and scale.
};

// Plays an animation once on top of a container, and takes it away.
void playOnce(engine::Container& place, OneEffect effect);

} // namespace client
