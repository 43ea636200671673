/*
 * Provides the shared map object, and looks dark battles up by id in the configuration.
 */
#include "client/managers/DarkMapInfo.h"

#include "client/configs/DarkCopyConfigManager.h"
#include "engine/base/Run.h"

namespace client {

DarkMapInfo& DarkMapInfo::instance() {
    return engine::service<DarkMapInfo>();
}

Ref<DarkBattleConfigInfo> DarkMapInfo::getOneBattles(std::string_view id) const {
    return DarkCopyConfigManager::instance().getBattleInfoByID(id);
}

} // namespace client
