#pragma once

#include <vector>

#include "client/utils/data/GoodsItemData.h"

// Fights in the dark land are paid with energy, sweeps with tickets as well: those in the bag, and those that
// a VIP gets each day.
namespace client::darkLand {

// Where it is short for so many fights, more is offered; the player then taps again.
[[nodiscard]] bool checkEnergy(const std::string& id, int times);

int ticketsInBag();
int ticketsHeld(); // Of both kinds.
// Takes the reply of a sweep into the stores.
void creditSweep(const Value& reply);
// Equipment, its fragments, tickets, then the rest; within each the better colour first.
std::vector<GoodsItemData> listSweepReward(const Value& reward);

} // namespace client::darkLand
