/*
 * Sells energy at a price that depends on how often the player has already bought. The two queries
 * read the user's record afresh on each call, and `offerEnergy` uses them to refuse or to ask. The
 * purchase is sent only from the question's callback.
 */
#include "client/subsys/shop/EnergyPurchase.h"

#include "client/components/Say.h"
#include "client/configs/VipConfigManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/UserModule.h"
#include "client/net/Codes.h"
#include "client/utils/LanguageHelper.h"

namespace client::shop {

namespace {

void buy(std::function<void()> onBought) {
    UserModule::instance().BuyEnergy([onBought = std::move(onBought)](const Value& reply) {
        if (!succeeded(reply, {{Codes::ERR_NOT_ENOUGH_GOLDPOINT, Tell::Tip, "ERROR_CODE_NOT_GOLDPOINT"}}))
            return;
        // Called without a test, so callers must pass a real function.
        onBought();
        say::tip("SHOP_BUY_SUCESS");
    });
}

} // namespace

std::optional<int> nextEnergyPrice() {
    // The table is asked for the coming purchase: after two, it looks up the third.
    return VipConfigManager::instance().getEnergyPrice(UserInfoManager::s_user()->energyBuyCount + 1);
}

int energyPurchasesLeft() {
    const UserInfo& user = *UserInfoManager::s_user();
    const auto vip = VipConfigManager::instance().getVipConfigByKey(std::to_string(user.vipLv));
    // With 5 allowed and 2 made, 3 are left. Without a VIP entry or a next price the answer is 0.
    return vip && nextEnergyPrice() ? vip->energyCount - user.energyBuyCount : 0;
}

void offerEnergy(std::function<void()> onBought) {
    const UserInfo& user = *UserInfoManager::s_user();
    const std::optional<int> price = nextEnergyPrice();
    const int left = energyPurchasesLeft();
    // This test has to come before `*price` is read: a count above 0 means that there is a price.
    if (left <= 0)
        return say::tip("STORE_LEAVE_CAN_BUY");
    if (user.paygold() < *price)
        return say::tip("ERROR_CODE_NOT_GOLDPOINT");
    say::ask(
        LanguageHelper::T2("STORE_BUY_ENERGY", Value(user.energy).toInt(), left, *price),
        [onBought = std::move(onBought)] { buy(onBought); }, "LABEL_BUY", "LABEL_NO", "STORE_ENERGY");
}

} // namespace client::shop
