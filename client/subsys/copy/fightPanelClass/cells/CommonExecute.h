#pragma once

#include "client/subsys/copy/Forward.h"

namespace client::copy::CommonExecute {

// Who causes the effects below: a cell, or the magic modifier.
enum class Cause { Cell, Magic };

// Picks up the buffs of the tile's reward, or the magic's own, one after the other.
void ExecuteBuff(BattleMap& map, const TileInfo& tile, Cause cause);
// Springs a trap: everybody loses a fifth of their health.
void ExecuteBoom(BattleMap& map, const TileInfo& tile, Cause cause);

} // namespace client::copy::CommonExecute
