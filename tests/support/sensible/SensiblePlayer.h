#pragma once

#include <cstdint>
#include <string>

#include "tests/support/sensible/Adventures.h"
#include "tests/support/sensible/Session.h"

namespace server::sensible {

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
    std::int64_t coins = 0;
    std::int64_t pearls = 0;
    int title = 0;
    std::string team; // Of each card: colour/level/stars/stage.
    std::string obstacle;

    std::string line() const;
};

// Comes at noon and in the evening, never pays, and does what the game suggests. The tables and rules are
// tuned by how he fares: see tools/sensible.
class SensiblePlayer {
public:
    explicit SensiblePlayer(std::uint64_t seed = 1); // It chooses his luck and his first card.

    Day playDay(); // The first is an evening only. Throws when he is refused anything.

private:
    void visit(int hour);

    Session m_session;
    Adventures m_adventures{m_session};
    int m_day = 0;
};

} // namespace server::sensible
