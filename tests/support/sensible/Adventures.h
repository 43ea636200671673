#pragma once

#include <map>
#include <string>
#include <vector>

#include "server/dungeon/Campaign.h"
#include "tests/support/sensible/Session.h"

namespace server::sensible {

// Where his energy goes: journeys, elite journeys and the dark land.
class Adventures {
public:
    explicit Adventures(Session& session);

    void pressOn(); // Tries all that is open and not won yet, but not what has beaten a team like today's.
    void harvest(); // The energy that is left goes into what he has won: fragments first, then sweeps.

    int journeys() const; // Those won, of each kind.
    int eliteJourneys() const;
    int darkBattles() const;
    std::string obstacle() const; // What lies between him and the next journey.

private:
    bool dares(const std::string& id, const Value& row) const;
    bool canStart(const std::string& copy) const;
    int cleared(char firstDigit) const;
    void walk(const std::string& copy);
    bool healIfHurt(const std::string& copy); // False when the team needs it, and he can't pay.
    bool fightInTheDark(const std::string& id);
    bool huntFragments();
    bool startSweep();
    Value darkWins() const { return m_session.player().data("dark")["best"]; }

    Session& m_session;
    dungeon::Campaign m_campaign;
    std::map<std::string, int> m_beatenAt; // His power when he last turned back.
};

} // namespace server::sensible
