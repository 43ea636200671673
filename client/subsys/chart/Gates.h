#pragma once

#include "client/configs/datas/BattleConfigInfo.h"
#include "client/configs/datas/VipConfigInfo.h"

// Checks before a player sets out from either chart. When one fails, the player has been told why.
namespace client::chart {

Ref<VipConfigInfo> vipRow(); // Of the player's VIP level; never null.

[[nodiscard]] bool checkRoomInBag();
[[nodiscard]] bool checkLevel(const CampaignBattle& battle, const std::string& title);

} // namespace client::chart
