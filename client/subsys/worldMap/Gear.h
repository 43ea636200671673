#pragma once

#include "client/Basics.h"
#include "engine/display/Image.h"

namespace client::worldMap {

// A wheel of the sweep panel, which turns during a sweep while it is on the stage.
class Gear final : public engine::Image {
public:
    explicit Gear(int kind); // 0 to 2.

    void start(); // From the angle 0.
    void stop() { m_isTurning = false; }

private:
    bool m_isTurning = false;
};

} // namespace client::worldMap
