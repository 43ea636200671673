#pragma once

#include <cstdint>
#include <functional>

#include "client/Basics.h"

namespace client::bag {

enum class Wares { Cards, Fragments, Equipment, EquipmentFragments };

struct Sale {
    Wares wares;
    Value counts; // {source id: how many}
    std::int64_t coins = 0;
};

enum class SaleEnd { Sold, Reloaded /* Nothing was sold: the store was out of date. */, Refused };

// Sells, tells the player how it went, and keeps the store in step, whatever becomes of the view. `onEnd`
// comes when the store can be read again.
void sell(const Sale& sale, std::function<void(SaleEnd end)> onEnd);

} // namespace client::bag
