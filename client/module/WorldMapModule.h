#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// Sweeps of campaign copies. `kind` is "0" for normal copies and "1" for elite ones.
class WorldMapModule {
public:
    static WorldMapModule& instance() { return engine::service<WorldMapModule>(); }

    // "lastInfo" is the running sweep, "raidsConf" the durations on offer.
    void initWipe(std::string_view copyId, std::string_view kind, OnReply done) {
        sendCommand("BA_RAIDSINIT", {copyId, kind}, std::move(done));
    }
    void startWipe(std::string_view copyId, std::string_view durationId, int autoBuy, int autoSell,
                   std::string_view kind, OnReply done) {
        sendCommand("BA_RAIDS", {copyId, durationId, autoBuy, autoSell, kind}, std::move(done));
    }
    void endWipe(OnReply done, std::string_view copyId) {
        sendCommand("BA_CLEANCD", {copyId}, std::move(done));
    }
};

} // namespace client
