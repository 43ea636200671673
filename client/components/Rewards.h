#pragma once

#include <functional>
#include <vector>

#include "client/Basics.h"
#include "client/utils/data/GoodsItemData.h"

// Showing goods in one call. None of these credits them: `GoodsHelper::getGoods` does, also when no view is
// left.
namespace client::rewards {

// One thing after the other, each until a tap. `onDone` comes in any case, at once when there is nothing.
void celebrate(const Value& goods, std::function<void()> onDone = {});

enum class Sound { OfReward, None };

// A pop-up with the list. It closes by its button, and with the screen.
void showGained(const Value& goods);
void showGained(std::vector<GoodsItemData> goods, Sound sound = Sound::OfReward);
// What a gift holds, from the server's list of {"icon", "desc", "num"}.
void showContents(const Value& entries, Sound sound = Sound::OfReward);

} // namespace client::rewards
