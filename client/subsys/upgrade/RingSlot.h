#pragma once

#include "client/Basics.h"
#include "engine/display/Container.h"

namespace client::upgrade {

// A frame on the ring around the target card. Its position is the frame's upper left corner.
class RingSlot : public engine::Container {
public:
    static constexpr engine::Point kMiddle{60, 64};

    RingSlot();

    double angle() const { return m_angle; }
    void setAngle(double angle);
    void glideTo(double angle); // Along the ring, while it fades in.

    double angleXFrom = 248;
    double angleYFrom = 248;
    double angleRadius = 255;

protected:
    static constexpr engine::Point kHeadPos{60, 60};

private:
    double m_angle = 0;
};

} // namespace client::upgrade
