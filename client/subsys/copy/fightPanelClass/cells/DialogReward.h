#pragma once

#include "client/subsys/copy/fightPanelClass/DialogControl.h"

namespace client::copy {

enum class GoOn { AtOnce, WhenItemsLanded };

// The reward handler of a cell's dialog: earns what the entry reply holds for it, lists it in the goods
// pop-up, and lets its event items fly to the tool bar when that is closed.
DialogControl::OnReward dialogRewardOf(BattleMap& map, GoOn when);

} // namespace client::copy
