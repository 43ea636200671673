/*
 * Fetches the shared dispatcher, so that raisers and listeners meet there.
 */
#include "client/managers/AutoClickManager.h"

#include "engine/base/Run.h"

namespace client {

AutoClickManager& AutoClickManager::instance() {
    return engine::service<AutoClickManager>();
}

} // namespace client
