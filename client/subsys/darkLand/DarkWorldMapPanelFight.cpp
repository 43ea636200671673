/*
 * Fights a battle as a chain of rounds. startChallenge asks the server for a round, playRound
 * hands its record to the battle player, and onRoundShown either asks for the next round or ends
 * the chain with showResult. p_fightData carries the latest reply from step to step. m_isFighting
 * stays set from the first request until onResultClosed or abortChain clears it, which keeps other
 * fights and sweeps out.
 */
#include <algorithm>

#include "client/components/Say.h"
#include "client/managers/DarkMapInfo.h"
#include "client/managers/DarkProgressManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/module/DarkWorldMapModule.h"
#include "client/net/Codes.h"
#include "client/subsys/darkLand/DarkStarBar.h"
#include "client/subsys/darkLand/DarkWorldMapPanel.h"
#include "client/subsys/fight/AttackMoviePlayManager.h"
#include "client/subsys/fight/BattleRoad.h"
#include "client/subsys/fight/LossAdvice.h"
#include "client/utils/LanguageHelper.h"

namespace client::darkLand {

void DarkWorldMapPanel::startChallenge() {
    m_isFighting = true;
    // For battle "2001" this gives "2001_1" at the start and "2001_2" for the second round. After
    // a finished chain p_fightData is still there, but showResult has set its curRound back to 1.
    const std::string round = m_currentId + "_" + std::to_string(p_fightData ? p_fightData->curRound : 1);
    DarkWorldMapModule::instance().Fight(
        round, [life = lifeCell(), this, id = m_currentId](const Value& reply) {
            // The panel's life is checked by hand instead of with whileAlive, because a win and
            // its reward must be credited even if the panel has gone. `this` may be used only if
            // screen is set; id is a copy for the same reason.
            const Ref<Living> screen = life->living();
            if (!isDone(reply)) {
                if (screen)
                    abortChain();
                return say::alert(LanguageHelper::GetError(reply["r"], reply["msgparma"]));
            }
            const DarkFightData data(reply);
            // The win is recorded before the round is played, so that showNewProgress finds it
            // when the result is shown.
            if (data.endsChain() && data.iswin == 1)
                DarkProgressManager::instance().recordWin(id, data.dieNum);
            // The reward takes one path only: with a living panel it travels in the battle's
            // ending, otherwise it is credited directly.
            if (screen)
                playRound(data);
            else if (data.endsChain())
                GoodsHelper::getGoods(data.reward);
        });
}

void DarkWorldMapPanel::playFight(const Value& record, const BattlePlayer::PlayOptions& options) {
    fight::AttackMoviePlayManager::instance().Play(record, options);
}

void DarkWorldMapPanel::playerEnter(const std::string& leader, const std::string& enemy) {
    fight::AttackMoviePlayManager::instance().PlayEnterEffect(leader, enemy);
}

void DarkWorldMapPanel::playRound(const DarkFightData& round) {
    p_fightData = round;
    // Must be cleared before playBattle. A true left over from the round before would make a
    // missing record look as if it had come.
    m_hasRecord = false;
    const bool isFirst = round.curRound <= 1;
    fight::Battle battle{
        .recordId = round.record,
        .options = {.isNew = isFirst, .isShowWinLoseAni = round.endsChain(), .showSpeedUp = true},
        .round = round.curRound,
        .rounds = round.totalRound};
    // The leader and the enemy make their entrance once per chain, not before each round.
    if (isFirst) {
        battle.entrance =
            fight::Entrance{.play = whileAlive([this](const std::string& leader, const std::string& enemy) {
                                playerEnter(leader, enemy);
                            })};
    }
    // The select panel stays up until the record is there, so the player isn't left with a bare
    // chart during the wait.
    battle.onRecord = whileAlive([this](const Value&) {
        m_hasRecord = true;
        hideSelectPanel();
        onStartFight();
    });
    battle.play = whileAlive([this](const Value& record, const BattlePlayer::PlayOptions& options) {
        playFight(record, options);
    });
    battle.onReplayed = whileAlive([this] { onRoundShown(); });
    if (round.endsChain()) // Credited even if the screen changes before the result.
        battle.ending.result = fight::PKResultInfo(round.reward);
    fight::playBattle(std::move(battle));
}

// In a chain of 3 rounds, the end of round 1 raises curRound to 2 and asks for that round. A round
// that came without a record breaks the chain, unless it was the last.
void DarkWorldMapPanel::onRoundShown() {
    if (p_fightData->endsChain())
        return showResult(); // Even without its record, as the reward is earned.
    if (!m_hasRecord)
        return abortChain();
    ++p_fightData->curRound;
    startChallenge();
}

void DarkWorldMapPanel::showResult() {
    // Set back so that the next challenge starts at round 1, as p_fightData itself is kept for
    // onResultClosed.
    p_fightData->curRound = 1;
    const bool isWon = p_fightData->iswin == 1;
    hideSelectPanel();
    if (isWon)
        showNewProgress();
    // Each death costs a star, down to none: if kMostStars were 3, 1 death would leave 2 stars and
    // 5 deaths 0, not -2. A defeat gives none.
    fight::endBattle({.result = fight::PKResultInfo(p_fightData->reward),
                      .stars = isWon ? std::max(DarkStarBar::kMostStars - p_fightData->dieNum, 0) : 0,
                      .onDone = whileAlive([this] { onResultClosed(); })});
}

void DarkWorldMapPanel::onResultClosed() {
    // Comes first because showSelectPanel does nothing while this is set.
    m_isFighting = false;
    if (p_fightData->reward.has("equip"))
        checkEquip();
    onFinishFight();
    // A player who was sent here for something that the battle drops will want to fight it again.
    const Ref<DarkBattleConfigInfo> battle = DarkMapInfo::instance().getOneBattles(m_currentId);
    if (!m_scrollToId.empty() && battle && battle->battleType == 1)
        showSelectPanel(battle->id);
    if (p_fightData->iswin != 1)
        fight::adviseAfterLoss();
}

// Dropping p_fightData makes the next challenge begin at round 1 instead of the round that failed.
void DarkWorldMapPanel::abortChain() {
    m_isFighting = false;
    p_fightData.reset();
    fight::endBattle();
}

} // namespace client::darkLand
