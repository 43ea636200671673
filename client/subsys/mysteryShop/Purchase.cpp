/*
 * Sends a purchase to the server and, when the reply is settled, takes soul prices off the local
 * store.
 */
#include "client/subsys/mysteryShop/Purchase.h"

#include <algorithm>

#include "client/components/Crediting.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/module/MysteryShopModule.h"
#include "client/utils/data/GoodsTypeEnum.h"

namespace client::mysteryShop {

namespace {

// Takes no more than our copy holds. The server has agreed, so the next comparison corrects the copy.
void spendSouls(std::string_view kind, int price) {
    ItemStore& store = GoodsExpandInfoManager::instance();
    store.whenSynchronised([&store, kind, price] {
        // With a price of 30 and 20 in store, 20 are taken; with none in store nothing is removed.
        if (const int spent = std::min(price, store.getItem(kind)); spent > 0)
            store.removeItem(kind, spent);
    });
}

void pay(const ItemData& offer) {
    if (offer.buyType == ItemData::kForSouls) {
        spendSouls(GoodsTypeEnum::GOLD, offer.goldSoul);
        spendSouls(GoodsTypeEnum::SILVER, offer.silverSoul);
    }
}

} // namespace

void purchase(const ItemData& offer, OnReply toView) {
    // The offer is captured by value, because the reply may come when the caller's reference has
    // ended.
    auto settle = [offer](const Value&) { pay(offer); };
    MysteryShopModule::instance().GetBuyData(offer.id,
                                             crediting("result", settling(settle, std::move(toView))));
}

} // namespace client::mysteryShop
