#pragma once

#include "server/Commands.h"

namespace server {

// One purchase of energy at the day's next price. Refuses beyond what the VIP level allows.
void buyEnergy(Player& player, Call& call);

} // namespace server
