/*
 * Works out what is left of the day's beast from three sources: the hurt noted for each player,
 * what it healed in their fights, and the crowd's share, which is computed from the clock and
 * never stored. A command takes side for the fight and then reports the result to hurt. The notes
 * are shared by the whole game server and start afresh with each day.
 */
#include "server/activities/Boss.h"

#include <algorithm>
#include <map>
#include <vector>

#include "server/Chance.h"
#include "server/People.h"
#include "server/World.h"
#include "server/battle/Lineups.h"

namespace server {

namespace {

constexpr int kRanked = 10;

} // namespace

Boss::Boss(Call& call, const Value& rules)
    : m_call(call), m_rules(rules), m_state(call.world.shared(call.server, "boss")) {
    if (m_state["day"] != call.world.today()) {
        m_state.set("day", call.world.today());
        m_state.set("hurts", Value::object());
        m_state.set("healed", 0);
    }
}

// The bosses take turns by the day's number: of three, day 100 brings the one at index 1.
std::string Boss::card() const {
    return m_rules["bosses"][m_call.world.today() % m_rules["bosses"].size()].toText();
}

std::int64_t Boss::health() const {
    return std::max<std::int64_t>(m_rules["health"].toInt64() - lostToPlayers() - crowdHurt(), 0);
}

std::int64_t Boss::hurtBy(const Player& player) const {
    return m_state["hurts"][player.id()]["hurt"].toInt64();
}

void Boss::hurt(const Player& player, std::int64_t amount, std::int64_t healthLeft) {
    const std::int64_t lost = std::max<std::int64_t>(health() - healthLeft, 0); // No fight does it good.
    // With 1000 left, an amount of 300 and 800 left after the fight, it lost 200 and healed 100.
    // The player is still credited with 300, while health falls to 800. The loss must be taken
    // before either note changes, as health depends on both.
    m_state.set("healed", m_state["healed"].toInt64() + amount - lost);
    Value hurts = m_state["hurts"];
    hurts.set(player.id(), Value::object({{"nick", player.name()}, {"hurt", hurtBy(player) + amount}}));
}

Value Boss::standing(const Player& player) const {
    const std::vector<Person>& crowd = crowdOf(m_call.world, m_call.server);
    // Seeded by the day, so that each call draws the same hunters with the same efforts, and only
    // their shares move with the clock. Who is drawn twice has his efforts added up.
    engine::Random luck(seedOf("boss", m_call.world.today()));
    std::map<std::string, double> efforts;
    double allEfforts = 0;
    for (int i = 0; i < m_rules["hunters"].toInt(); ++i) {
        const Person& hunter = crowd[luck.integer(0, static_cast<int>(crowd.size()))];
        const double effort = hunter.power * (0.5 + luck.real());
        efforts[hunter.name] += effort;
        allEfforts += effort;
    }
    Value lines = Value::list();
    for (const auto& [name, effort] : efforts) {
        if (const auto share = static_cast<std::int64_t>(crowdHurt() * effort / allEfforts); share > 0)
            lines.append(Value::object({{"nick", name}, {"hurt", share}}));
    }
    for (const auto& [id, line] : m_state["hurts"].entries())
        lines.append(line);
    lines.sort([](const Value& a, const Value& b) { return a["hurt"].toInt64() > b["hurt"].toInt64(); });
    while (lines.size() > kRanked)
        lines.remove(static_cast<int>(lines.size()) - 1);
    // The player's own hurt is sent apart from the list, which he may not be on.
    return done(
        {{"bossAmary", health() / m_rules["health"].toReal()}, {"rank", lines}, {"curHurt", hurtBy(player)}});
}

battle::Side Boss::side(int level) const {
    battle::Side side = battle::sideOf(
        m_call.world,
        {.captain = card(), .level = level, .strength = m_rules["strength"].toReal(), .count = 1});
    battle::Fighter& beast = side.fighters.front();
    // The fighter gets the full health as its figure, and what is left as its present health, so
    // it enters the fight already hurt.
    beast.figures.com = m_rules["health"].toInt();
    beast.vigour = 1;
    beast.health = static_cast<int>(health());
    return side;
}

std::int64_t Boss::lostToPlayers() const {
    std::int64_t sum = -m_state["healed"].toInt64();
    for (const auto& [id, line] : m_state["hurts"].entries())
        sum += line["hurt"].toInt64();
    return sum;
}

std::int64_t Boss::crowdHurt() const {
    const double opens = m_rules["hours"][0].toReal() * kHour;
    const double closes = m_rules["hours"][1].toReal() * kHour;
    const double progress =
        std::clamp((secondOfDay(m_call.world.now()) - opens) / (closes - opens), 0.0, 1.0);
    const std::int64_t full = m_rules["health"].toInt64();
    // With hours 12 to 14 and a share of 0.6, the crowd has done 30% of the full health at 13:00.
    // It can't take more than the players have left.
    return std::min(static_cast<std::int64_t>(full * m_rules["crowdShare"].toReal() * progress),
                    std::max<std::int64_t>(full - lostToPlayers(), 0));
}

} // namespace server
