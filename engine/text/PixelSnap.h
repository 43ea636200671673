#pragma once

#include <cstdint>
#include <optional>

#include "engine/display/Matrix.h"

namespace engine {

// As Cairo rounds the places of letters, and without a call into the maths library for each.
inline double nearestPixel(double place) {
    constexpr std::int64_t kAboveZero = 1 << 30;
    return static_cast<double>(static_cast<std::int64_t>(place + (kAboveZero + 0.5)) - kAboveZero);
}

// Letters are sharp on whole pixels only; but what creeps along would jerk there.
class PixelSnap {
public:
    // The way, in own coordinates, that brings this point of an object onto a pixel. Asked once a frame.
    Point shift(const Matrix& toWindow, Point own);
    // True: draw again in the next frame, as it may come to rest now.
    bool isCreeping() const { return m_isCreeping; }

private:
    std::optional<Point> m_lastPlace; // In the window.
    bool m_isCreeping = false;
};

} // namespace engine
