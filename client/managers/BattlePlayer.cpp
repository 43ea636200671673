#include "client/managers/BattlePlayer.h"

#include "engine/base/Run.h"

namespace client {

BattlePlayer& BattlePlayer::instance() {
    return engine::service<BattlePlayer>();
}

} // namespace client
