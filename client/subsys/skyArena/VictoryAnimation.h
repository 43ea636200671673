#pragma once

#include <functional>
#include <vector>

#include "client/Basics.h"
#include "client/subsys/skyArena/ListItem.h"
#include "engine/display/Container.h"

namespace client::skyArena {

using Rows = std::vector<Ref<ListItem>>;

// After a win the player's row takes the place of the beaten one. It lies beneath the real rows, and shows
// copies of the old ones while the new ones come down.
class VictoryAnimation final : public engine::Container {
public:
    void play(const Rows& rows, int beaten, std::function<void()> onComplete);
    void playPullDown(const Rows& rows, int beaten, std::function<void()> onComplete);
    void clear() { disposeChildren(); }

private:
    void shine(double y);
};

} // namespace client::skyArena
