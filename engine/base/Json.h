#pragma once

#include <string>
#include <string_view>

#include "engine/base/Result.h"
#include "engine/base/Value.h"

namespace engine {

// Reads UTF-8 JSON, with or without a byte-order mark. `source` names the text in a failure.
Result<Value> parseJson(std::string_view text, std::string_view source = "text");

// Compact, keys in their order; not-a-number becomes null.
std::string writeJson(const Value& value);

}  // namespace engine
