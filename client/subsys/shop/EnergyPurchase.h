#pragma once

#include <functional>
#include <optional>

namespace client::shop {

// What the player's next purchase of energy costs; no value beyond the end of the table.
std::optional<int> nextEnergyPrice();
int energyPurchasesLeft(); // For today; 0 when the next one has no price.

// Tells the player why he can't, or asks and buys.
void offerEnergy(std::function<void()> onBought);

} // namespace client::shop
