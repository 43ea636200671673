/*
 * Creates the real player on first use unless the run already has one, so a test must put its
 * recorder in first.
 */
#include "client/managers/BattlePlayer.h"

#include "client/subsys/fight/AttackMoviePlayManager.h"
#include "engine/base/Run.h"

namespace client {

BattlePlayer& BattlePlayer::instance() {
    engine::Run& run = engine::Run::current();
    if (!run.has<BattlePlayer>())
        run.create<BattlePlayer, fight::AttackMoviePlayManager>();
    return engine::service<BattlePlayer>();
}

} // namespace client
