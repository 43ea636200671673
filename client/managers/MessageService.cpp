/*
 * Hands out the message service that the current run holds.
 */
#include "client/managers/MessageService.h"

#include "engine/base/Run.h"

namespace client {

MessageService& MessageService::instance() {
    return engine::service<MessageService>();
}

} // namespace client
