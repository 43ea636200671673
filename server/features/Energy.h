#pragma once

#include "server/Commands.h"

namespace server {

// Brings the figure "eaddtime" up to date, for whoever sends all figures.
void noteNextEnergyPoint(Player& player, Call& call);
// One purchase of energy at the day's next price. Refuses beyond what the VIP level allows.
void buyEnergy(Player& player, Call& call);

} // namespace server
