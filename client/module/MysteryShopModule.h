#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// The shop whose goods change by themselves, or at a price.
class MysteryShopModule {
public:
    static MysteryShopModule& instance() { return engine::service<MysteryShopModule>(); }

    // Force "1" buys new goods at once, "0" reads what is there.
    void GetShopData(int page, int pageSize, std::string_view force, OnReply done) {
        sendCommand("ACT_SHOP", {page, pageSize, force}, std::move(done))->doubt =
            force == "0" ? Doubt::Goods : Doubt::Views;
    }
    void GetBuyData(std::string_view goodsId, OnReply done) {
        sendCommand("ACT_BUY", {goodsId}, std::move(done));
    }
};

} // namespace client
