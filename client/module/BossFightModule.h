#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// The boss that all players fight together.
class BossFightModule {
public:
    static BossFightModule& instance() { return engine::service<BossFightModule>(); }

    void GetMainInfo(OnReply done) { sendCommand("ACT_BOSS", std::move(done)); }
    // "1" is the list of attacks, "2" that of defences.
    void GetMainListInfo(std::string_view page, OnReply done) {
        sendCommand("ACT_DISPLAYLIST", {page}, std::move(done));
    }
    void AddStr(OnReply done) { sendCommand("ACT_CLICK", std::move(done)); }
    void CommitGameResult(int result, OnReply done) { sendCommand("ACT_EQT", {result}, std::move(done)); }
    void FightBoss(OnReply done) { sendCommand("ACT_BOSSFIGHT", std::move(done)); }
    // After a defeat: 1 ends the attempt, 2 revives for diamonds, 3 for coins.
    void Revive(int kind, OnReply done) { sendCommand("ACT_SELECT", {kind}, std::move(done)); }
    void GetShopPageData(int page, int pageSize, OnReply done) {
        sendCommand("ACT_SHOP", {page, pageSize}, std::move(done));
    }
    void BuyShop(std::string_view goodsId, OnReply done) {
        sendCommand("ACT_BUY", {goodsId}, std::move(done));
    }
};

} // namespace client
