#pragma once

#include <functional>

namespace client::fight {

// Tells which battle of a chain begins, in the middle of the battle layer. `onEnd` also comes when the
// banner can't be had.
void showRoundBanner(int round, int rounds, std::function<void()> onEnd);

} // namespace client::fight
