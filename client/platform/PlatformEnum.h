#pragma once

#include <string_view>

namespace client::PlatformEnum {

// The publishing channels, as the server knows them.
inline constexpr std::string_view NONE = ""; // Players have accounts of the game itself.
inline constexpr std::string_view ZARNO = "ZN";
inline constexpr std::string_view TEST = "TEST";

} // namespace client::PlatformEnum
