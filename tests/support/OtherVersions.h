#pragma once

#include <string_view>

namespace client {

// Of the program: on either side of ours, whichever that is.
inline constexpr std::string_view kOlderVersion = "0.0.1";
inline constexpr std::string_view kNewerVersion = "99.0.0";

} // namespace client
