#pragma once

#include "engine/base/Geometry.h"

namespace content {

using engine::Color;
using engine::Point;
using engine::Rectangle;
using engine::Size;

// A colour with its opacity.
struct Tone {
    Color color = 0;
    double alpha = 1;

    constexpr Tone() = default;
    constexpr Tone(Color color, double alpha = 1) : color(color), alpha(alpha) {}
};

// `share` 0 is the first colour, 1 the second.
Color mix(Color first, Color second, double share);
// Towards warm light and towards cool shadow: never plain white or black, which look dead.
Color lit(Color color, double amount);
Color shaded(Color color, double amount);

} // namespace content
