/*
 * Loads the guild table and answers lookups in it. `initConfig` keeps the whole table, builds
 * record tables from the skill, level and donation rows, then places the cities and passes times
 * to `TimerManager`. Those last two steps read `m_table`, so it has to be assigned first. Level
 * lookups turn the number into text, as the rows have string keys.
 */
#include "client/configs/TradeConfigManager.h"

#include <algorithm>

#include "client/managers/TimerManager.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"

namespace client {

namespace {

constexpr int kDay = 86'400;
constexpr int kWeek = 7 * kDay;

struct CityPlace {
    int x;
    int y;
};
// Taken by a city's position in the list; with six entries, a seventh city gets index 5 again.
constexpr CityPlace kCityPlaces[] = {{110, 240}, {400, 500}, {500, 200}, {180, 100}, {80, 450}, {400, 500}};

int secondsOfDay(const Value& time) {
    int rest = time.toInt() % kDay;
    return rest < 0 ? kWeek - rest : rest;
}

// In seconds after today's midnight.
struct Window {
    int begin;
    int end;
};

// Times of a day or more count from Monday: the war is on those weekdays only.
Window nextWindow(const Value& begin, const Value& end) {
    // One time under a day is enough for both to be taken as times of today.
    if (begin.toInt() < kDay || end.toInt() < kDay)
        return {secondsOfDay(begin), secondsOfDay(end)};
    const engine::LocalTime now = engine::Time::instance().local();
    const int clock = now.secondOfDay();
    const int sinceMonday = (now.weekday + 6) % 7 * kDay + clock;
    // The end picks the window, so a running one stays until it closes; with `left` at 0 the next
    // week's is taken. On Tuesday at 10:00, 244800 to 248400 (Wednesday 20:00 to 21:00) gives
    // `sinceMonday` 122400 and `left` 126000, hence 158400 to 162000.
    const int left = (end.toInt() - sinceMonday) % kWeek;
    const int nextEnd = clock + (left > 0 ? left : left + kWeek);
    return {nextEnd - (end.toInt() - begin.toInt() + kWeek) % kWeek, nextEnd};
}

} // namespace

TradeConfigManager& TradeConfigManager::instance() {
    return engine::service<TradeConfigManager>();
}

void TradeConfigManager::initConfig(const Value& table) {
    m_table = table;
    // The loop only adds or replaces, so without this a reload would keep skills that the new
    // table lacks.
    m_skills.clear();
    for (const auto& [skill, levels] : table["KILL_CFG"]["KILL"].entries())
        m_skills[skill] = RecordTable<TradeSkillConfigInfo>(levels);
    m_levels = RecordTable<TradeLevelConfigInfo>(table["UNIONS"]);
    m_donations = RecordTable<TradePerDonateConfigInfo>(table["PERSON"]["CONFG"]);
    placeCities();
    setClocks();
}

void TradeConfigManager::placeCities() {
    std::size_t index = 0;
    for (Value city : getCityInfo().items()) {
        // A city beyond the list shares the last place.
        const CityPlace& place = kCityPlaces[std::min(index++, std::size(kCityPlaces) - 1)];
        city.set("x", place.x);
        city.set("y", place.y);
    }
}

void TradeConfigManager::setClocks() {
    TimerManager& timers = TimerManager::instance();
    if (const Value& fight = m_table["UNIONS_FIGHT_TIME"]; !fight.isNull())
        timers.handleTradeStart(fight[0].toInt());
    if (const Value& sign = m_table["SING_TIME"]; !sign.isNull()) {
        const Window window = nextWindow(sign[0], sign[1]);
        timers.handleCitySignTime(window.begin, window.end);
    }
    const Value& join = m_table["JOIN_BATTLE_TIME"];
    const Value& start = m_table["FIGHT_START_TIME"];
    // This window runs from joining to the start of the fight, so it needs both times.
    if (!join.isNull() && !start.isNull()) {
        const Window window = nextWindow(join, start);
        timers.handleCityFightTime(window.begin, window.end);
    }
}

// Gives the first office with this name, or an empty string if there is none.
std::string TradeConfigManager::getIdByOffical(std::string_view name) const {
    for (const auto& [id, office] : m_table["OFFICAL"].entries()) {
        if (office["name"] == name)
            return id;
    }
    return {};
}

const Value& TradeConfigManager::getActionSKillByTradeLv(int level) const {
    return m_table["ACTION_KILL"][std::to_string(level)];
}

Ref<TradeSkillConfigInfo> TradeConfigManager::getSkillLvConfig(std::string_view skill, int level) const {
    auto found = m_skills.find(skill);
    return found == m_skills.end() ? nullptr : found->second.find(std::to_string(level));
}

// Capping by the row count relies on keys running from "1" without gaps: with 10 rows, level 12
// reads "10".
Ref<TradeLevelConfigInfo> TradeConfigManager::getTradeConfigByLv(int level) const {
    return m_levels.find(std::to_string(std::min(level, static_cast<int>(m_levels.size()))));
}

Ref<TradePerDonateConfigInfo> TradeConfigManager::getPersonSkillConfig(int level) const {
    return m_donations.find(std::to_string(level));
}

// Returns a value because `cities` is local; an unknown id gives a null one.
Value TradeConfigManager::getCityInfoByID(const Value& id) const {
    auto cities = getCityInfo().items();
    auto found = std::ranges::find(cities, id, [](const Value& city) { return city["cityID"]; });
    return found == cities.end() ? Value() : *found;
}

const Value& TradeConfigManager::getRewardTaskConfig(int tasksDone) const {
    return m_table["RAVIK_CFG"][std::to_string(tasksDone)];
}

} // namespace client
