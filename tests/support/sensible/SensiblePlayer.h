#pragma once

#include <cstdint>
#include <string>

#include "tests/support/sensible/Adventures.h"
#include "tests/support/sensible/Session.h"

namespace client::sensible {

// Where he stands in the evening.
struct Day {
    int number = 0;
    int level = 0;
    int power = 0;
    int journeys = 0;
    int eliteJourneys = 0;
    int darkBattles = 0;
    int fightsWon = 0; // These two: on this day.
    int fightsLost = 0;
    int coins = 0;
    int pearls = 0; // With diamonds.
    int title = 0;
    std::string team; // Of each card: colour/level/stars/stage.
    std::string obstacle;

    std::string line() const;
};

// Comes for an hour at noon and in the evening, and does what the game suggests. The tables and rules are
// tuned by how he fares: see tools/sensible.
class SensiblePlayer {
public:
    explicit SensiblePlayer(const Habits& habits = {}) : m_session(habits) {}

    // The first is an evening only. Throws when he is refused anything, and when the client ends the day
    // with other goods than the server.
    Day playDay();
    const std::map<std::string, int>& timesDone() const { return m_session.timesDone; } // By command.

private:
    void visit(double hour);
    void recharge();

    Session m_session;
    Adventures m_adventures{m_session};
    int m_day = 0;
};

} // namespace client::sensible
