#pragma once

#include <string>
#include <string_view>

#include "engine/base/Result.h"

namespace engine {

// Checks bytes against the Ed25519 signature that came with them (base64, as in a ".sig" file). Without a
// public key (PEM) everything is refused.
struct Verified {};
Result<Verified> verifySignature(std::string_view bytes, std::string_view signature,
                                 std::string_view publicKey);

} // namespace engine
