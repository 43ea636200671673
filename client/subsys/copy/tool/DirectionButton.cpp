/*
 * Starts a repeating fade to alpha 0.6 and back as soon as the button is built; it touches only
 * the alpha, which leaves the scale free for DirectionChoice's hints.
 */
#include "client/subsys/copy/tool/DirectionButton.h"

#include "engine/app/App.h"

namespace client::copy {

namespace {

constexpr double kPulseAlpha = 0.6;
constexpr double kPulseSeconds = 0.7;

} // namespace

DirectionButton::DirectionButton(Ref<engine::Texture> picture) : GameButton(std::move(picture)) {
    engine::App::instance().gameClock().tween(*this,
                                              {.seconds = kPulseSeconds, .runs = 0, .thereAndBack = true},
                                              {{engine::Property::Alpha, kPulseAlpha}});
}

} // namespace client::copy
