/*
 * Places a slot on the ring by its angle, and moves it there at once or in a glide.
 */
#include "client/subsys/upgrade/RingSlot.h"

#include "client/subsys/upgrade/Controls.h"
#include "engine/display/Image.h"

namespace client::upgrade {

namespace {

constexpr double kGlideSeconds = 0.5;

} // namespace

RingSlot::RingSlot() {
    add<engine::Image>({}, kUpgrade["frame"]);
}

void RingSlot::setAngle(double angle) {
    m_angle = angle;
    setPosition(onRing({angleXFrom, angleYFrom}, angleRadius, angle));
}

void RingSlot::glideTo(double angle) {
    gameClock().stopTweens(*this);
    // Each step goes through `setAngle`, so the slot follows the arc instead of a straight line.
    // The fade starts from the present alpha, so a caller who wants it lowers that first.
    gameClock().tween(*this, {.seconds = kGlideSeconds},
                      {counting("angle", m_angle, angle, [this](double now) { setAngle(now); }),
                       {engine::Property::Alpha, 1}});
}

} // namespace client::upgrade
