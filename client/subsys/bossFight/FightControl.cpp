/*
 * Drives a chain of fights as a loop of server calls and callbacks. requestFight() leads to
 * play(), the end of the replay to onReplayed(), and the player's choice through send() to
 * onSelected(), which either asks for the next fight or calls endChain(). m_isUnderWay is up from
 * the first battle until endChain(), so each way out of a running chain must go through there.
 * m_data is a private copy, and its fight count is handed back through fightCount().
 */
#include "client/subsys/bossFight/FightControl.h"

#include <algorithm>
#include <utility>

#include "client/components/Crediting.h"
#include "client/components/Motion.h"
#include "client/components/Say.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageService.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/BossFightModule.h"
#include "client/net/Codes.h"
#include "client/subsys/fight/BattleRoad.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/UserInfo.h"

namespace client::bossFight {

namespace {

constexpr double kTrustHintDelay = 1;
constexpr const char* kChapter = "10001";

} // namespace

void FightControl::updateData(const MainData& data) {
    if (m_isUnderWay)
        return;
    m_data = data;
    requestFight();
}

// Takes the choice from the dialogue, from the trust setting or from offerOtherCurrency(), so the
// checks on revivals and money stand here and cover all three.
void FightControl::onReviveSelect(int choice) {
    if (choice == kSettle)
        return send(kSettle);
    // A trusted choice can arrive with no revivals left, as onReplayed() looks at the count itself
    // only when trust is off.
    if (m_fight.reviveCount < 1) {
        say::tip("BOSSFIGHT_INFO_5");
        return send(kSettle);
    }
    const UserInfo& user = *UserInfoManager::s_user();
    // Having exactly the price is enough: 50 against a price of 50 goes on, 49 leads to the offer.
    if (choice == kDiamonds ? user.paygold() < m_data->reviveGoldPoint
                            : user.gamePoint < m_data->reviveGamePoint)
        return offerOtherCurrency(choice);
    send(choice);
}

void FightControl::requestFight() {
    // A refusal before the first battle only shows its message, as there is no chain to close.
    // Later it must end the chain, or m_isUnderWay would stay up and block the next start.
    BossFightModule::instance().FightBoss(whileAlive([this](const Value& reply) {
        if (succeeded(reply, {{Codes::ERR_BOSS_DEADED, Tell::Alert, "BOSSFIGHT_BOSS_DEAD"},
                              {Codes::ERR_INVITE_NUMBER_IS_MAX, Tell::Alert, "ERROR_CODE_NOT_TIMES"},
                              {Codes::ERR_ITEM_IS_FULL, Tell::BagFull},
                              {Codes::ERR_NOT_IN_MATCH_TIME, Tell::Tip, "ERROR_CODE_NOT_IN_MATCH_TIME"}}))
            play(reply);
        else if (m_isUnderWay)
            endChain({});
    }));
}

void FightControl::play(const Value& reply) {
    m_fight = FightData(reply);
    // Only the fight that opens a chain costs an attempt and energy; those after a revival do not.
    // The count goes down before the callback, which reads it through fightCount().
    if (reply["isFirst"].isTrue()) {
        --m_data->fightCount;
        UserInfoManager::s_user()->count(&UserInfo::energy, -m_data->energyCount);
        tell(onFirstGetFightData);
    }
    fight::Battle battle{.recordId = m_fight.recid,
                         .options = {.isNew = !m_hasField, .showSpeedUp = true},
                         .onRecord = whileAlive([this](const Value&) { m_hasField = true; }),
                         .onStart = whileAlive([this] { showTrust(); }),
                         .onReplayed = whileAlive([this] { onReplayed(); })};
    // exchange() returns the old flag, so only the first battle of a chain gets an entrance.
    if (!std::exchange(m_isUnderWay, true))
        battle.entrance = {.enemy = m_data->bossId};
    fight::playBattle(std::move(battle));
}

void FightControl::showTrust() {
    if (!m_trust) {
        m_trust = make<TrustComponent>();
        m_trust->onBtnClick = whileAlive([this] { tell(onTrustBtnClick); });
    }
    // endChain() takes the component off this layer but keeps it, so each replay puts the same one
    // back.
    LayerManager::instance().movieParent->addChild(m_trust);
    later(*this, kTrustHintDelay, [this] { tell(onTrustComCreate); });
}

void FightControl::onReplayed() {
    if (m_fight.isWin) {
        fight::closeScene();
        return send(kSettle);
    }
    // With trust on, the defeat is answered without a dialogue, in the currency set there.
    if (m_trust && m_trust->isTrust())
        return onReviveSelect(m_trust->trustType() == TrustComponent::kDiamonds ? kDiamonds : kCoins);
    if (m_fight.reviveCount < 1)
        return send(kSettle);
    using Texts = LanguageHelper;
    // The buttons stand in the order of Choice, so the index of the one pressed is passed on as it
    // is: 0 settles, 1 pays diamonds, 2 pays coins.
    MessageService::instance().Confirm(
        Texts::T("BOSSFIGHT_INFO_0"),
        Texts::T2("BOSSFIGHT_INFO_1", m_fight.curHurt) + Texts::T2("BOSSFIGHT_INFO_2", m_fight.totalHurts) +
            Texts::T2("BOSSFIGHT_INFO_3", m_fight.reviveCount) +
            Texts::T2("BOSSFIGHT_INFO_4", m_data->reviveGoldPoint, m_data->reviveGamePoint),
        whileAlive([this](int button) { onReviveSelect(button); }),
        {Texts::T("LABEL_NO"), Texts::T("BOSSFIGHT_INFO_GOLD"), Texts::T("BOSSFIGHT_INFO_GAMEPOINT")});
}

void FightControl::offerOtherCurrency(int lacking) {
    const Choice other = lacking == kDiamonds ? kCoins : kDiamonds;
    MessageService::instance().Confirm(
        LanguageHelper::T("TIPS"),
        LanguageHelper::T(other == kCoins ? "BOSSFIGHT_INFO_6" : "BOSSFIGHT_INFO_7"),
        whileAlive([this, other](int button) {
            // Here button 0 accepts, while in the dialogue of onReplayed() it is the refusal.
            if (button != 0)
                return send(kSettle);
            // Trust moves to the new currency as well, or the next defeat would try the one that
            // has just run short.
            if (m_trust && m_trust->isTrust())
                m_trust->setTrust(other == kCoins ? TrustComponent::kCoins : TrustComponent::kDiamonds);
            onReviveSelect(other);
        }));
}

void FightControl::send(int choice) {
    // The call counts from one: kSettle goes out as 1, kDiamonds as 2 and kCoins as 3.
    BossFightModule::instance().Revive(
        choice + 1,
        creditingWhenLate(whileAlive([this, choice](const Value& reply) { onSelected(choice, reply); })));
}

// succeeded() is asked first, so that a failed settlement shows its message too. A refused revival
// falls through and ends the chain.
void FightControl::onSelected(int choice, const Value& reply) {
    if (succeeded(reply, {{Codes::ERR_BOSS_DEADED, Tell::Tip, "BOSSFIGHT_BOSS_DEAD"},
                          {Codes::ERR_INVITE_NUMBER_IS_MAX, Tell::Tip, "BOSSFIGHT_NO_REIVE_TIME"},
                          {Codes::ERR_NOT_IN_MATCH_TIME, Tell::Tip, "ERROR_CODE_NOT_IN_MATCH_TIME"}}) &&
        choice != kSettle) {
        // The server has taken the price, even if our own figure lags behind and is lower.
        UserInfo& user = *UserInfoManager::s_user();
        if (choice == kDiamonds)
            user.needPayGold(std::min(m_data->reviveGoldPoint, user.paygold()));
        else
            user.count(&UserInfo::gamePoint, -m_data->reviveGamePoint);
        return requestFight();
    }
    endChain(reply["reward"]);
}

void FightControl::endChain(const Value& reward) {
    // Lowered before the callbacks, so that whoever hears of the end can start a new chain.
    m_isUnderWay = false;
    if (m_trust)
        m_trust->removeFromParent();
    tell(onCancelRevive, reward);
    // Without a reward there is no result to show, and onFightEnd is not called.
    if (!reward.isObject())
        return fight::endBattle();
    fight::endBattle({.result = fight::PKResultInfo(m_fight.isWin, kChapter, reward),
                      .onDone = whileAlive([this] {
                          if (m_fight.isWin)
                              say::alert("BOSSFIGHT_GET_GIFT");
                          tell(onFightEnd);
                      })});
}

// The component hangs on a shared layer and not under this object, so it has to be disposed of by
// hand.
void FightControl::onDispose() {
    if (m_trust)
        m_trust->dispose();
}

} // namespace client::bossFight
