#pragma once

#include <string>
#include <string_view>

namespace content {

// A text with the figures that it quotes, such as "${rules/gifts.json:meals.0.from}". Throws when one is
// gone.
std::string withFigures(std::string_view text);

} // namespace content
