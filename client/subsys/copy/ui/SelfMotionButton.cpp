/*
 * Sets the names and pictures of two buttons. `setButtonState` swaps the picture between
 * "cancel_self_motion" when selected and "self_motion" otherwise, and keeps no record of the
 * state.
 */
#include "client/subsys/copy/ui/SelfMotionButton.h"

#include "client/subsys/copy/RunScope.h"

namespace client::copy {

SelfMotionButton::SelfMotionButton() {
    setName("selfMotion");
    setButtonState(false);
}

void SelfMotionButton::setButtonState(bool isSelected) {
    setPicture(
        engine::ButtonState::Up,
        kFightAtlas[isSelected ? "ui/self_motion_btn/cancel_self_motion" : "ui/self_motion_btn/self_motion"]);
}

SpeedUpButton::SpeedUpButton() : GameButton(kFightAtlas["ui/speed_up_btn/speed_up"]) {
    setName("speedUp");
}

} // namespace client::copy
