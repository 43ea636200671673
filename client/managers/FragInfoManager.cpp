/*
 * Keeps the player's fragments as an `ItemStore` and trades full sets of them for cards. Selling
 * only sends the request, while taking sets changes this store in memory and adds to the caller's
 * card map; saving the store and crediting the cards are left to the caller.
 */
#include "client/managers/FragInfoManager.h"

#include "client/configs/FragConfigManager.h"
#include "client/net/Codes.h"
#include "client/utils/FilePathEnum.h"
#include "engine/base/Run.h"

namespace client {

FragInfoManager& FragInfoManager::instance() {
    return engine::service<FragInfoManager>();
}

FragInfoManager::FragInfoManager()
    : ItemStore({.file = FilePathEnum::FRAG_INFO,
                 .command = "B_FRAG",
                 .replaceCode = Codes::ERR_FRAG_MD5_DIFF,
                 .absent = "没有找到相关碎片",
                 .tooFew = "碎片个数不足",
                 .upToDate = "碎片数据同步，可以使用本地数据"}) {}

void FragInfoManager::sellFrag(const Value& sale, OnReply done) {
    sendCommand("B_FRAGSELL", {digest(), sale}, std::move(done));
}

void FragInfoManager::takeFullSets(std::string_view id, Value& cards) {
    Ref<FragConfigInfo> row = FragConfigManager::instance().getFragInfo(std::string(id));
    if (!row || row->needNums <= 0 || row->cardId.empty())
        return;
    // Whole division leaves the remainder as fragments: with 25 held and 10 needed, 2 sets are
    // made, 20 fragments go and 5 stay.
    int sets = getItem(id) / row->needNums;
    if (sets <= 0)
        return;
    removeItem(id, sets * row->needNums, Save::Later);
    cards.set(row->cardId, cards[row->cardId].toInt() + sets);
}

} // namespace client
