#pragma once

#include <functional>

#include "client/managers/animation/AnimationSprite.h"

namespace client::summon {

// The show before a draw's result, around its own place: a light runs round the wheel and stops by chance.
// Then rays break out, in the colour of the best thing that was drawn.
class DrawShow final : public engine::Container {
public:
    DrawShow(Ref<AnimationSprite> wheel, int bestGrade);
    ~DrawShow() override;

    void play(std::function<void()> onStopped);

private:
    void stop();

    Ref<engine::Image> m_rays;
    Ref<AnimationSprite> m_wheel;
    std::function<void()> m_onStopped;
};

} // namespace client::summon
