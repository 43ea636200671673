#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Result.h"

namespace engine {

// Pixels in memory: RGBA, alpha multiplied in, rows from the top. May also hold a compressed GPU format,
// which goes to the graphics card as it is.
struct Bitmap {
    int width = 0;
    int height = 0;
    unsigned compressedFormat = 0; // The GL format; 0 for plain RGBA.
    std::vector<std::uint8_t> pixels;
};

// PNG, JPEG or KTX, told apart by their first bytes. Safe on worker threads.
Result<Bitmap> decodeBitmap(std::string_view bytes, std::string_view source);
// How many pixels a PNG or JPEG claims to have; 0 for anything else. Reads its head only.
std::int64_t claimedPixels(std::string_view bytes);
std::string encodePng(const Bitmap& bitmap);

} // namespace engine
