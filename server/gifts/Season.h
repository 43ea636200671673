#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "server/World.h"

namespace server::gifts {

// Where an event stands for one player, by content/rules/calendar.json: it runs for "days" from the day on
// which the adventurer came, and again "every" so many days. What the calendar doesn't name runs for ever.
class Season {
public:
    Season(World& world, Player& player, std::string_view event);

    bool isRunning() const { return m_isRunning; }
    void needRunning() const;
    std::int64_t secondsLeft() const { return m_secondsLeft; } // 0 without an end.
    Value state() const;                                       // Live; empty whenever the event begins anew.
    Value endedState() const; // Live; of a season that is over, until `state` begins anew. Else null.

private:
    Player& m_player;
    std::string m_event;
    int m_number = 0;
    bool m_isRunning = true;
    std::int64_t m_secondsLeft = 0;
};

} // namespace server::gifts
