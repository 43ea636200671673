#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// The saved teams, and single cards.
class TeamModule {
public:
    static TeamModule& instance() { return engine::service<TeamModule>(); }

    // Six slots with the player's card ids, empty texts between. "9509": too little leadership.
    Ref<RequestInfo> SaveTeam(const Value& members, const Value& captain = {}, std::string_view kind = "",
                              OnReply done = {}) {
        return sendCommand("T_SAVE", {members, captain, kind}, std::move(done));
    }
    // "i" is the card array.
    void GetCardInfo(std::string_view sourceId, OnReply done = {}) {
        sendCommand("T_GINFO", {sourceId}, std::move(done));
    }
};

} // namespace client
