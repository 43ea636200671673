#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// What another player shows of themselves.
class PlayerModule {
public:
    static PlayerModule& instance() { return engine::service<PlayerModule>(); }

    // "info" has name, level, power and team.
    void GetPlayerInfo(std::string_view name, OnReply done) {
        sendCommand("PLAY_PLAYERINFO", {name}, std::move(done));
    }
};

} // namespace client
