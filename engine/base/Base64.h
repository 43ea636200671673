#pragma once

#include <string>
#include <string_view>

#include "engine/base/Result.h"

namespace engine {

std::string toBase64(std::string_view bytes);
Result<std::string> fromBase64(std::string_view text); // With its "=", and without line breaks.

} // namespace engine
