#pragma once

#include <map>
#include <string>

#include "client/configs/datas/BattleConfigInfo.h"
#include "tests/support/sensible/Session.h"

namespace client::sensible {

// What he spends his energy on: journeys, elite journeys and the dark land.
class Adventures {
public:
    explicit Adventures(Session& session) : m_session(session) {}

    void pressOn();   // Tries all open battles not won yet, except those that have beaten a team as strong.
    void walkAgain(); // An elite journey that drops what he lacks, else the farthest.
    void hunt();      // In the dark land, for what the team lacks.
    enum class Sweep { Middling = 1, Long }; // In the order of the offers.
    void startSweeps(Sweep length);          // Of the farthest journeys.

    static int journeys(); // Those won, of each kind.
    static int eliteJourneys();
    static int darkBattles();
    std::string obstacle() const; // What lies between him and the next journey.

private:
    void openChart();
    bool dares(const CampaignBattle& battle) const;
    void setOut(const BattleConfigInfo& copy);
    bool fightInTheDark(const std::string& id);
    bool huntFor(const std::string& id);
    void sweep(const std::string& id, Sweep length);

    Session& m_session;
    std::map<std::string, int> m_beatenAt; // By battle: the power of his team when he lost.
};

} // namespace client::sensible
