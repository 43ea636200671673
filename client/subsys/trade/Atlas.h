#pragma once

#include "client/components/Pictures.h"

namespace client::trade {

inline constexpr Pictures kTrade{"trade"};
inline constexpr Pictures kWar{"war"}; // Challenges, bounties and cities.

} // namespace client::trade
