#pragma once

#include <string_view>

#include "client/module/Command.h"
#include "client/module/PaymentChannel.h"

namespace client {

// The store, the VIP rewards, and diamonds for money.
class ShopModule {
public:
    static ShopModule& instance() { return engine::service<ShopModule>(); }

    // The platform adapter. `PlatformManager` sets it.
    PaymentChannel* channel = nullptr;

    // Pages count from 1.
    void GetStorePageData(int page, int pageSize, OnReply done) {
        sendCommand("SS_GINFO", {page, pageSize}, std::move(done));
    }
    void GetGiftBagInfo(std::string_view giftBagId, OnReply done) {
        sendCommand("SS_DETAIL", {giftBagId}, std::move(done));
    }
    // "shop" has the goods.
    void BuyStore(std::string_view goodsId, int count, OnReply done,
                  std::string_view currency = "goldpoint") {
        sendCommand("SS_BUYITEM", {goodsId, count, currency}, std::move(done));
    }
    void UpgradeVipLv(OnReply done) { sendCommand("U_VIP", std::move(done)); }
    void GetVipReward(OnReply done) { sendCommand("GS_GET_VIP", std::move(done)); }
    void BuyMonth(std::string_view kind, OnReply done) { sendCommand("SS_MONTH", {kind}, std::move(done)); }
    void GetMonthCardState(OnReply done) { sendCommand("SS_CAN_BUY_MONTH", std::move(done)); }

    // These two send nothing and call back before they return: "v" is all that the player ever paid for,
    // "list" what can be bought.
    void GetRechangedGoldPoint(const OnReply& done);
    void GetGoodsList(int page, int pageSize, const OnReply& done);

    // Pays, then has the server deliver. When nothing was paid, `done` is never called.
    void BuyGoods(std::string_view goodsId, double price, OnReply done);
    void BuyMonthCard(OnReply done);
    void BuyGoldPointMonthCard(OnReply done);
};

} // namespace client
