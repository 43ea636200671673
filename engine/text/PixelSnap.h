#pragma once

#include <cstdint>
#include <optional>

#include "engine/display/Matrix.h"

namespace engine {

// Rounds as Cairo does for the places of letters, without a slow call into the maths library.
inline double nearestPixel(double place) {
    constexpr std::int64_t kAboveZero = 1 << 30;
    return static_cast<double>(static_cast<std::int64_t>(place + (kAboveZero + 0.5)) - kAboveZero);
}

// Puts letters on whole pixels, where they are sharp, except while they move slowly: they would jerk.
class PixelSnap {
public:
    // The way, in own coordinates, that brings this point of an object onto a pixel. Asked once a frame.
    Point shift(const Matrix& toWindow, Point own);
    // True while it moves slowly: draw again in the next frame, when it may have come to rest.
    bool isCreeping() const { return m_isCreeping; }

private:
    std::optional<Point> m_lastPlace; // In the window.
    bool m_isCreeping = false;
};

} // namespace engine
