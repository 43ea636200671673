#pragma once

#include <string>
#include <string_view>

#include "engine/base/Result.h"
#include "engine/base/Value.h"

namespace engine {

// Reads UTF-8 JSON, with or without a byte-order mark. `source` names the text in a failure.
Result<Value> parseJson(std::string_view text, std::string_view source = "text");
// The same, for whoever has the text as a string: it need not be copied first.
Result<Value> parseJson(const std::string& text, std::string_view source = "text");
inline Result<Value> parseJson(const char* text, std::string_view source = "text") {
    return parseJson(std::string_view(text), source);
}

// Compact, keys in their order; not-a-number becomes null.
std::string writeJson(const Value& value);

} // namespace engine
