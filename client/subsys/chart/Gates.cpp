/*
 * Finds the settings for the player's VIP level and checks bag room and level before a battle. A
 * failed check shows its own message, so the caller only has to stop.
 */
#include "client/subsys/chart/Gates.h"

#include "client/configs/VipConfigManager.h"
#include "client/managers/MessageService.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/bag/Capacity.h"
#include "client/utils/LanguageHelper.h"

namespace client::chart {

Ref<VipConfigInfo> vipRow() {
    const Ref<VipConfigInfo> row =
        VipConfigManager::instance().getVipConfigByKey(std::to_string(UserInfoManager::s_user()->vipLv));
    return row ? row : make<VipConfigInfo>();
}

bool checkRoomInBag() {
    // With 40 places, 39 taken passes and 40 fails. A capacity of zero or less counts as no limit.
    if (const int capacity = bag::capacity(); capacity <= 0 || bag::placesTaken() < capacity)
        return true;
    MessageService::instance().AlertBagFullMsg();
    return false;
}

bool checkLevel(const CampaignBattle& battle, const std::string& title) {
    if (battle.needlv <= UserInfoManager::s_user()->level())
        return true;
    MessageService::instance().Alert(title, LanguageHelper::T2("WORLDMAP_NOT_ENOUGH_LV", battle.needlv));
    return false;
}

} // namespace client::chart
