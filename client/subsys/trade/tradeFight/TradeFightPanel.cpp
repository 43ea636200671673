/*
 * Runs the challenge screen, where one summary request feeds the bars and three logs share a map
 * of records. updateData asks for the summary; showSummary spreads it, throws away the old
 * records, marks the logs as out of date, has the chosen one load again and starts the clock for
 * the next round. Accepting a challenge may first clear the cool-down, then plays the fight and
 * updates the record, whose gains come back through addGuildGain. Hiding drops logs and records,
 * and the next summary builds them anew.
 */
#include "client/subsys/trade/tradeFight/TradeFightPanel.h"

#include <string>
#include <utility>
#include <vector>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/TradeModule.h"
#include "client/subsys/fight/BattleRecord.h"
#include "client/subsys/fight/BattleRoad.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/events/TradeEvent.h"
#include "client/utils/FormatHelper.h"
#include "client/utils/LanguageHelper.h"
#include "engine/text/TextField.h"

namespace client::trade::tradeFight {

namespace {

constexpr engine::Point kBarPos{10, 116};
constexpr engine::Point kHelpPos{572, 128};
constexpr engine::Point kTabsPos{24, 284};
constexpr double kTabWidth = 190;
constexpr engine::Rectangle kNextRefresh{24, 842, 210, 40};
constexpr engine::Point kRefreshMiddle{554, 865};
constexpr double kRefreshWidth = 124;
constexpr double kRefreshSeconds = 60;
constexpr const char* kRefreshClock = "com.subsys.trade.TradeFightPanel-updateCountDown";

// The empty `Entrance` takes each side's captain from the record: the attacker is not always the lower side.
void playChallenge(std::string recordId) {
    fight::playBattle({.recordId = std::move(recordId),
                       .entrance = fight::Entrance{},
                       .options = {.canSkip = true, .resultMode = std::string(fight::BattleRecord::TRADE)}});
}

} // namespace

TradeFightPanel::TradeFightPanel() : m_refresh(make<KeyedClock>(kRefreshClock)) {
    p_updateDataEventHash = {TradeEvent::TRADE_ATTACK, TradeEvent::PLAYER_DONATE_CHANGE,
                             TradeEvent::TRADE_DONATE_CHANGED};
    buildHeader();
    m_tabs = add<TabRow>(
        kTabsPos, std::vector<std::string>{"TRADE_FIGHT_DEFENSE", "TRADE_FIGHT_ATTACK", "TRADE_FIGHT_MINE"},
        kTabWidth);
    m_tabs->on(engine::event::kChange, whileAlive([this] { showTab(); }));
    buildFooter();
}

void TradeFightPanel::updateData(const Value&) {
    if (std::exchange(m_isRefreshing, true)) // One request is enough: a challenge's end calls this twice.
        return;
    TradeModule::instance().GetTradeFight(whileAlive([this](const Value& reply) {
        // Dropped before the checks, so that a failed reply does not block later requests.
        m_isRefreshing = false;
        // A reply that arrives once the screen is off the stage is ignored, or it would build logs
        // and start the clock again after hide.
        if (succeeded(reply) && stage())
            showSummary(reply["baseinfo"]);
    }));
}

// Also runs on disposal, perhaps for the second time, so it has to cope with an empty record map
// and empty log slots.
void TradeFightPanel::hide() {
    m_refresh->stop();
    forgetRecords();
    for (Ref<TradeFightBasePanel>& log : m_logs) {
        if (log)
            std::exchange(log, nullptr)->dispose();
    }
}

void TradeFightPanel::buildHeader() {
    m_openBar = add<TopOpenBar>(kBarPos, m_header);
    m_openBar->onChallenge = whileAlive([this] { challenge(); });
    m_openBar->setVisible(false);
    m_closeBar = add<TopCloseBar>(kBarPos);
    m_closeBar->setVisible(false);
    // One handler serves three clocks: the regular refresh, the end of the cool-down and the
    // opening of challenges all call for a new summary.
    m_refresh->onTimeOver = m_openBar->onTimeArrive = m_closeBar->onTimeArrive = whileAlive([this] {
        if (stage()) // The bars' clocks run on while it is hidden.
            updateData({});
    });
    auto help = add<GameButton>(kHelpPos, kTrade["question"]);
    help->setName("help");
    help->onClick([] { Game::instance().ChangeMenu(MenuBtnEnum::HELP); });
}

void TradeFightPanel::buildFooter() {
    const Ref<engine::TextField> next = addLabel(*this, kNextRefresh, "", outlined(21, ink::kQuiet));
    // Bound to the label's life and not the screen's, as the handler writes to the label through a
    // plain pointer.
    m_refresh->onTick = next->whileAlive([next = next.get()](double left) {
        next->setText(LanguageHelper::T("TRADE_NEXT_REFLESH_TIME") +
                      FormatHelper::formatTimeBySecondToMinute(left));
    });
    addTextButton(*this, kRefreshMiddle, Dialog::Purpose::Plain, "TRADE_FIGHT_REFRESH", kRefreshWidth)
        ->onClick(whileAlive([this] { updateData({}); }));
}

void TradeFightPanel::showSummary(const Value& summary) {
    // Comes first because the open bar reads m_header itself. That bar is updated even while
    // hidden, so its clock goes on counting the cool-down.
    m_header.reset(summary);
    const bool isClosed = m_header.tradeOpenLeaveTime > 0;
    m_openBar->setVisible(!isClosed);
    m_openBar->updateData();
    m_closeBar->setVisible(isClosed);
    m_closeBar->updateData(m_header);
    // Has to happen before showTab asks for pages, so that their entries make new records.
    forgetRecords();
    for (const Ref<TradeFightBasePanel>& log : m_logs) {
        if (log)
            log->clear();
    }
    showTab();
    m_refresh->start(kRefreshSeconds);
}

// The map is emptied before the first record is disposed of, so no lookup can find a disposed one.
// Callbacks under way may still hold one, which is why defend checks for it.
void TradeFightPanel::forgetRecords() {
    for (const auto& [id, record] : std::exchange(m_records, {}))
        record->dispose();
}

// Builds the chosen log on first use and hides the others. The closing updateData loads a log that
// is new or cleared, and only redraws one that is loaded.
void TradeFightPanel::showTab() {
    Ref<TradeFightBasePanel>& chosen = m_logs[m_tabs->selectedIndex()];
    if (!chosen) {
        // onDataUpdated looks up the selected log when the news arrives, so the one on show is
        // redrawn whichever log made the record. The others catch up when their tab is chosen.
        ITradeFightPanel handlers{
            .onDataUpdated = whileAlive([this] { m_logs[m_tabs->selectedIndex()]->refresh(); }),
            .onAccept = whileAlive([this](ListItemData& record) { accept(&record); }),
            .onRecord = [](ListItemData& record) { playChallenge(record.text("recid")); },
            .onTradeDonatesGetted = whileAlive([this](ListItemData& record) { addGuildGain(record); }),
            .onPlayerDonatesGetted = whileAlive([this](ListItemData& record) {
                raiseBubbling(TradeEvent::PLAYER_DONATE_CHANGE,
                              Value::object({{"data", record.donatesToPlayer()}}));
            })};
        // The tab's index serves as the Log value, so the tabs must stay in the order of that
        // enum.
        chosen = make<TradeFightBasePanel>(static_cast<TradeFightBasePanel::Log>(m_tabs->selectedIndex()),
                                           std::move(handlers), m_records);
        addChild(chosen, 0);
    }
    for (const Ref<TradeFightBasePanel>& log : m_logs) {
        if (log)
            log->setVisible(log == chosen);
    }
    chosen->updateData({});
}

void TradeFightPanel::challenge() {
    if (m_header.challengeLeaveTime > 0)
        say::tip("TRADE_CD_NOT_REACH");
    else
        changePanel(*this, {View::Challenge});
}

// Goes straight to defend when no cool-down runs. Otherwise the player must have the gold and
// agree to the price, and only a successful clearing leads on. The callback holds the record by
// Ref because a refresh may drop it from the map while the question is open.
void TradeFightPanel::accept(const Ref<ListItemData>& record) {
    if (!(m_header.challengeLeaveTime > 0))
        return defend(record);
    const int cost = m_header.clearingCost();
    if (UserInfoManager::s_user()->paygold() < cost)
        return say::alert("NO_ENOUGH_GOLDGAME_POINT");
    auto onCleared = whileAlive([this, record](const Value& reply) {
        if (!succeeded(reply, {}, Tell::Tip))
            return;
        // Set by hand, since nothing is read from this reply but its success; updating the bar
        // then cancels its clock.
        m_header.challengeLeaveTime = 0;
        m_openBar->updateData();
        defend(record);
    });
    say::ask(LanguageHelper::T2("TRADE_CLEAR_CD", cost), whileAlive([onCleared] {
                 TradeModule::instance().ClearTradeFightChallegeLeaveTime(onCleared);
             }));
}

// Plays the fight named in the reply and merges the new summary into the header. The record then
// asks for its own result, which is what brings in the gains.
void TradeFightPanel::defend(const Ref<ListItemData>& record) {
    TradeModule::instance().TradeFightAccept(
        record->id(), whileAlive([this, record](const Value& reply) {
            if (!succeeded(reply, {}, Tell::Tip))
                return;
            playChallenge(reply["recid"].toText());
            m_header.reset(reply["baseinfo"]);
            m_openBar->updateData();
            if (record->isDisposed()) // The logs were loaded anew while the player made up their mind.
                updateData({});
            else
                record->updateData();
        }));
}

// Adds one challenge's gain without asking for a new summary. A gain of 30 raises the guild's
// figure by 30, and the player's by 30 as well only if the player is the attacker or the accepter.
void TradeFightPanel::addGuildGain(const ListItemData& record) {
    const std::string& own = UserInfoManager::s_user()->name;
    m_header.tradeDonates += record.donatesToTrade();
    if (record.text("attackerName") == own || record.text("accepterName") == own)
        m_header.myDonates += record.donatesToTrade();
    m_openBar->updateData();
    raiseBubbling(TradeEvent::TRADE_DONATE_CHANGED, Value::object({{"data", record.donatesToTrade()}}));
}

} // namespace client::trade::tradeFight
