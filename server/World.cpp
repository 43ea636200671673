/*
 * Gives commands the time, the rules and the players, and keeps the server's day in m_today, which
 * lives in m_shared and is saved with it. turnDay moves that day on before each batch; today,
 * daysPassed, steadyNow and takeDays then only read it. Player data and shared state are handed
 * out live, after undo.keep has copied them, so that a refused command can be undone.
 */
#include "server/World.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/Json.h"
#include "server/Disk.h"

namespace server {

namespace {

constexpr std::string_view kToday = "today"; // The same on all game servers.
constexpr std::int64_t kGlance = 60;         // Seconds; after this, the time is noted again.

// Every list of battles names their records by one of these keys.
void addRecordsIn(const Value& data, battle::Records::Numbers& found) {
    for (const auto& [key, value] : data.entries()) {
        if (key == "recid" || key == "accepterRecid")
            found.insert(value.toInt64());
        addRecordsIn(value, found);
    }
    for (const Value& item : data.items())
        addRecordsIn(item, found);
}

} // namespace

World::World(Settings given)
    : settings(std::move(given)),
      tables(settings.content),
      accounts(settings.state + "/accounts"),
      records(settings.state + "/battles", battle::Records::kMost, [this] { return listedRecords(); }),
      random(settings.seed),
      m_shared(settings.state + "/shared.json"),
      m_today(m_shared.of("", kToday)) {}

// Until the stored end the stored day holds; from then on the date does, if it is a later one. A
// day has at most 25 hours, when summer time ends, so an end further off can only come from a
// clock that was ahead.
int World::today() const {
    constexpr std::int64_t kLongestDay = 25 * kHour;
    const int date = dayOf(now());
    const int begun = m_today["day"].toInt();
    const std::int64_t end = m_today["end"].toInt64();
    // If the machine's clock was ahead by days and has been put right, the day is put right, too.
    const bool wasAhead = now() < end - kLongestDay;
    return wasAhead || (now() >= end && date > begun) ? date : begun;
}

// The first call only notes the date and gives 0. With the date noted as 100 and 98 days passed, a
// call on day 103 with 100 passed gives min(3, 2) = 2.
int World::takeDays(Value owner, std::string_view key) const {
    const Value date = owner[key];
    const Value passed = owner[owner.has("passed") ? "passed" : key];
    const int day = m_today["day"].toInt();
    owner.set(key, day);
    owner.set("passed", daysPassed());
    return date.isNull() ? 0 : std::max(0, std::min(day - date.toInt(), daysPassed() - passed.toInt()));
}

std::int64_t World::secondsUntil(int day) const {
    return day > today() ? std::max(startOfDay(day), m_today["end"].toInt64()) - now() : 0;
}

void World::turnDay() {
    m_today = m_shared.of("", kToday); // Fetched anew: a save that failed replaces it.
    if (m_today.isEmpty() && !accounts.all().empty())
        beginDay(dayInOldSaves(now()), endOfDayInOldSaves(now()));
    else if (const int day = today(); m_today["day"] != day)
        beginDay(day, startOfDay(day + 1));

    // Seen at 1000 and now 400, the clock went back by 600: "lead" grows by 600, and steadyNow
    // still gives 1000.
    const std::int64_t back = m_today["seen"].toInt64() - now();
    if (back > 0)
        m_today.set("lead", m_today["lead"].toInt64() + back);
    // A clock going forward is noted once a minute at most, so that not every batch changes the
    // shared state.
    if (back > 0 || back <= -kGlance)
        m_today.set("seen", now());
}

void World::beginDay(int day, std::int64_t end) {
    // This comes before the new day is set, because daysPassed falls back on "day" as long as
    // there is no "passed".
    if (m_today.has("day"))
        countDays(m_today["day"].toInt(), day);
    m_today.set("day", day);
    m_today.set("end", end);
}

// Once the clock has gone back, nobody knows whether it was ahead or is behind. If it was ahead, the days up
// to where it turned come one by one, and count. If it is behind, it leaps back there, which doesn't.
void World::countDays(int last, int day) {
    const int passed = daysPassed();
    if (!m_today.has("turns"))
        m_today.set("turns", Value::list());
    Value turns = m_today["turns"]; // The latest, at the end, is the nearest.
    if (day < last)
        turns.append(Value::list({last, passed}));
    int counted = passed + std::max(day - last, 0);
    // Say day 110 with 110 passed goes back to 100, which notes [110, 110]. A leap to 111 then
    // counts 110 + 111 - 110 = 111, not 110 + 11. Had the days come one by one, "passed" would be
    // higher by now, and the maximum below keeps it.
    while (!turns.isEmpty() && turns.items().back()[0].toInt() <= day) {
        const Value turn = turns.items().back();
        counted = turn[1].toInt() + day - turn[0].toInt();
        turns.remove(static_cast<int>(turns.size()) - 1);
    }
    m_today.set("passed", std::max(passed, counted));
}

const Value& World::sharedRules(const std::string& name) {
    // Each file is read once and kept, so a change to it counts only after a restart. References
    // stay valid, since a std::map doesn't move its entries and none is removed.
    if (!m_rules.contains(name)) {
        const std::string file = settings.content + "/rules/" + name + ".json";
        auto rules = engine::parseJson(disk::read(file).value_or(""), file);
        if (!rules)
            throw std::runtime_error(rules.reason());
        m_rules[name] = *rules;
    }
    return m_rules[name];
}

// Counts the rows from "0" on whose needexp is reached: with 0, 100 and 300, an exp of 150 gives
// level 2, whose row is "1".
int World::levelOf(const Player& player) const {
    const Value rows = tables["ue"];
    int level = 0;
    while (rows.has(std::to_string(level)) && rows[level]["needexp"].toInt64() <= player.amount("exp"))
        ++level;
    return level;
}

Value World::levelRow(const Player& player) const {
    return tables["ue"][std::to_string(levelOf(player) - 1)];
}

int World::leadershipOf(const Player& player) const {
    return levelRow(player)["ctl"].toInt() +
           tables["ti"][player.figure("titlelv").toText()]["ctlvalue"].toInt();
}

bool World::isNameTaken(std::string_view server, std::string_view name) {
    for (const auto& [account, owner] : accounts.all()) {
        if (owner->player(server)["user"]["nick"] == name)
            return true;
    }
    const std::vector<std::string> names = Crowd::names(sharedRules("crowd"));
    return std::ranges::find(names, name) != names.end();
}

Value World::vipRow(const Player& player) const {
    return tables["uv"]["VIP_MAIN"][player.figure("vipLv").toText()];
}

Value World::shared(std::string_view server, std::string_view feature) {
    Value state = m_shared.of(server, feature);
    undo.keep(state);
    return state;
}

std::vector<Player> World::players(std::string_view server) {
    std::vector<Player> found;
    for (const auto& [name, account] : accounts.all()) {
        if (const Value data = account->player(server); data.isObject()) {
            undo.keep(data);
            found.emplace_back(data);
        }
    }
    return found;
}

std::optional<Player> World::findPlayer(std::string_view server, std::string_view id) {
    for (const auto& [name, account] : accounts.all()) {
        if (const Value data = account->player(server); data["user"]["uid"] == id) {
            undo.keep(data);
            return Player(data);
        }
    }
    return std::nullopt;
}

void World::save() {
    m_shared.saveWith(accounts);
}

battle::Records::Numbers World::listedRecords() const {
    battle::Records::Numbers found;
    addRecordsIn(m_shared.all(), found);
    for (const auto& [name, account] : accounts.all())
        addRecordsIn(account->data, found);
    return found;
}

} // namespace server
