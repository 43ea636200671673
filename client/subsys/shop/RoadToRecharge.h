#pragma once

namespace client::shop {

// Leaves the running screen for the shop's packs of diamonds.
void goToRecharge();

} // namespace client::shop
