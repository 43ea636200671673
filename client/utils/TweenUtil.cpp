/*
 * Passes the call on to the game clock of the one App instance.
 */
#include "client/utils/TweenUtil.h"

#include "engine/app/App.h"

namespace client {

void TweenUtil::removeObjectChildren(const engine::DisplayObject& target) {
    engine::App::instance().gameClock().stopTweensBelow(target);
}

} // namespace client
