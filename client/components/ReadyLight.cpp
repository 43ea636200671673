/*
 * Lays a stretched glow around a rectangle and lets its alpha swing while something is ready.
 * `setReady` uses its own visibility as the state.
 */
#include "client/components/ReadyLight.h"

#include "client/components/Pictures.h"
#include "engine/app/App.h"
#include "engine/display/SlicedImage.h"

namespace client {

namespace {

constexpr double kReach = 14;
constexpr engine::Rectangle kMiddle{30, 30, 12, 12};
constexpr double kDimmest = 0.3;
constexpr double kBreathSeconds = 0.7;

} // namespace

ReadyLight::ReadyLight(const engine::Rectangle& around) {
    // Reaches 14 beyond each side, so a place 100 wide gets a glow of 128.
    add<engine::NineSlice>({around.x - kReach, around.y - kReach}, kCommon["ready_light"], kMiddle)
        ->resize(around.width + 2 * kReach, around.height + 2 * kReach);
    setTouchable(false);
    setVisible(false);
}

void ReadyLight::setReady(bool isReady) {
    // A repeated call must not start the breath anew.
    if (isReady == isVisible())
        return;
    engine::FrameClock& clock = engine::App::instance().gameClock();
    // The old tween has to stop before alpha is reset, as it may have left the glow at any
    // dimness.
    clock.stopTweens(*this);
    setVisible(isReady);
    setAlpha(1);
    if (isReady) {
        clock.tween(*this, {.seconds = kBreathSeconds, .runs = 0, .thereAndBack = true},
                    {{engine::Property::Alpha, kDimmest}});
    }
}

} // namespace client
