/*
 * Fetches the holder from engine::service, keeping no instance here.
 */
#include "client/StageHolder.h"

#include "engine/base/Run.h"

namespace client {

StageHolder& StageHolder::instance() {
    return engine::service<StageHolder>();
}

} // namespace client
