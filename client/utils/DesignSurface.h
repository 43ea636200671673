#pragma once

#include "engine/base/Geometry.h"

namespace client {

// Where the 640 by 960 surface, on which all screens are laid out, lies in the window.
struct DesignSurface {
    static constexpr engine::Size kSize{640, 960};

    double scale = 1;
    engine::Point gap; // Whole device pixels left and above.

    static DesignSurface in(engine::Size window);
    static DesignSurface current();
    engine::Rectangle toDevice(const engine::Rectangle& design) const;
};

} // namespace client
