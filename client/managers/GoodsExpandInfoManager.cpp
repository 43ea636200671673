/*
 * Holds the player's counts of miscellaneous goods as an `ItemStore` and translates their keys
 * into picture ids and display names. The constructor only tells the base class which file,
 * command and messages to use; the lookups are static and read a fixed table, so they work without
 * any synchronised data.
 */
#include "client/managers/GoodsExpandInfoManager.h"

#include "client/net/Codes.h"
#include "client/utils/FilePathEnum.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/GoodsTypeEnum.h"
#include "engine/base/Run.h"

namespace client {

namespace {

struct Goods {
    std::string_view key;
    std::string_view id;
    std::string_view name; // Language key.
};
// The name is a key for `LanguageHelper`, not the shown text, and may differ from the goods' own
// key. A new kind of goods needs a row here to have a picture.
constexpr Goods kGoods[] = {
    {GoodsTypeEnum::GOLD, "50000026", "GOLDSOUL"},
    {GoodsTypeEnum::SILVER, "50000027", "PURPLESOUL"},
    {GoodsTypeEnum::TRAIN, "50000021", "TRAIN"},
    {GoodsTypeEnum::HEALING, "50000067", "HEAL"},
    {GoodsTypeEnum::DICE, "50000066", "DICE"},
    {GoodsTypeEnum::FIRST_RECHARGE_POINT, "50000006", "FIRST_RECHARGE_POINT"},
    {GoodsTypeEnum::WIPE_TICKET, "50000080", "DARK_WIPE_TICKET"},
};

const Goods* findGoods(std::string_view key) {
    for (const Goods& goods : kGoods) {
        if (goods.key == key)
            return &goods;
    }
    return nullptr;
}

} // namespace

GoodsExpandInfoManager& GoodsExpandInfoManager::instance() {
    return engine::service<GoodsExpandInfoManager>();
}

GoodsExpandInfoManager::GoodsExpandInfoManager()
    : ItemStore({.file = FilePathEnum::OTHER_GOODS_INFO,
                 .command = "B_GETOTHER",
                 .replaceCode = Codes::ERR_OTHER_MD5_DIFF,
                 .absent = "没有找到相关物品",
                 .tooFew = "物品个数不足",
                 .upToDate = "物品数据同步，可以使用本地数据"}) {}

// An unknown key gives an empty id, which callers can take as "no picture".
std::string_view GoodsExpandInfoManager::GetGoodsId(std::string_view key) {
    const Goods* goods = findGoods(key);
    return goods ? goods->id : "";
}

// An unknown key is itself used as the language key, so goods without a row can still have a
// translated name.
std::string GoodsExpandInfoManager::GetGoodsName(std::string_view key) {
    const Goods* goods = findGoods(key);
    return LanguageHelper::T(goods ? goods->name : key);
}

} // namespace client
