#pragma once

#include <functional>
#include <string>

#include "client/configs/datas/BattleConfigInfo.h"

// What limits runs and sweeps alike.
namespace client::worldMap {

// Whether this copy has a place beside other copies' runs and all sweeps; if not, the player has been told.
[[nodiscard]] bool checkFreePlace(const std::string& copyId);
// Whether a run of this copy waits to go on: it has had its fight and energy, however little of it is done.
bool isUnderWay(const std::string& copyId);
// Checks all that a run needs: a free place, room in the bag and, for a new run, level, energy and no sweep.
[[nodiscard]] bool checkReadyToSetOut(const BattleConfigInfo& copy);
// Goes on at once when the copy has fights left today; else once the player has bought them anew. They are
// only offered when he can use them: `isReady` checks what else he needs, and tells him if that is missing.
void withFightLeft(const BattleConfigInfo& copy, const std::function<bool(int price)>& isReady,
                   std::function<void()> goOn);

} // namespace client::worldMap
