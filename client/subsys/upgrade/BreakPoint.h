#pragma once

#include "client/components/GameButton.h"
#include "client/components/TextureTextField.h"
#include "client/managers/animation/AnimationSprite.h"

namespace client::upgrade {

// One of a card's ten breaks: a plain stone, or one that shines in the colour of the levels it has opened.
class BreakPoint final : public engine::Container {
public:
    static constexpr engine::Point kMiddle{44, 44};
    static constexpr int kLater = 0;
    static constexpr int kNext = 9;
    static constexpr int kBest = 5;

    BreakPoint();

    void setState(int value); // 1 to 5 are breaks; everything else looks unbroken.
    GameButton& button() const { return *m_point; }

private:
    void showLight(const Ref<AnimationSprite>& light);

    int m_state = -1;
    int m_wish = 0; // Numbers the requests for a light, to drop those that come too late.
    Ref<GameButton> m_point;
    Ref<AnimationSprite> m_animSprite;
    Ref<TextureTextField> m_text;
};

// A ring that pulses around its position, while it is on the stage.
class BreakHintPoint final : public engine::Container {
public:
    BreakHintPoint();
};

} // namespace client::upgrade
