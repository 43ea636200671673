#include "client/managers/DarkProgressManager.h"

#include "engine/base/Run.h"

namespace client {

DarkProgressManager& DarkProgressManager::instance() {
    return engine::service<DarkProgressManager>();
}

} // namespace client
