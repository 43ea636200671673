#pragma once

#include <functional>
#include <optional>

namespace client::shop {

// Of the player's next purchase of energy; none beyond the end of the table.
std::optional<int> nextEnergyPrice();
int energyPurchasesLeft(); // Today. None where the next one has no price.

// Tells the player why he can't, or asks and buys.
void offerEnergy(std::function<void()> onBought);

} // namespace client::shop
