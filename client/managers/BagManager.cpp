/*
 * Registers a listener with an empty body, so the bag message has a taker but changes nothing.
 */
#include "client/managers/BagManager.h"

#include "client/net/MessageBroadcaster.h"
#include "engine/base/Run.h"

namespace client {

BagManager& BagManager::instance() {
    return engine::service<BagManager>();
}

void BagManager::init() {
    MessageBroadcaster::addNetMsgListener("B_ChangeItem", [](const NetInfoBase&) {});
}

} // namespace client
