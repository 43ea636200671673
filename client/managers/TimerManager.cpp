/*
 * Holds the count-downs in one list and advances them from one shared timer, which exists only
 * while the list has entries. Each tick gives a count-down the real seconds since its own last
 * advance, so a long pause arrives as one large step. A count-down leaves the list through its
 * onManagerComplete, or without ending when its key is removed or used again. The guild's hours go
 * into the same list by way of TimerHelper, under fixed keys.
 */
#include "client/managers/TimerManager.h"

#include <algorithm>

#include "client/managers/NotificationManager.h"
#include "client/managers/TimerHelper.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/MessageBCEnum.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

constexpr double kEveryFrame = 1; // Milliseconds; a late timer fires once.
constexpr double kNewsSeconds = 60;

constexpr std::string_view kTradeFightStart = "com.configs.TradeConfigManager-TradeFightStart";
constexpr std::string_view kCitySignStart = "com.configs.TradeConfigManager-CitySignStart";
constexpr std::string_view kCitySignEnd = "com.configs.TradeConfigManager-CitySignEnd";
constexpr std::string_view kCityFightStart = "com.configs.TradeConfigManager-CityFightStart";
constexpr std::string_view kCityFightEnd = "com.configs.TradeConfigManager-CityFightEnd";

// Only members of a guild can go there. A notice from before the login is checked by the login.
void announceCityWar(double = 0) {
    if (const Ref<UserInfo>& user = UserInfoManager::s_user(); user && user->tradeId.empty())
        return;
    NotificationManager::instance().setNoticeObject(MessageBCEnum::NO_UNIONS_CITY, 1);
}

void announceGuildFight(double secondsAgo) {
    // A start that passed while the player was away is old news: 3600 seconds late shows nothing,
    // exactly 60 still does.
    if (secondsAgo > kNewsSeconds)
        return;
    NotificationManager::instance().setOverlayNoticeObject(
        MessageBCEnum::NO_SUPER_BEETLE, Value::object({{"userName", LanguageHelper::T("TRADE")},
                                                       {"msg", LanguageHelper::T("TRADE_FIGHT_BEGIN_MSG")},
                                                       {"isFight", 1}}));
}

} // namespace

TimerManager& TimerManager::instance() {
    return engine::service<TimerManager>();
}

std::vector<TimerManager::Entry>::const_iterator TimerManager::find(std::string_view key) const {
    return std::ranges::find(m_entries, key, &Entry::key);
}

void TimerManager::addCountDown(std::string_view key, Ref<CountDownBase> countDown) {
    // Removing first keeps keys unique, so find() may stop at the first match. If this was the
    // only entry, the timer goes too and a new one is made below.
    removeCountDown(key);
    // The callback checks who holds the key now, so a count-down that was replaced in the meantime
    // doesn't take its successor off the list. The pointer is bare so that the count-down doesn't
    // own itself.
    countDown->onManagerComplete = [this, key = std::string(key), added = countDown.get()] {
        if (getCountDown(key) == added)
            removeCountDown(key);
    };
    // The clock of the new entry starts now, so its first tick doesn't charge it for time before
    // it was added.
    m_entries.push_back({std::string(key), std::move(countDown), engine::Time::instance().milliseconds()});
    if (!m_tick) {
        m_tick = make<engine::Timer>(kEveryFrame);
        m_tick->on(engine::event::kTimer, whileAlive([this] { onTick(); }));
        m_tick->start();
    }
}

Ref<CountDownBase> TimerManager::getCountDown(std::string_view key) const {
    auto found = find(key);
    return found == m_entries.end() ? nullptr : found->countDown;
}

void TimerManager::removeCountDown(std::string_view key) {
    auto found = find(key);
    if (found == m_entries.end())
        return;
    m_entries.erase(found);
    if (m_entries.empty() && m_tick) {
        m_tick->stop();
        m_tick = nullptr;
    }
}

void TimerManager::onTick() {
    // Holds a Ref, so a count-down that is taken off the list by its own callback stays alive
    // until that callback has returned.
    struct Due {
        Ref<CountDownBase> countDown;
        double seconds;
    };
    std::vector<Due> due;
    std::int64_t now = engine::Time::instance().milliseconds();
    // Callbacks may add or remove entries, which would break a walk over the list. So the times
    // are gathered first and the callbacks run from `due`. An entry last advanced 250 milliseconds
    // ago gets 0.25 seconds; one added by a callback waits for the next tick.
    for (Entry& entry : m_entries) {
        due.push_back({entry.countDown, static_cast<double>(now - entry.advancedAt) / 1000});
        entry.advancedAt = now;
    }
    for (const Due& next : due) {
        // If the callback of another count-down has removed this one, it never ends.
        if (std::ranges::find(m_entries, next.countDown, &Entry::countDown) != m_entries.end())
            engine::guarded("count-down", [&] { next.countDown->advaneTime(next.seconds); });
    }
}

void TimerManager::handleTradeStart(int time) {
    // Repeats daily by the default period, and announceGuildFight() itself drops calls that come
    // too late.
    TimerHelper::addCountDownByTargetTime(kTradeFightStart, time, announceGuildFight);
}

void TimerManager::handleCitySignTime(int begin, int end) {
    watchCityWar(kCitySignStart, begin, kCitySignEnd, end);
}

void TimerManager::handleCityFightTime(int begin, int end) {
    watchCityWar(kCityFightStart, begin, kCityFightEnd, end);
}

void TimerManager::watchCityWar(std::string_view beginKey, int begin, std::string_view endKey, int end) {
    // Within the hours the notice goes out at once and no count-down is added; outside them both
    // ends get one.
    if (TimerHelper::checkIn(begin, end)) {
        announceCityWar();
        return;
    }
    // Only the repeats are a week apart. The first wait runs to the next such time of day: at
    // 36000 a begin of 72000 fires after 36000 seconds, then every 604800.
    TimerHelper::addCountDownByTargetTime(beginKey, begin, announceCityWar, TimerHelper::Repeat::Yes,
                                          TimerHelper::kWeek);
    TimerHelper::addCountDownByTargetTime(endKey, end, announceCityWar, TimerHelper::Repeat::Yes,
                                          TimerHelper::kWeek);
}

} // namespace client
