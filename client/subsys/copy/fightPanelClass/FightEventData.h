#pragma once

#include <functional>

#include "client/subsys/copy/Forward.h"

namespace client::copy {

// A monster that stands in the way of a walk.
struct FightEventData {
    TileInfo* tile = nullptr;
    std::function<void()> onComplete; // Lets the walk go on.
};

} // namespace client::copy
