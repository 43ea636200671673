/*
 * Leads a game through its three states: the start screen, the play and the reward. The game's end
 * sends the answers to the server, and only an accepted claim opens the reward and reports the
 * cost through deductEnery.
 */
#include "client/subsys/fingerGuess/GamePanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Crediting.h"
#include "client/components/Say.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/FingerGuessModule.h"
#include "client/net/Codes.h"
#include "client/subsys/fingerGuess/RewardState.h"
#include "client/utils/Hooks.h"
#include "engine/display/Image.h"

namespace client::fingerGuess {

void GamePanel::initData(const FightData& game) {
    add<engine::Image>({}, kPictures["bg"]);
    m_game = add<GameState>({});
    // Present but hidden until the start screen is done; its initData() also waits for that
    // moment.
    m_game->setVisible(false);
    m_game->onComplete = whileAlive([this](const std::string& answers) {
        // No more input while the claim is under way.
        m_game->setTouchable(false);
        FingerGuessModule::instance().GetAward(
            answers, crediting("reward", whileAlive([this, answers](const Value& reply) {
                                   onClaimed(reply, answers);
                               })));
    });
    m_start = add<StartState>({});
    // Captures `game` by value, since the caller's object is gone when the player starts.
    m_start->onStart = whileAlive([this, game] {
        m_start->dispose();
        m_game->setVisible(true);
        m_game->initData(game.time, game.guessId);
    });
    SoundManager::instance().pauseMainSound();
    m_sound = SoundManager::instance().streamMusic("texture/finger_guess/music/playing.mp3");
}

void GamePanel::onClaimed(const Value& reply, const std::string& answers) {
    if (!isDone(reply)) {
        // After a refused claim, closing the alert reopens the game's menu, and nothing is
        // deducted.
        return say::alert(reply["r"] == Codes::ERR_PLAYER_NOT_IN_MATCH
                              ? "ERROR_CODE_PLAYER_NOT_IN_MATCH"
                              : say::why(reply, "FINGER_GET_GIFT_FAIL"),
                          whileAlive([] { Game::instance().ChangeMenu(MenuBtnEnum::FINGER_GUESS); }));
    }
    m_game->dispose();
    add<RewardState>({}, RewardData(reply, answers));
    // Stopped before m_sound is replaced, or the handle to the playing music would be lost.
    stopSound();
    m_sound = SoundManager::instance().stream("texture/finger_guess/music/end.mp3");
    tell(deductEnery);
}

void GamePanel::stopSound() {
    if (m_sound)
        m_sound->stop();
}

} // namespace client::fingerGuess
