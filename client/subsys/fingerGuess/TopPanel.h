#pragma once

#include <array>

#include "client/Basics.h"
#include "client/managers/animation/AnimationSprite.h"
#include "client/subsys/activity/LoopingEffect.h"
#include "engine/display/Container.h"

namespace client::fingerGuess {

// The host at the top of the game, who reacts to every answer.
class TopPanel final : public engine::Container {
public:
    TopPanel();

    void showEffect(bool isRight);

private:
    Ref<activity::LoopingEffect> m_idle;
    std::array<Ref<AnimationSprite>, 2> m_effects; // Wrong, right; null until they are loaded.
};

} // namespace client::fingerGuess
