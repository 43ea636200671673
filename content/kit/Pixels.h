#pragma once

#include <cstdint>

#include "content/kit/Tone.h"

namespace content {

// Softens rows of 1 (opacity) or 4 (colour) bytes a pixel in place.
void blurPixels(std::uint8_t* pixels, int width, int height, int stride, int channels, double radius);
// Moves colours towards the hue of another; light, dark and opacity stay.
void tintPixels(std::uint8_t* pixels, int width, int height, int stride, Color color, double share);

} // namespace content
