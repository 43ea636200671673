#include "client/configs/VipConfigManager.h"

#include "engine/base/Run.h"

namespace client {

VipConfigManager& VipConfigManager::instance() {
    return engine::service<VipConfigManager>();
}

void VipConfigManager::initConfig(const Value& table) {
    m_table = table;
    m_levels = RecordTable<VipConfigInfo>(table["VIP_MAIN"]);
}

int VipConfigManager::getEnergyPrice(int ordinal) const {
    return m_table["ENERGY_PRICE"][std::to_string(ordinal)]["price"].toInt();
}

int VipConfigManager::getPvpPrice(int ordinal) const {
    return m_table["PVP_PRICE"][std::to_string(ordinal)]["price"].toInt();
}

int VipConfigManager::getCopyBuyPrice(int ordinal) const {
    return m_table["PVP_PRICE"][std::to_string(ordinal)]["riskPrice"].toInt();
}

} // namespace client
