#pragma once

#include "client/components/GameButton.h"

namespace client::copy {

// Switches automatic play on and off.
class SelfMotionButton final : public GameButton {
public:
    SelfMotionButton();

    void setButtonState(bool isSelected);
};

// Stands below it.
class SpeedUpButton final : public GameButton {
public:
    SpeedUpButton();
};

} // namespace client::copy
