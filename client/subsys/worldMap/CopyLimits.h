#pragma once

#include <functional>
#include <string>

#include "client/configs/datas/BattleConfigInfo.h"

// What limits runs and sweeps alike.
namespace client::worldMap {

// Whether there is a place beside the other copies' runs and all sweeps; if not, the player has been told.
[[nodiscard]] bool checkFreePlace(const std::string& copyId);
// The same with all else that a run needs, new or open: room in the bag, and energy.
[[nodiscard]] bool checkReadyToSetOut(const BattleConfigInfo& copy);
// Goes on at once when the copy has fights left today; else once the player has bought them anew.
void withFightLeft(const std::string& copyId, std::function<void()> goOn);

} // namespace client::worldMap
