#pragma once

#include <cstdint>

namespace content {

// Softens rows of 1 (opacity) or 4 (colour) bytes a pixel in place.
void blurPixels(std::uint8_t* pixels, int width, int height, int stride, int channels, double radius);

}  // namespace content
