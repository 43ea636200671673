/*
 * Works out how many places the bag has and how many are taken, asking the managers afresh on each
 * call.
 */
#include "client/subsys/bag/Capacity.h"

#include "client/configs/VipConfigManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/BagModule.h"

namespace client::bag {

int capacity() {
    const Ref<VipConfigInfo> vip =
        VipConfigManager::instance().getVipConfigByKey(std::to_string(UserInfoManager::s_user()->vipLevel()));
    return vip ? vip->bag : UserInfoManager::s_user()->maxNumCard;
}

int placesTaken() {
    const Value bag = BagModule::instance().GetItems();
    int places = 0;
    // Adds up the stack sizes, not the stacks: {a: 3, b: 1} takes 4 places.
    for (const Value::Entry& stack : bag.entries())
        places += stack.value.toInt();
    return places;
}

std::string ofCapacity(std::size_t entries) {
    return std::to_string(entries) + "/" + std::to_string(capacity());
}

} // namespace client::bag
