/*
 * Shows the rivals of the arena and carries a challenge from the tap to the result. challenge
 * checks the conditions and asks the server, onChallenged starts the battle, and checkFightResult
 * hands out the outcome and tells the owner that the list is out of date. The owner answers with
 * updateData, or with onRefreshRefused if no new list came. m_isFighting lets one challenge run at
 * a time, and m_beaten carries the row of a victory over to the next update.
 */
#include "client/subsys/skyArena/ChallengePanel.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "client/components/Crediting.h"
#include "client/components/Say.h"
#include "client/configs/VipConfigManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/SkyArenaModule.h"
#include "client/net/Codes.h"
#include "client/subsys/fight/BattleEntrance.h"
#include "client/subsys/fight/BattleRoad.h"
#include "client/subsys/playerPanel/Players.h"
#include "client/subsys/shop/RoadToRecharge.h"
#include "client/subsys/skyArena/ListItem.h"
#include "client/subsys/skyArena/Looks.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/UserInfo.h"

namespace client::skyArena {

namespace {

std::vector<ListItemData> rowsOf(const SkyArenaPanelBaseData& data) {
    std::vector<ListItemData> rows;
    // Inside the top five only better ranks may be challenged: rank 3 may take on 1 and 2 but not
    // 4. Outside it the whole list is open.
    for (const OpponentData& rival : data.opponents)
        rows.push_back({.player = rival, .canChallenge = !data.isInTopFive() || rival.rank < data.rank});
    const UserInfo& user = *UserInfoManager::s_user();
    rows.push_back({.player = {.uid = user.id,
                               .rank = data.rank,
                               .name = user.name,
                               .lv = user.level(),
                               .master = fight::ownCaptain()},
                    .isOwn = true,
                    .canChallenge = false});
    // The player's own row was added last and stays there, unless he is in the top five, where it
    // moves to its rank.
    if (data.isInTopFive())
        std::ranges::stable_sort(rows, {}, [](const ListItemData& row) { return row.player.rank; });
    return rows;
}

} // namespace

ChallengePanel::ChallengePanel()
    : m_victory(add<VictoryAnimation>({})),
      m_list(add<engine::Container>({})),
      m_title(add<ChallengeTitle>({})) {
    m_list->setClip(engine::Rectangle{0, ListItem::yOf(0), 600, 540}); // Rows come down from under the title.
    m_title->onBuy = whileAlive([this] { buyChallenge(); });
    m_title->onClockComplete = whileAlive([this] {
        // The stored cool-down must end with the clock, or challenge would go on refusing.
        m_data->cd = 0;
        m_title->show(*m_data);
    });
}

void ChallengePanel::updateData(const SkyArenaPanelBaseData& data) {
    m_data = data;
    // Undoes the lock that checkFightResult sets after a victory.
    setTouchable(true);
    buildRows();
    m_title->show(data);
    // Taking the row out of m_beaten makes the pull-down play once for a victory. It needs the new
    // rows, so buildRows comes first. In the top five the rows slide in as usual.
    if (const std::optional<int> beaten = std::exchange(m_beaten, std::nullopt);
        beaten && !data.isInTopFive())
        return m_victory->playPullDown(m_rows, *beaten, [this] { tell(onVictoryAniComplete); });
    m_victory->clear();
    for (int i = 0; i < std::ssize(m_rows); ++i)
        slideIn(*m_rows[i], i);
}

// After a victory the panel is locked and waits for a new list. If none comes, the old data are
// shown again, which frees the touch. Without a victory there is nothing to undo.
void ChallengePanel::onRefreshRefused() {
    if (std::exchange(m_beaten, std::nullopt))
        updateData(SkyArenaPanelBaseData(*m_data));
}

void ChallengePanel::buildRows() {
    m_list->disposeChildren();
    m_rows.clear();
    for (const ListItemData& data : rowsOf(*m_data)) {
        const int index = static_cast<int>(m_rows.size());
        auto row = m_list->add<ListItem>({0, ListItem::yOf(index)}, data);
        row->onChallenge = whileAlive([this, index] { challenge(index); });
        // Name and flag are copied, since data lives no longer than the loop and the tap comes
        // later.
        row->onShowPlayerDetail = [name = data.player.name, isOwn = data.isOwn] {
            SoundManager::instance().play(SoundManager::kClickSound);
            if (!isOwn)
                playerPanel::showPlayer(name);
        };
        m_rows.push_back(row);
    }
}

void ChallengePanel::challenge(int row) {
    if (m_isFighting)
        return;
    if (m_data->cd > 0)
        return say::alert("SKY_INFO_1");
    if (m_data->leftchallege <= 0)
        return say::alert("SKY_INFO_0");
    // Set before the request, so that a second tap is dropped while the reply is on its way. A
    // failed reply or the end of the battle clears it.
    m_isFighting = true;
    // Not bound to the panel, unlike show: the reward does not depend on the screen still being
    // open.
    auto credit = [](const Value& reply) { GoodsHelper::getGoods(reply["f"]["reward"]); };
    auto show = whileAlive([this, row](const Value& reply) { onChallenged(row, reply); });
    SkyArenaModule::instance().Fight(kArenaKind, m_rows[row]->data().player.uid, settling(credit, show));
}

void ChallengePanel::onChallenged(int row, const Value& reply) {
    if (!succeeded(reply, {{Codes::ERR_ILLEGAL_RIVAL, Tell::Alert, "SKY_INFO_2"}})) {
        m_isFighting = false;
        if (reply["r"] == Codes::ERR_ILLEGAL_RIVAL) {
            tell(onListInvalidated);
        } else if (reply["r"] == Codes::ERR_IN_CDTIME) {
            m_data->cd = reply["f"].toInt();
            m_title->show(*m_data);
        }
        return;
    }
    // Kept by value, because the battle's end needs it long after the reply.
    const Value result = reply["f"];
    tell(onStartFight);
    --m_data->leftchallege;
    m_title->show(*m_data);
    // Stored after the title is drawn, so the new cool-down does not show yet; checkFightResult or
    // the next update brings it.
    m_data->cd = result["cd"].toInt();
    fight::playBattle(
        {.recordId = result["rid"].toText(),
         .entrance =
             fight::Entrance{.enemy = m_rows[row]->data().player.master, .animation = fight::kStartPvp},
         .ending = {.onDone = whileAlive([this, row, result] { checkFightResult(row, result); })}});
}

void ChallengePanel::checkFightResult(int row, const Value& result) {
    m_isFighting = false;
    const bool isWon = result["result"] == "win";
    // The streak counts for a victory alone; a defeat passes 0.
    tell(onGetFightReward, result["reward"], isWon ? result["streak"].toInt() : 0);
    if (isWon) {
        m_beaten = row;
        // The row that was beaten must stay in place for the animation, so touch is off until
        // updateData. The new list is asked for when the animation is over.
        setTouchable(false);
        m_victory->play(m_rows, row, [this] { tell(onListInvalidated); });
    } else {
        m_title->show(*m_data); // Shows the cool-down even if the refresh fails.
        tell(onListInvalidated);
        // A defeat has no animation to wait for, so its end is told at once.
        tell(onVictoryAniComplete);
    }
    tell(onFightComplete);
}

void ChallengePanel::buyChallenge() {
    // With the day's purchases used up, the question names the limit of the next VIP level and
    // leads to the recharge tab.
    if (m_data->challengeTimeBought >= m_data->curMaxBuy) {
        return say::ask(
            LanguageHelper::T2("SKY_BUY_4", m_data->curMaxBuy, m_data->curVip + 1, m_data->nextMaxBuy),
            shop::goToRecharge, "SKY_BUY_5");
    }
    const std::optional<int> price =
        VipConfigManager::instance().getPvpPrice(m_data->challengeTimeBought + 1);
    if (!price)
        return say::alert("STORE_LEAVE_CAN_BUY");
    // Having exactly the price is enough.
    if (UserInfoManager::s_user()->paygold() < *price)
        return say::offerRecharge("SKY_BUY_2", "LABEL_YES");
    say::ask(LanguageHelper::T2("SKY_BUY_3", *price), whileAlive([this] {
                 SkyArenaModule::instance().BuyCount(whileAlive([this](const Value& reply) {
                     if (!succeeded(reply, {{.how = Tell::Tip, .words = "SKY_BUY_1"}}))
                         return;
                     say::tip("SKY_BUY_0");
                     // Both counts change only after the server has agreed: 2 bought and 0 left
                     // become 3 and 1.
                     ++m_data->challengeTimeBought;
                     ++m_data->leftchallege;
                     m_title->show(*m_data);
                 }));
             }));
}

} // namespace client::skyArena
