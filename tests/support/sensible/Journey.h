#pragma once

#include <string>

#include "tests/support/Wanderer.h"
#include "tests/support/sensible/Session.h"

namespace client::sensible {

// One visit to a board. All that he knows of the run is the reply to his entry, and what has happened since.
class Journey {
public:
    Journey(Session& session, std::string copy); // Enters it.

    enum class End { Won, Beaten, Tired };
    End walk(int energyARoll);

private:
    Value ask(Command command, const Value& params);
    Value fight(const Value& params);
    Value submit(const Value& actions);
    void standOn(server::dungeon::Point tile);
    void takeHealth(const Value& members, int place); // Health at `place` of each, its greatest after that.
    bool healIfHurt();                                // False when he should heal the team, but can't pay.

    Session& m_session;
    std::string m_copy;
    server::dungeon::Board m_board;
    Value m_run; // As the wanderer reads it.
    server::dungeon::Wanderer m_wanderer;
    double m_health = 1; // A share.
    bool m_hasEnded = false;
};

} // namespace client::sensible
