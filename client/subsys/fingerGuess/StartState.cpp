/*
 * Sets up the count-down and starts its clock right in the constructor, so the owner should set
 * onStart straight after making it. The cover goes in first and lies beneath the rest.
 */
#include "client/subsys/fingerGuess/StartState.h"

#include "client/components/Labels.h"
#include "client/components/PlayOnce.h"
#include "client/subsys/fingerGuess/Clock.h"
#include "client/subsys/fingerGuess/FingerGuessData.h"
#include "client/utils/Hooks.h"
#include "engine/display/Quad.h"

namespace client::fingerGuess {

namespace {

constexpr double kSeconds = 3.99; // Shows 3, 2, 1 and 0.
constexpr engine::Point kPromptMiddle{320, 250};
constexpr engine::Point kClockMiddle{320, 520};
constexpr engine::Size kClock{200, 200};
constexpr double kCoverAlpha = 0.6;

} // namespace

StartState::StartState() {
    add<engine::Quad>({}, 640, 960, engine::kBlack)->setAlpha(kCoverAlpha);
    addCentred(*this, kPromptMiddle, kPictures["game/zi"]);
    playOnce(*add<engine::Container>(kClockMiddle), {.folder = "texture/animations/FingerGuess_Start"});
    auto clock =
        add<Clock>(kClockMiddle - engine::Point{kClock.width / 2, kClock.height / 2}, kClock, "game/font1/");
    clock->onComplete = whileAlive([this] { tell(onStart); });
    clock->start(kSeconds, "start");
}

} // namespace client::fingerGuess
