/*
 * Sends the commands that read the state of the towers, fight in one of them and take the award.
 * Only Fight names a tower, and no progress is kept here.
 */
#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// The towers "10001" to "10003", climbed fight by fight.
class PrisonEscapeModule {
public:
    static PrisonEscapeModule& instance() { return engine::service<PrisonEscapeModule>(); }

    void GetMainInfo(OnReply done) { sendCommand("ACT_FBINFO", std::move(done)); }
    void Fight(std::string_view tower, OnReply done) { sendCommand("ACT_FIGHT", {tower}, std::move(done)); }
    void GetAwardAndClearFight(OnReply done) { sendCommand("ACT_REWARD", std::move(done)); }
};

} // namespace client
