#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace client::sensible {

inline constexpr std::string_view kName = "sensible"; // At the channel.

// Makes his character and follows the tutorial to its end, by touches in the whole program. Leaves the
// server's state in the folder, and returns the time at the end. Throws when he gets stuck.
double learnLessons(std::uint64_t seed, const std::string& state);

} // namespace client::sensible
