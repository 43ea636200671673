#pragma once

#include <vector>

#include "client/utils/data/GoodsItemData.h"

namespace client::summon {

// What a draw's goods object holds, in the order in which it is shown: the best cards first.
std::vector<GoodsItemData> drawnThings(const Value& goods);

// The colour of a card or a piece of equipment; 0 for everything else.
int gradeOf(const std::string& id);
bool isEquipment(std::string_view id); // Also true for a fragment of it.

} // namespace client::summon
