#pragma once

#include <string>
#include <string_view>

#include "server/Basics.h"

namespace server {

// A random key that nobody can guess: 32 hex digits.
std::string randomKey();

// A password as it is kept: salted, and slow to try out.
Value sealed(std::string_view password);
// For keys and tokens that are random themselves: they need no salt, and nobody can try them all.
std::string fingerprint(std::string_view key);
// Whether the one or the other was made of this secret.
bool isSecretOf(const Value& seal, std::string_view secret);

} // namespace server
