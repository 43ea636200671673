#include "client/managers/TeamInfoManager.h"

#include "client/net/MessageBroadcaster.h"
#include "engine/base/Run.h"

namespace client {

TeamInfoManager& TeamInfoManager::instance() {
    return engine::service<TeamInfoManager>();
}

void TeamInfoManager::init() {
    MessageBroadcaster::addNetMsgListener("T_SetTeam", [this](const NetInfoBase& message) {
        if (!message.params().isList())
            return;
        std::vector<Ref<TeamInfo>> teams;
        for (const Value& team : message.params().items())
            teams.push_back(make<TeamInfo>(team));
        m_teams = std::move(teams);
    });
}

} // namespace client
