/*
 * Keeps the list of teams from the "T_SetTeam" push and can send the first of them back to the
 * server. A push replaces the whole list, so a team taken from it earlier no longer belongs to it
 * afterwards.
 */
#include "client/managers/TeamInfoManager.h"

#include "client/managers/CatchUp.h"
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
        // Built aside and moved in whole; an empty list from the server leaves no teams.
        std::vector<Ref<TeamInfo>> teams;
        for (const Value& team : message.params().items())
            teams.push_back(make<TeamInfo>(team));
        m_teams = std::move(teams);
    });
}

void TeamInfoManager::saveAgain() const {
    const Ref<TeamInfo> team = battleTeam();
    if (!team || !team->master())
        return;
    Value ids = Value::list();
    // An empty place is sent as "", so that the ids after it keep their positions.
    for (const Ref<CardInfo>& card : team->mebers())
        ids.append(card ? card->id : "");
    const auto onReply = [](const Value& reply) {
        if (reply["r"] == Codes::FAILED)
            catchUp::doubtGoods();
    };
    TeamModule::instance().SaveTeam(ids, team->master()->id, "", onReply)->doubt = Doubt::Nothing;
}

} // namespace client
