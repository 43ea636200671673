/*
 * Names the two picture atlases that the world map's views draw from.
 */
#pragma once

#include "client/components/Pictures.h"

namespace client::worldMap {

inline constexpr Pictures kMap{"world_map"};
inline constexpr Pictures kWipe{"world_map_wipe"};

} // namespace client::worldMap
