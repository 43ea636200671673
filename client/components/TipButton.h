#pragma once

#include "client/components/GameButton.h"
#include "client/components/TipSprite.h"
#include "client/managers/effect/IEffect.h"

namespace client {

// A button with a badge at its upper right corner. Raises "triggered" as a plain one does.
class TipButton final : public engine::Container, public IEffect {
public:
    explicit TipButton(Ref<engine::Texture> upState);

    template <class F>
    engine::ListenerId onClick(F callback) {
        return on(engine::event::kTriggered, std::move(callback));
    }

    const Ref<TipSprite> tip;

    Tweens InComeEffect(std::function<void()> onComplete = {}) override;
    Tweens FlyOutEffect(std::function<void()> = {}) override { return {}; }
};

} // namespace client
