#pragma once

#include <string>

#include "client/configs/VipConfigManager.h"
#include "client/managers/UserInfoManager.h"

namespace client::bag {

// "35/100": so many entries, and the places that the player's VIP level gives.
inline std::string ofCapacity(std::size_t entries) {
    const Ref<VipConfigInfo> vip =
        VipConfigManager::instance().getVipConfigByKey(std::to_string(UserInfoManager::s_user()->vipLevel()));
    return std::to_string(entries) + "/" + std::to_string(vip ? vip->bag : 0);
}

} // namespace client::bag
