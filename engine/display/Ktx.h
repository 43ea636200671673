#pragma once

#include <string_view>

#include "engine/display/Bitmap.h"

namespace engine {

// KTX files hold pictures in the packed formats of graphics cards.
bool isKtx(std::string_view bytes);
Result<Bitmap> decodeKtx(std::string_view bytes, std::string_view source);

} // namespace engine
