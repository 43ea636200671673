#pragma once

#include <string>

#include "client/Basics.h"

namespace client::trade::tradeFight {

// The head of the challenge screen.
struct TradeFightData {
    void reset(const Value& info); // What `info` lacks stays as it is.
    int clearingCost() const;      // Every minute that has begun counts.

    std::string tradeIcon;
    int clearChallegeLeaveTimeGoldPoint = 0;
    int tradeDonates = 0;
    int tradeDonatesDayBill = 0;
    int myDonates = 0;
    int unionsGold = 0;
    double challengeLeaveTime = 0;
    double tradeOpenLeaveTime = 0; // Above 0 while challenges are closed.
};

} // namespace client::trade::tradeFight
