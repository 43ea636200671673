#include "client/native/AneManager.h"

#include "client/native/AndroidAne.h"
#include "engine/base/Run.h"

namespace client {

AneManager& AneManager::instance() {
    return engine::service<AneManager>();
}

AneManager::AneManager() : m_ane(std::make_unique<AndroidAne>()) {}

} // namespace client
