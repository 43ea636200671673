#pragma once

#include "server/World.h"

namespace server::gifts {

// How many things wait under each tab of the gift bag and of the tasks. Puts the sums on the home screen's
// buttons as well, so that both always agree.
Value countBadges(World& world, Player& player);

} // namespace server::gifts
