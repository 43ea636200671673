#pragma once

#include <string>

#include "client/Basics.h"

namespace client {

// The recharge table "recharge": what the channel's payment sells.
class PlatformConfigManager final {
public:
    static PlatformConfigManager& instance();
    void initConfig(const Value& table);

    Value goldPointMonthCardConfig; // {"id", "num"}: product and price.
    Value monthCardConfig;
    Value goodsInfoList; // [{"id", "goldPoint", "num", "givePercent"}]
    std::string notifyUrl;
};

} // namespace client
