/*
 * Lets a card, its copy and their fragment share one row: "10023" and "20023" are both read as
 * "90023".
 */
#include "client/configs/FragConfigManager.h"

#include "engine/base/Run.h"

namespace client {

FragConfigManager& FragConfigManager::instance() {
    return engine::service<FragConfigManager>();
}

Ref<FragConfigInfo> FragConfigManager::getFragInfo(std::string id) const {
    if (id.starts_with('1') || id.starts_with('2'))
        id[0] = '9';
    return make<FragConfigInfo>(m_table[id]);
}

} // namespace client
