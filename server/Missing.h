#pragma once

#include <string_view>

#include "server/World.h"

namespace server {

// An account's file can vanish while no server runs, and come back from a copy. Whoever has none leaves his
// guild and his friends for as long, so that he is in nobody's way. Before each login.
void setAsideTheMissing(World& world, std::string_view server);

} // namespace server
