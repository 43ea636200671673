#pragma once

#include <string>
#include <string_view>

#include "server/Basics.h"

namespace server {

// A random key that nobody can guess: 32 hex digits.
std::string randomKey();

// A password or token as it is kept: salted, and slow to try out.
Value sealed(std::string_view secret);
bool isSecretOf(const Value& seal, std::string_view secret);

// For keys that are random themselves; they need no salt.
std::string fingerprint(std::string_view key);

} // namespace server
