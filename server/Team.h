#pragma once

#include "server/Basics.h"
#include "server/Player.h"

namespace server {

// The battle team as clients read it: each member's card array in place of its id.
Value teamWithCards(Player& player);
void standAlone(Player& player, std::string_view source); // That card leads a team of one.

} // namespace server
