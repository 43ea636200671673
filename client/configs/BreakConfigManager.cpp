/*
 * Finds a break's cost by colour, then by break count, both as text keys, and wraps the row in a
 * new object.
 */
#include "client/configs/BreakConfigManager.h"

#include "engine/base/Run.h"

namespace client {

BreakConfigManager& BreakConfigManager::instance() {
    return engine::service<BreakConfigManager>();
}

Ref<BreakConfigInfo> BreakConfigManager::GetConfig(int colour, int breakCount) const {
    return make<BreakConfigInfo>(m_table[std::to_string(colour)][std::to_string(breakCount)]);
}

} // namespace client
