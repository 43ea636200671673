/*
 * Finds a fragment by its equipment's id too, by changing the first digit: "60012" is looked up as
 * "70012".
 */
#include "client/configs/EquipFragConfigManager.h"

#include "engine/base/Run.h"

namespace client {

EquipFragConfigManager& EquipFragConfigManager::instance() {
    return engine::service<EquipFragConfigManager>();
}

Ref<EquipFragConfigInfo> EquipFragConfigManager::getFragInfo(std::string id) const {
    if (id.starts_with('6'))
        id[0] = '7';
    return m_fragments.find(id);
}

} // namespace client
