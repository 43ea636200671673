#pragma once

#include "client/configs/datas/BattleConfigInfo.h"
#include "client/configs/datas/VipConfigInfo.h"

// What both charts ask before a player sets out. Where the answer is no, he has been told why.
namespace client::chart {

Ref<VipConfigInfo> vipRow(); // The player's; never null.

[[nodiscard]] bool checkRoomInBag();
[[nodiscard]] bool checkLevel(const CampaignBattle& battle, const std::string& title);

} // namespace client::chart
