#pragma once

#include <vector>

#include "client/utils/data/GoodsItemData.h"

// Sweeps in the dark land are paid with tickets: those in the bag, and those that a VIP gets each day.
namespace client::darkLand {

int ticketsInBag();
int ticketsHeld(); // Of both kinds.
// Takes the reply of a sweep into the stores.
void creditSweep(const Value& reply);
// Equipment, its fragments, tickets, then the rest; within each the better colour first.
std::vector<GoodsItemData> listSweepReward(const Value& reward);

} // namespace client::darkLand
