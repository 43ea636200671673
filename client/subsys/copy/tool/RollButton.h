#pragma once

#include "client/components/GameButton.h"
#include "client/subsys/copy/Forward.h"

namespace client::copy {

// Rolls the die; while that happens by itself, it says so and takes no taps.
class RollButton final : public GameButton {
public:
    RollButton();
    ~RollButton() override;

    void setAuto(bool isAuto);

private:
    void showSign();

    Ref<AnimationSprite> m_sign;
    bool m_isAuto = false;
    bool m_isSignAsked = false;
};

} // namespace client::copy
