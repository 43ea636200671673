/*
 * Answers what the next purchase costs from the price rows of the VIP table, and keeps the level
 * rows as records. Price rows are keyed by the purchase's ordinal as text.
 */
#include "client/configs/VipConfigManager.h"

#include "engine/base/Run.h"

namespace client {

namespace {

// Keeps a missing price apart from a price of 0.
std::optional<int> priceIn(const Value& row) {
    return row["price"].isNull() ? std::nullopt : std::optional(row["price"].toInt());
}

} // namespace

VipConfigManager& VipConfigManager::instance() {
    return engine::service<VipConfigManager>();
}

void VipConfigManager::initConfig(const Value& table) {
    m_table = table;
    m_levels = RecordTable<VipConfigInfo>(table["VIP_MAIN"]);
}

std::optional<int> VipConfigManager::getEnergyPrice(int ordinal) const {
    return priceIn(m_table["ENERGY_PRICE"][std::to_string(ordinal)]);
}

std::optional<int> VipConfigManager::getPvpPrice(int ordinal) const {
    return priceIn(m_table["PVP_PRICE"][std::to_string(ordinal)]);
}

// Reads the same rows as `getPvpPrice` but another key, and has no separate sign for a missing
// price.
int VipConfigManager::getCopyBuyPrice(int ordinal) const {
    return m_table["PVP_PRICE"][std::to_string(ordinal)]["riskPrice"].toInt();
}

} // namespace client
