#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"
#include "client/managers/sound/SoundHandle.h"
#include "client/subsys/fingerGuess/FingerGuessData.h"
#include "client/subsys/fingerGuess/GameState.h"
#include "client/subsys/fingerGuess/StartState.h"
#include "engine/display/Container.h"

namespace client::fingerGuess {

// One game over the whole screen, with its music: count-down, turns, claim and result.
class GamePanel final : public engine::Container {
public:
    void initData(const FightData& game);

    std::function<void()> deductEnery; // The reward has been claimed.

private:
    void onClaimed(const Value& reply, const std::string& answers);
    void stopSound();
    void onDispose() override { stopSound(); }

    Ref<GameState> m_game;
    Ref<StartState> m_start;
    Ref<SoundHandle> m_sound;
};

} // namespace client::fingerGuess
