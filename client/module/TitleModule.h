#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// The player's title and what it gives every day.
class TitleModule {
public:
    static TitleModule& instance() { return engine::service<TitleModule>(); }

    void upgrade(OnReply done) { sendCommand("TT_TITLE", std::move(done)); }
    void checkRewardExist(OnReply done) { sendCommand("TT_TITLEINIT", std::move(done)); }
    // "-1" asks what is due ("reward"), "1" claims it.
    void getReward(std::string_view mode, OnReply done) {
        sendCommand("TT_TITLEREWARD", {mode}, std::move(done))->doubt =
            mode == "-1" ? Doubt::Goods : Doubt::Views;
    }
};

} // namespace client
