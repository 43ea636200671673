#pragma once

#include <functional>

#include "client/managers/effect/EffectManager.h"

namespace client {

// A view that comes and goes with an effect. It puts itself where the effect begins and returns the tweens,
// not yet started, for its host to start; an empty group when there is no effect or it has started itself.
class IEffect {
public:
    virtual ~IEffect() = default;
    virtual Tweens InComeEffect(std::function<void()> onComplete = {}) = 0;
    virtual Tweens FlyOutEffect(std::function<void()> onComplete = {}) = 0;
};

} // namespace client
