#include "client/managers/guide/GuideManager.h"

#include "engine/base/Run.h"

namespace client {

GuideManager& GuideManager::instance() {
    return engine::service<GuideManager>();
}

} // namespace client
