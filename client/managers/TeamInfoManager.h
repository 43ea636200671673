#pragma once

#include <vector>

#include "client/utils/data/TeamInfo.h"

namespace client {

// The player's teams as the server last sent them; the first one fights.
class TeamInfoManager {
public:
    static TeamInfoManager& instance();

    void init(); // Listens to the server; once a run.

    // Empty before the login. Every push makes new teams.
    const std::vector<Ref<TeamInfo>>& teams() const { return m_teams; }
    Ref<TeamInfo> battleTeam() const { return m_teams.empty() ? nullptr : m_teams.front(); }
    bool hasCaptain() const { return battleTeam() && battleTeam()->master(); }

    // The server tells its team at the login and after a save, and no command asks for it. When it may have
    // another one, this sends it the team that the player sees.
    void saveAgain() const;

private:
    std::vector<Ref<TeamInfo>> m_teams;
};

} // namespace client
