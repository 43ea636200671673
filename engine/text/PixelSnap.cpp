/*
 * Compares an object's place with that of the last call and gives the shift onto whole pixels, or
 * none while it creeps or is turned.
 */
#include "engine/text/PixelSnap.h"

namespace engine {
namespace {

constexpr double kSlow = 1; // Pixels a frame.

} // namespace

Point PixelSnap::shift(const Matrix& toWindow, Point own) {
    const Point place = toWindow.apply(own);
    // On the first call the step is zero, which doesn't count as creeping.
    const Point step = place - m_lastPlace.value_or(place);
    m_lastPlace = place;
    m_isCreeping = step != Point{} && step.x * step.x + step.y * step.y < kSlow * kSlow;
    const bool isUpright = toWindow.b == 0 && toWindow.a > 0;
    if (m_isCreeping || !isUpright)
        return {};
    // Divided by the scale to get back to own coordinates: at scale 2, 10.4 in the window gives
    // -0.2.
    return (Point{nearestPixel(place.x), nearestPixel(place.y)} - place) * (1 / toWindow.a);
}

} // namespace engine
