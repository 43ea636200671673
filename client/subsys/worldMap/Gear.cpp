/*
 * Turns a wheel picture a little on each frame between `start` and `stop`; `stop` leaves it at the
 * angle it has reached.
 */
#include "client/subsys/worldMap/Gear.h"

#include <numbers>

#include "client/subsys/worldMap/Atlases.h"

namespace client::worldMap {

namespace {

constexpr double kSecondsATurn = 5;

} // namespace

Gear::Gear(int kind) : Image(kWipe["gear" + std::to_string(kind)]) {
    setPivotToCenter();
    setTouchable(false);
    on(engine::event::kFrame, [this](engine::Event& event) {
        // Scaled by the frame's seconds, so that the speed is the same at any frame rate: 0.05 s
        // adds 0.05 / 5, a hundredth of a turn.
        if (m_isTurning)
            setRotation(rotation() + 2 * std::numbers::pi * *event.data<double>() / kSecondsATurn);
    });
}

void Gear::start() {
    setRotation(0);
    m_isTurning = true;
}

} // namespace client::worldMap
