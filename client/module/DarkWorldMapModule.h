#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// The dark land: fights round by round, and sweeps for tickets.
class DarkWorldMapModule {
public:
    static DarkWorldMapModule& instance() { return engine::service<DarkWorldMapModule>(); }

    // `fightId` is the copy's id, "_" and the number of the round.
    void Fight(std::string_view fightId, OnReply done) {
        sendCommand("DARK_FIGHT", {fightId}, std::move(done));
    }
    void startWipe(std::string_view copyId, int count, int buysTickets, OnReply done) {
        sendCommand("DARK_RAIDS", {copyId, count, buysTickets}, std::move(done));
    }
    void GetProcess(OnReply done) { sendCommand("DARK_PRO", std::move(done)); }
    void GetFreeTicket(OnReply done) { sendCommand("DARK_FREE_REDIS", std::move(done)); }
};

} // namespace client
