/*
 * Keeps the shop's goods sorted by id as a number, so that "9" comes before "10", which text order
 * would reverse.
 */
#include "client/configs/GiftConfigManager.h"

#include <algorithm>

#include "engine/base/Run.h"

namespace client {

GiftConfigManager& GiftConfigManager::instance() {
    return engine::service<GiftConfigManager>();
}

void GiftConfigManager::initConfig(const Value& table) {
    RecordTable<IntegralShopConfigInfo> goods(table["SHOP"]);
    m_goods.assign(goods.begin(), goods.end());
    std::ranges::stable_sort(m_goods, {}, [](const auto& item) { return Value(item->id).toInt(); });
}

} // namespace client
