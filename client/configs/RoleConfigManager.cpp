/*
 * Turns the level table into records and a list of the experience they need. initConfig rebuilds
 * both together, so their order agrees.
 */
#include "client/configs/RoleConfigManager.h"

#include "engine/base/Run.h"

namespace client {

namespace {

constexpr int kHighestLevel = 199;

} // namespace

RoleConfigManager& RoleConfigManager::instance() {
    return engine::service<RoleConfigManager>();
}

void RoleConfigManager::initConfig(const Value& table) {
    m_levels = RecordTable<RoleConfigInfo>(table);
    expArray.clear();
    for (const Ref<RoleConfigInfo>& level : m_levels)
        expArray.push_back(level->needexp);
}

Ref<RoleConfigInfo> RoleConfigManager::getConfigById(std::string_view level) const {
    // Levels outside the table are moved to its ends: "250" finds row "199", and "-3" finds row
    // "0".
    int number = Value(level).toInt();
    if (number > kHighestLevel)
        return m_levels.find(std::to_string(kHighestLevel));
    return m_levels.find(number < 0 ? "0" : level);
}

} // namespace client
