#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// The arena. There is one kind: "default".
class SkyArenaModule {
public:
    static SkyArenaModule& instance() { return engine::service<SkyArenaModule>(); }

    // "i" is the player's state, "f" the rivals.
    void GetSkyArenaBase(std::string_view kind, OnReply done = {}) {
        sendCommand("P_ENTER", {kind}, std::move(done));
    }
    // Pages count from 0.
    void GetRankData(std::string_view kind, int page, int pageSize, OnReply done = {}) {
        sendCommand("P_RANK", {kind, page, pageSize}, std::move(done));
    }
    void GetRewardData(std::string_view kind, OnReply done = {}) {
        sendCommand("P_REWARD", {kind}, std::move(done));
    }
    void CleanCd(OnReply done = {}) { sendCommand("P_CLEANCD", std::move(done)); }
    void BuyCount(OnReply done = {}) { sendCommand("P_BUYCOUNT", std::move(done)); }
    // "8003" while it cools down: "f" is then the seconds left.
    void Fight(std::string_view kind, std::string_view rivalId, OnReply done = {}) {
        sendCommand("P_FIGHT", {kind, rivalId}, std::move(done));
    }
    void GetRecordData(int page, int pageSize, OnReply done = {}) {
        sendCommand("P_PLAYBACK", {page, pageSize}, std::move(done));
    }
};

} // namespace client
