#pragma once

#include <functional>
#include <string_view>

namespace client::trade {

// As `say::ask`, with a title of its own.
void ask(std::string_view words, std::function<void()> onYes, std::string_view title = "TIPS");

} // namespace client::trade
