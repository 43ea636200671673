/*
 * Works out in the constructor which season of an event a player is in and when it ends; `state`
 * and `endedState` then compare that number with the stored one to tell current progress from an
 * old season's.
 */
#include "server/gifts/Season.h"

#include <algorithm>

#include "server/Commands.h"

namespace server::gifts {

Season::Season(World& world, Player& player, std::string_view event) : m_player(player), m_event(event) {
    const Value& dates = world.sharedRules("calendar")[event];
    if (dates.isNull())
        return;
    const int age = std::max(0, world.today() - player.firstDay());
    const int every = dates["every"].toInt();
    // With `every` 14 and `days` 7, a player 30 days old is in season 2, which ends 35 days after
    // the first.
    m_number = every > 0 ? age / every : 0;
    const int endDay = player.firstDay() + m_number * every + dates["days"].toInt();
    m_secondsLeft = world.secondsUntil(endDay);
    m_isRunning = m_secondsLeft > 0;
}

void Season::needRunning() const {
    if (!m_isRunning)
        throw Refusal(Codes::ERR_NO_IN_ACT_TIME);
}

Value Season::state() const {
    Value events = m_player.data("events");
    if (!events.has(m_event) || events[m_event]["season"].toInt() != m_number)
        events.set(m_event, Value::object({{"season", m_number}}));
    return events[m_event];
}

Value Season::endedState() const {
    const Value last = m_player.data("events")[m_event];
    return m_isRunning && last["season"].toInt() == m_number ? Value() : last;
}

} // namespace server::gifts
