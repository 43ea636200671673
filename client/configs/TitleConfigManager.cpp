/*
 * Reaches the title table's manager through `engine::service`.
 */
#include "client/configs/TitleConfigManager.h"

#include "engine/base/Run.h"

namespace client {

TitleConfigManager& TitleConfigManager::instance() {
    return engine::service<TitleConfigManager>();
}

} // namespace client
