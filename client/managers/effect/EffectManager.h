#pragma once

#include <functional>
#include <vector>

#include "client/Basics.h"
#include "engine/base/Tween.h"

namespace client {

using Tweens = std::vector<Ref<engine::Tween>>;

// Starts tweens of the game scene in groups.
class EffectManager {
public:
    // `onComplete` takes the place of the completion of the tween that ends last. A group without one that
    // takes time never completes.
    static void StartTweens(const Tweens& tweens, std::function<void()> onComplete = {});
    // One group after the other.
    static void StartTweenLine(std::vector<Tweens> groups, std::function<void()> onComplete = {});
};

} // namespace client
