#pragma once

#include <functional>
#include <string_view>

namespace client::trade {

// As `say::ask`, but the question leaves with the screen: the player may lose the guild while it is open.
void ask(std::string_view words, std::function<void()> onYes, std::string_view title = "TIPS");

} // namespace client::trade
