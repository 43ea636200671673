#pragma once

#include <string_view>

namespace client {

// Names of fonts. No text takes its font from here.
namespace GlobalAssets {
inline constexpr std::string_view sFontName = "黑体";
inline constexpr std::string_view sNumberFontName = "_sans";
} // namespace GlobalAssets

} // namespace client
