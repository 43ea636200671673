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

private:
    std::vector<Ref<TeamInfo>> m_teams;
};

} // namespace client
