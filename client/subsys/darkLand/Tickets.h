#pragma once

#include <vector>

#include "client/utils/data/GoodsItemData.h"

// Fights in the dark land are paid with energy, sweeps with tickets as well: those in the bag, and those that
// a VIP gets each day.
namespace client::darkLand {

// If the energy is too low for so many fights, the player is offered more, and then has to tap again.
[[nodiscard]] bool checkEnergy(const std::string& id, int times);

int ticketsInBag();
int ticketsHeld(); // Those in the bag and those for VIPs.
// Takes the reply of a sweep into the stores.
void creditSweep(const Value& reply);
// Equipment, its fragments, tickets, then the rest; within each the better colour first.
std::vector<GoodsItemData> listSweepReward(const Value& reward);

} // namespace client::darkLand
