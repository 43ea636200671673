/*
 * Reaches the update service through `engine::service`.
 */
#include "client/configs/UpdateService.h"

#include "engine/base/Run.h"

namespace client {

UpdateService& UpdateService::instance() {
    return engine::service<UpdateService>();
}

} // namespace client
