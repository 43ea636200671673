#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace client::sensible {

inline constexpr std::string_view kName = "sensible"; // At the channel.

// Makes his character and follows the tutorial to its end, in the whole program and by touches. Leaves the
// server's state in the folder, and answers with the time. Throws when he gets stuck.
double learnLessons(std::uint64_t seed, const std::string& state);

} // namespace client::sensible
