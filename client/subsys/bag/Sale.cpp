/*
 * Sends a sale to the server and brings the local store into line with the reply. sell() picks the
 * store and the request from kCounters by the value of Wares. On success it credits the coins and
 * takes the pieces out locally, or reloads the store if they are not all there. A stale-store code
 * leads to a reload without any credit. Each branch hands on one SaleEnd, after the reload where
 * there is one.
 */
#include "client/subsys/bag/Sale.h"

#include <algorithm>

#include "client/components/Say.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/BagModule.h"
#include "client/net/Codes.h"
#include "client/utils/LanguageHelper.h"

namespace client::bag {

namespace {

struct Counter {
    ItemStore& (*store)();
    void (*send)(const Value& counts, OnReply done);
    std::string_view staleCode;
};

// The lambdas capture nothing, so they convert to plain function pointers and the table can be
// constexpr. The store's instance is looked up at each call.
template <class Store, void (Store::*kSell)(const Value&, OnReply)>
constexpr Counter counter(std::string_view staleCode) {
    return {[]() -> ItemStore& { return Store::instance(); },
            [](const Value& counts, OnReply done) { (Store::instance().*kSell)(counts, std::move(done)); },
            staleCode};
}

// In the order of Wares, whose value is the index.
constexpr Counter kCounters[] = {
    counter<BagModule, &BagModule::SyncSellBag>(Codes::BAG_MD5_DIFF),
    counter<FragInfoManager, &FragInfoManager::sellFrag>(Codes::ERR_FRAG_MD5_DIFF),
    counter<EquipInfoManager, &EquipInfoManager::SellEquip>(Codes::ERR_EQUIP_MD5_DIFF),
    counter<EquipFragInfoManager, &EquipFragInfoManager::sellFrag>(Codes::ERR_EQUIP_FRAG_MD5_DIFF),
};
// Checks the number of entries only; their order has to be kept by hand.
static_assert(std::size(kCounters) == static_cast<int>(Wares::EquipmentFragments) + 1);

// Takes all of `counts` out of the store, or nothing. Pieces of one kind may lie under several keys.
bool takeOut(ItemStore& store, const Value& counts) {
    Value left = counts.copy();
    Value taken = Value::object();
    const Value held = store.GetInfo();
    for (const auto& [key, number] : held.entries()) {
        const std::string_view id = EquipInfoManager::getSourceIdFromId(key);
        // If 5 are wanted and two keys of that id hold 3 and 4, the shares are 3 and 2, and `left`
        // falls from 5 to 2 to 0.
        if (const int share = std::min(left[id].toInt(), number.toInt()); share > 0) {
            taken.set(key, share);
            left.set(id, left[id].toInt() - share);
        }
    }
    // A remainder means that the local store holds less than was sold. Nothing has been removed
    // yet, so it stays as it was.
    for (const auto& [id, number] : left.entries()) {
        if (number.toInt() > 0)
            return false;
    }
    // The removals put off saving, so that the one SaveDB() covers them all.
    for (const auto& [key, number] : taken.entries())
        store.removeItem(key, number.toInt(), ItemStore::Save::Later);
    store.SaveDB();
    return true;
}

void alert(std::string_view words) {
    MessageBoxManager::instance().Alert(LanguageHelper::T("BAG_SELL_INFO_2"), LanguageHelper::T(words));
}

} // namespace

void sell(const Sale& sale, std::function<void(SaleEnd end)> onEnd) {
    const Counter& counter = kCounters[static_cast<int>(sale.wares)];
    // The reply comes later, so the sale is copied into the handler. The counter may be held by
    // reference, as the table is static.
    counter.send(sale.counts, [&counter, sale, onEnd = std::move(onEnd)](const Value& reply) {
        // The inner lambda copies onEnd, since a reload may call it after this handler has
        // returned.
        const auto endAs = [&onEnd](SaleEnd end) { return [onEnd, end] { onEnd(end); }; };
        if (isDone(reply)) {
            say::tip("BAG_SELL_INFO_1");
            // Credited before the store is touched: the sale is done even if the local store
            // cannot follow.
            UserInfoManager::s_user()->count(&UserInfo::gamePoint, static_cast<double>(sale.coins));
            if (takeOut(counter.store(), sale.counts))
                endAs(SaleEnd::Sold)();
            else
                counter.store().FreshLocalData(endAs(SaleEnd::Sold));
        } else if (reply["r"] == counter.staleCode) {
            counter.store().FreshLocalData(endAs(SaleEnd::Reloaded));
            alert("BAG_SELL_INFO_3");
        } else {
            if (isMissing(reply)) // It may have been sold all the same.
                say::alert("ERR_-1");
            else
                alert("BAG_SELL_INFO_4");
            onEnd(SaleEnd::Refused);
        }
    });
}

} // namespace client::bag
