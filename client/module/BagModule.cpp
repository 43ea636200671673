/*
 * Fits the general item store to cards, where the first copy counts as the card and further copies
 * become souls. ItemStore keeps the counts and calls the overrides here to add, to clean up after
 * a removal and to talk to the server. Requests to sell or lock send the digest of the local bag
 * along, and leave the counts untouched.
 */
#include "client/module/BagModule.h"

#include "client/managers/CardInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/Codes.h"
#include "client/utils/FilePathEnum.h"

namespace client {

namespace {

// Asked for with every comparison: the kind of list, the first entry, and how many.
constexpr int kAllKinds = 3;
constexpr int kFirst = 0;
constexpr int kMost = 10000;

// "1023" becomes "2023". The id must not be empty, or substr throws.
std::string soulId(std::string_view cardId) {
    return "2" + std::string(cardId.substr(1));
}

} // namespace

BagModule::BagModule()
    : ItemStore({.file = FilePathEnum::BAG_INFO,
                 .command = "B_GET",
                 .replaceCode = Codes::BAG_MD5_DIFF,
                 .absent = "没有找到相关道具",
                 .tooFew = "道具个数不足",
                 .upToDate = "背包数据同步，可以使用本地数据"}) {}

std::vector<std::string> BagModule::GetRaviks() const {
    std::vector<std::string> cards;
    Value items = GetInfo();
    for (const auto& [id, count] : items.entries()) {
        // The id is repeated as often as it is counted; max keeps a negative count from turning
        // into a huge length.
        if (CardInfoManager::IsRavikById(id))
            cards.insert(cards.end(), std::max(0, count.toInt()), id);
    }
    return cards;
}

void BagModule::delPropsBag(const Value& entries) {
    // Whether a single removal succeeded isn't looked at, and the save follows in any case.
    for (const Value& entry : entries.items())
        DelProps(entry["id"].toText(), entry["num"].toInt(), Save::Later);
    SaveDB();
}

void BagModule::SyncSellBag(const Value& sale, OnReply done) {
    sendCommand("B_MULTISELL", {digest(), sale}, std::move(done));
}

void BagModule::SyncSell(std::string_view id, int count, OnReply done) {
    sendCommand("B_SELL", {digest(), id, count}, std::move(done));
}

void BagModule::SyncLock(std::string_view id, bool isLocked, OnReply done) {
    sendCommand("B_LOCK", {digest(), id, isLocked ? 1 : 0}, std::move(done));
}

void BagModule::add(std::string_view id, int count) {
    if (!CardInfoManager::IsRavikById(id)) {
        ItemStore::add(id, count);
        return;
    }
    // Adding 3 of "1023" when none is held gives one card and 2 of "2023"; when it is held, 3 of
    // "2023". Souls go directly to ItemStore::add and so don't pass through this rule again.
    bool isNew = getItem(id) <= 0;
    // The difference brings the count to exactly 1, even from a negative one: from -1 it adds 2.
    if (isNew)
        ItemStore::add(id, 1 - getItem(id));
    int copies = isNew ? count - 1 : count;
    if (copies > 0)
        ItemStore::add(soulId(id), copies);
}

void BagModule::onRemoved(std::string_view id) {
    // Ids without card info, such as those never looked up as a card, need no cleaning up.
    if (Ref<CardInfo> card = CardInfoManager::GetCardInfo(id))
        CardInfoManager::RemoveCardInfo(*card);
}

void BagModule::requestItems(const std::string& digest, OnReply done) {
    sendCommand("B_GET", {digest, kAllKinds, kFirst, kMost}, std::move(done));
}

void BagModule::onSyncReply(const Value& reply) {
    // A request that failed says nothing about the bag.
    if (UserInfoManager::s_user() && reply["r"] != Codes::FAILED)
        UserInfoManager::s_user()->maxNumCard = reply["m"].toInt();
}

} // namespace client
