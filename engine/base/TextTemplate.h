#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/base/Result.h"

namespace engine {

// Puts values from JSON files into a text: "${shop/prices.json:fruit.0.coins}" becomes the number or text at
// that place of that file. `read` gives a file's contents. A mark that leads to no such value is a failure.
Result<std::string> fillTemplate(std::string_view text,
                                 const std::function<std::string(const std::string& file)>& read);

} // namespace engine
