#include "client/managers/TeamInfoManager.h"

#include "client/module/TeamModule.h"
#include "client/net/Codes.h"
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
        m_isInDoubt = false;
    });
}

void TeamInfoManager::saveIfInDoubt() {
    const Ref<TeamInfo> team = battleTeam();
    if (!std::exchange(m_isInDoubt, false) || !team || !team->master())
        return;
    Value ids = Value::list();
    for (const Ref<CardInfo>& card : team->mebers())
        ids.append(card ? card->id : "");
    TeamModule::instance().SaveTeam(ids, team->master()->id, "", [this](const Value& reply) {
        m_isInDoubt = reply["r"] == Codes::FAILED;
    });
}

} // namespace client
