#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// AES-256-GCM: what was changed on its way, or locked with another key, does not open.
namespace cipher {

constexpr std::size_t kKeySize = 32;

std::string randomBytes(std::size_t count); // Fit for a key.
std::string lock(std::string_view text, std::string_view key);
std::optional<std::string> unlock(std::string_view locked, std::string_view key);

} // namespace cipher

} // namespace engine
