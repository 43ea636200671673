/*
 * Merges the server's answer into the screen's figures by walking tables that pair a key with the
 * member it fills, and prices the clearing of the cool-down. A new figure needs a member and a row
 * in the table of its type.
 */
#include "client/subsys/trade/tradeFight/TradeFightData.h"

#include <cmath>

namespace client::trade::tradeFight {

namespace {

constexpr double kMinute = 60;

constexpr std::pair<std::string_view, int TradeFightData::*> kFigures[] = {
    {"clearChallegeLeaveTimeGoldPoint", &TradeFightData::clearChallegeLeaveTimeGoldPoint},
    {"tradeDonates", &TradeFightData::tradeDonates},
    {"tradeDonatesDayBill", &TradeFightData::tradeDonatesDayBill},
    {"myDonates", &TradeFightData::myDonates},
    {"unionsGold", &TradeFightData::unionsGold},
};
constexpr std::pair<std::string_view, double TradeFightData::*> kTimes[] = {
    {"challengeLeaveTime", &TradeFightData::challengeLeaveTime},
    {"tradeOpenLeaveTime", &TradeFightData::tradeOpenLeaveTime},
};

} // namespace

void TradeFightData::reset(const Value& info) {
    if (info.has("tradeIcon"))
        tradeIcon = info["tradeIcon"].toText();
    for (const auto& [key, field] : kFigures) {
        if (info.has(key))
            this->*field = info[key].toInt();
    }
    for (const auto& [key, field] : kTimes) {
        if (info.has(key))
            this->*field = info[key].toReal();
    }
}

int TradeFightData::clearingCost() const {
    // 61 seconds at 5 points a minute are 2 begun minutes and cost 10; with no time left the cost
    // is 0.
    return Value(std::ceil(challengeLeaveTime / kMinute) * clearChallegeLeaveTimeGoldPoint).toInt();
}

} // namespace client::trade::tradeFight
