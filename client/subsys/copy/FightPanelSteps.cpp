/*
 * Plays out what the server answers to the captain's steps: quick fights, duels, used dice,
 * progress and the end of the copy. `onActionSubmitHandle` starts these, and the longer ones go on
 * in callbacks. A fight or duel takes a hold on the roll before the wait for the answer is lifted,
 * so the player can't roll in between. The team's health is kept in `m_members` until `updateTeam`
 * puts it on the bars, after a quick fight's animation.
 */
#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Crediting.h"
#include "client/components/PlayOnce.h"
#include "client/components/Say.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/NotificationEvent.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/FriendModule.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/fightPanelClass/ActionManager.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "client/subsys/copy/ui/popup/FightTipPanel.h"
#include "client/subsys/copy/ui/popup/PopupHelper.h"
#include "client/subsys/copy/utils/TileInfo.h"
#include "client/subsys/fight/BattleRoad.h"
#include "client/subsys/fight/LossAdvice.h"
#include "client/subsys/playerPanel/Players.h"

namespace client::copy {

namespace {

constexpr std::string_view kQuickFightFolder = "texture/animations/battle";
constexpr std::string_view kQuickFightSound = "texture/common/music/noramlFight.mp3";
constexpr engine::Point kQuickFightOffset{0, -170};
constexpr std::string_view kEndingFolder = "texture/ui_animations/tongguan";
constexpr engine::Point kEndingPos{320, 450};
constexpr double kSecondsAfterEnding = 1;

void follow(const std::string& playerId) {
    FriendModule::instance().Attention(playerId, playerPanel::tellFollowing);
}

} // namespace

void FightPanel::onActionSubmitHandle(const Value& reply) {
    const Value& outcome = reply["d"];
    // Only stored, since showing the health now would give away how the fight ends. An answer
    // without members keeps the earlier figures.
    if (outcome["members"].isList())
        m_members = outcome["members"];
    // A quick fight goes first: if an answer held both, the duel would not be offered.
    if (outcome["fight"].isTrue())
        playQuickFight(outcome["reward"]);
    else if (outcome["pvp"].isObject())
        offerDuel(outcome["pvp"]);
    // Any value settles the payment, but only 0 means that the die came out of the player's stock.
    // A count of 3 becomes 2, and 0 stays 0.
    if (outcome.has("isBuyDice"))
        m_isDieUnsettled = false;
    if (outcome["isBuyDice"] == 0) {
        m_propData.dice = std::max(0, m_propData.dice - 1);
        p_uiLayer->toolBar->setDiceCount(m_propData.dice);
    }
    if (outcome["progress"].isList())
        CopyProgressManager::instance().updateProgress(outcome["progress"]);
    if (outcome["end"].isTrue())
        playEnding();
    if (outcome["item"].isObject())
        p_mapPanel->buffControl().resetBuff(outcome["item"]);

    // While another batch waits for its answer, a fight may still come, so the roll stays locked
    // and the last answer does the rest.
    if (ActionManager::instance().unansweredBatches() > 0)
        return;
    // `playEnding` above has set `m_isEnding` if this answer ends the copy, and then touch must
    // stay off. Without an ending, the player gets the screen back to leave by himself.
    if (p_mapPanel->isEnd() && !m_isEnding)
        ResetParmas();
    p_mapPanel->onStandAnswered();
}

void FightPanel::playQuickFight(const Value& reward) {
    const bool hasWon = reward["iswin"] == 1;
    p_uiLayer->teamBar->playWardSound(false);
    p_mapPanel->buffControl().reduceFightBuff();
    m_propControl.addFrom(reward);
    // `holdRoll` is called here, while the callback is being made, so the lock is on before the
    // animation starts. The callback only releases it.
    auto onComplete = whileRunning([this, hasWon, release = p_mapPanel->holdRoll()] {
        release();
        if (!hasWon)
            loseTip();
        updateTeam();
    });
    playOnce(p_mapPanel->floatLayer2(),
             {.folder = kQuickFightFolder,
              .symbol = hasWon ? "battle_win" : "battle_lose",
              .at = p_role->position() + kQuickFightOffset,
              .onDone = onComplete,
              .onStart = [](AnimationSprite&) { SoundManager::instance().play(kQuickFightSound); }});
}

void FightPanel::offerDuel(const Value& opponent) {
    FightTipPanel& offer = m_popupHelper->fightTip();
    offer.updateData(opponent, {"LABEL_FIGHT", "LABEL_NO"},
                     [this, opponent, releaseRoll = p_mapPanel->holdRoll()](int button) {
                         if (button == 0)
                             fightDuel(opponent, releaseRoll);
                         else
                             releaseRoll();
                     });
    offer.addToStage();
    // An automatic click counts as button 1, the refusal, so a duel is fought only when the player
    // himself agrees.
    offer.takeAutoClickAs(1);
}

void FightPanel::fightDuel(const Value& opponent, std::function<void()> releaseRoll) {
    // Hold pushed figures back from now on, until the result is closed, the duel is refused, or the player
    // leaves.
    UserInfoManager::instance().CacheUserChange();
    const auto release = [] { UserInfoManager::instance().FlushCache(); };
    // The clean-up is registered while this callback is made, so before the request goes out. If
    // the player leaves while the reply is open, the held figures are still let through.
    auto onReply = [this, opponent, releaseRoll, release,
                    cleanUp = async().addFunction(release)](const Value& reply) {
        async().removeFunction(cleanUp);
        // No record will be played, so nothing later would release the roll or the figures.
        if (!succeeded(reply)) {
            releaseRoll();
            return release();
        }
        setBgSound(false);
        p_uiLayer->teamBar->playWardSound(false);
        // The result needs `iswin` inside the reward, but the reply holds it beside it. A copy is
        // changed because the reply is read-only, and an empty object stands in when the duel
        // brings no reward.
        Value reward = reply["reward"].isObject() ? reply["reward"].copy() : Value::object();
        reward.set("iswin", reply["iswin"]);
        getPlayerRechord({.recordId = reply["recordid"].toText(),
                          .entrance = fight::Entrance{.enemy = opponent["othermaster"].toText(),
                                                      .animation = fight::kStartPvp},
                          .ending = {.result = fight::PKResultInfo(reward),
                                     .onDone = whileRunning([this, opponent, reward, releaseRoll] {
                                         releaseRoll();
                                         m_propControl.addFrom(reward);
                                         onFightMovieComplete(opponent);
                                     })}});
    };
    BattleModule::instance().FightPVP(p_cid, p_role->standTile().point.tile(), opponent["uid"].toText(),
                                      creditingWhenLate(whileRunning(onReply), isDone));
}

void FightPanel::getPlayerRechord(fight::Battle battle) {
    fight::playBattle(std::move(battle));
}

void FightPanel::onFightMovieComplete(const Value& opponent) {
    setBgSound(true);
    // The popup of the offer is used again, now to ask whether to follow the opponent. The roll
    // has been released already, so this question holds nothing back.
    FightTipPanel& offer = m_popupHelper->fightTip();
    offer.updateData(opponent, {"LABEL_FRIEND", "LABEL_NO"}, [id = opponent["uid"].toText()](int button) {
        if (button == 0)
            follow(id);
    });
    offer.addToStage();
}

void FightPanel::updateTeam() {
    const std::vector<teamBarItem::HpItem*> bars = p_uiLayer->teamBar->hpItems();
    auto bar = bars.begin();
    // Apply the server's figures once only: traps and healing change the bars after that.
    const Value members = std::exchange(m_members, {});
    for (const Value& health : members.items()) {
        // Entries that are not lists use up no bar: [80, 100], null, [0, 90] fill the first two
        // bars. Entries beyond the last bar are dropped.
        if (health.isList() && bar != bars.end())
            (*bar++)->setHp(health[0].toReal(), health[1].toReal());
    }
    // The tip is for a player who must heal by hand, so it is left out when automatic play uses
    // medicine.
    if (!m_autoPlay.usesMedicine())
        p_uiLayer->teamBar->showTip();
}

void FightPanel::loseTip() {
    setSelftMotionDice(false);
    fight::adviseAfterLoss();
    onLoseTipsPanelShow();
    // Set after the hook, so `onLoseTipsPanelShow` can still tell the first loss from a later one.
    p_onFightLose = true;
}

void FightPanel::playEnding() {
    // The ending plays once, however many answers report it. The flag is never reset here, so
    // later answers don't switch touch on again.
    if (std::exchange(m_isEnding, true))
        return;
    setTouchable(false);
    setBgSound(false);
    p_uiLayer->teamBar->playWardSound(false);
    auto onComplete = whileRunning([this] {
        // The change of screen waits a second after the animation, so the notice below goes out
        // while this screen is still there.
        delayInRun(kSecondsAfterEnding, [this] { endToChangePanel(); });
        NotificationManager::instance().sendNotice(NotificationEvent::COPY_COMPLETE, p_cid);
    });
    playOnce(*this, {.folder = kEndingFolder,
                     .at = kEndingPos,
                     .onDone = onComplete,
                     .onStart = [](AnimationSprite&) { playSound("pass"); }});
}

void FightPanel::endToChangePanel() {
    Game::instance().ChangeMenu(MenuBtnEnum::WORLD_MAP);
}

} // namespace client::copy
