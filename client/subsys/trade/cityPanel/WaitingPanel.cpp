/*
 * Keeps a waiting room up to date and carries the player from the end of its clock through a
 * battle and back. Replies fill the lists and set the clock; a timer and a button ask for new
 * ones. When the clock ends, control passes from `onTimeOver` through `askForFight`, `onFight`,
 * `fetch` and `play` to `afterFight`, with `m_isBusy` held all the way so that a second end of the
 * clock cannot start a second chain. Each way out of the chain has to clear that flag.
 */
#include "client/subsys/trade/cityPanel/WaitingPanel.h"

#include <utility>

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/components/Say.h"
#include "client/module/BattleModule.h"
#include "client/module/TradeModule.h"
#include "client/net/Connecter.h"
#include "client/subsys/fight/BattleRoad.h"
#include "client/subsys/playerPanel/Players.h"
#include "client/subsys/trade/cityPanel/CityFightManager.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/subsys/trade/events/TradeEvent.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Rectangle kRoom{8, 182, 624, 642};
constexpr engine::Point kTopPos{16, 196};
constexpr engine::Point kGuildsPos{10, 464};
constexpr engine::Point kBottomPos{12, 554};
constexpr engine::Rectangle kCaption{28, 840, 130, 40};
constexpr engine::Point kClockPos{152, 841};
constexpr engine::Point kRefreshMiddle{554, 860};
constexpr double kRefreshWidth = 124;
constexpr double kRefreshMilliseconds = 20000;
constexpr double kLockSeconds = 5;
constexpr double kRetrySeconds = 5;
constexpr int kEndsToBelieve = 4; // The server may still be at the last fight.
constexpr double kMoment = 0.5;

} // namespace

WaitingPanel::WaitingPanel() : m_refreshes(make<engine::Timer>(kRefreshMilliseconds)) {
    addBanner(*this, "TRADE_CITY_WAITING");
    addGround(*this, kRoom, Ground::Pane);
    m_top = add<MemberList>(kTopPos, MemberList::Side::Top);
    m_bottom = add<MemberList>(kBottomPos, MemberList::Side::Bottom);
    m_top->itemTouch = m_bottom->itemTouch = [](const std::string& name) { playerPanel::showPlayer(name); };
    m_guilds = add<CentryBar>(kGuildsPos);
    addLabel(*this, kCaption, LanguageHelper::T("TRADE_DESC5"), outlined(24));
    m_clock = add<WaitingCountDown>(kClockPos, FIGHT_TIME, 24);
    m_clock->onTimeOver = whileAlive([this] { onTimeOver(); });
    // The flag is set even when the lock swallows the press, so the next answer to arrive still
    // tells the player of a refusal.
    addTextButton(*this, kRefreshMiddle, Dialog::Purpose::Plain, "TRADE_FIGHT_REFRESH", kRefreshWidth)
        ->onClick(whileAlive([this] {
            m_hasAsked = true;
            refreshUnlessLocked();
        }));
    m_refreshes->on(engine::event::kTimer, whileAlive([this] { refreshUnlessLocked(); }));
}

void WaitingPanel::show(const Value& data) {
    m_cityId = data["id"].toText();
    updateData(data);
    m_refreshes->start();
}

// Clears `m_isBusy` only if a retry was pending, as cancelling it ends the chain. A request or
// battle already under way goes on while the panel is hidden, and keeps the flag until it is
// through.
void WaitingPanel::hide() {
    m_refreshes->stop();
    if (const Ref<engine::DelayedCall> retry = std::exchange(m_retry, nullptr)) {
        retry->cancel();
        m_isBusy = false;
    }
}

// Either part may be absent from a reply; the lists or the clock then keep what they had.
void WaitingPanel::showRoom(const Value& reply) {
    if (const Value& sides = reply["info"]; sides.isObject()) {
        m_top->updateData(sides["top"]);
        m_bottom->updateData(sides["bottom"]);
        m_guilds->updateData(sides);
    }
    if (reply.has("start"))
        m_clock->updateData(reply["start"].toReal());
}

// Timer and button share this lock. A press at 18 seconds lets its own request out and makes the
// tick at 20 seconds pass without one, as the lock holds until 23.
void WaitingPanel::refreshUnlessLocked() {
    if (std::exchange(m_isLocked, true))
        return;
    later(*this, kLockSeconds, [this] { m_isLocked = false; });
    refresh();
}

// `askAnew` and `afterFight` come here directly, past the lock, so the check for an unanswered
// question is what holds them back.
void WaitingPanel::refresh() {
    if (m_question && Connecter::instance().isAwaited(*m_question))
        return; // Else a night without an answer would pile up thousands of requests.
    m_question = TradeModule::instance().GetWaitingData(
        m_cityId, whileAlive([this](const Value& reply) {
            // The flag is taken and reset with whichever answer comes first, so later refreshes by
            // the timer fail silently.
            if (succeeded(reply, {}, std::exchange(m_hasAsked, false) ? Tell::Alert : Tell::Nothing))
                showRoom(reply);
        }));
}

void WaitingPanel::onTimeOver() {
    if (std::exchange(m_isBusy, true))
        return;
    m_ends = 0;
    askForFight();
}

// The battle layer takes one battle at a time, so one that the player has begun goes first.
void WaitingPanel::askForFight() {
    // The delayed call has fired by now. Were it kept, `hide` would take it for a pending one and
    // clear `m_isBusy` while a request is still out.
    m_retry = nullptr;
    if (fight::isBattleUnderWay())
        return askLater();
    TradeModule::instance().GetBattleData(whileAlive([this](const Value& reply) { onFight(reply); }));
}

void WaitingPanel::askLater() {
    m_retry = later(*this, kRetrySeconds, [this] { askForFight(); });
}

// A named fight is played even if the war is over. Without a name, only a reply that has `end` as
// zero counts: three of them raise `m_ends` to 3 and ask again five seconds after each, and the
// fourth leaves the room. A reply without `end` asks again and leaves the count as it is.
void WaitingPanel::onFight(const Value& reply) {
    const std::string recordId = reply["recid"].toText();
    const bool goesOn = reply["end"].toInt() != 0;
    if (!succeeded(reply, {}, isMissing(reply) ? Tell::Nothing : Tell::Alert)) {
        m_isBusy = false; // The next refresh starts the clock anew.
    } else if (!recordId.empty()) {
        // No refreshes during the fight; `afterFight` starts them again if the war goes on.
        m_refreshes->stop();
        fetch(recordId, goesOn);
    } else if (reply.has("end") && !goesOn && ++m_ends >= kEndsToBelieve) {
        say::tip("TRADE_CITY_WAR_OVER");
        afterFight(goesOn);
    } else {
        askLater();
    }
}

// Waits for the end of a battle of the player's own. The id is kept, as a server may name a fight only once.
void WaitingPanel::fetch(const std::string& recordId, bool goesOn) {
    if (fight::isBattleUnderWay()) {
        // Not stored in `m_retry`, so `hide` does not cancel this wait and the fight is still
        // shown.
        later(*this, kMoment, [this, recordId, goesOn] { fetch(recordId, goesOn); });
        return;
    }
    BattleModule::instance().GetRecord(
        recordId, whileAlive([this, goesOn](const Value& record) { play(record, goesOn); }));
}

// Both branches hand on `after`, which clears `m_isBusy`; a branch without it would leave the
// panel deaf to its clock.
void WaitingPanel::play(const Value& reply, bool goesOn) {
    auto after = whileAlive([this, goesOn] { afterFight(goesOn); });
    if (isDone(reply))
        return CityFightManager::instance().Play(reply["d"].toText(), {.onClose = after});
    // Goes on when the player has closed the box: a server that repeats the fight would else pile up boxes.
    say::alert(LanguageHelper::GetError(reply["r"]), after);
}

void WaitingPanel::afterFight(bool goesOn) {
    m_isBusy = false;
    // Away from the stage, resetting the flag is enough: `show` starts the refreshes again.
    if (!stage())
        return;
    if (!goesOn)
        return changePanel(*this, {View::City});
    m_refreshes->start();
    // Asks at once rather than at the next tick, as the reply's `start` sets the clock for the
    // next battle.
    refresh();
}

} // namespace client::trade::cityPanel
