#pragma once

#include <string>

#include "client/Basics.h"

namespace client::trade {

// The player's bounties of today.
struct RewardTaskInitData {
    explicit RewardTaskInitData(const Value& info = {})
        : laveTime(info["laveTime"].toReal()),
          maxs(info["maxs"].toInt()),
          laveNums(info["laveNums"].toInt()),
          gateId(info["gateId"].toText()) {}

    // The diamonds that end the cool-down.
    int clearingCost() const {
        constexpr double kDiamondsAMinute = 4;
        return laveTime > 0 ? Value((laveTime / 60 + 1) * kDiamondsAMinute).toInt() : 0;
    }

    double laveTime;
    int maxs;
    int laveNums; // Runs that are left today.
    std::string gateId;
};

// The fight at one gate.
struct RewardTaskFightData {
    explicit RewardTaskFightData(const Value& reply)
        : record(reply["record"].toText()),
          isWin(reply["iswin"] == 1),
          reward(reply["reward"]),
          laveTime(reply["laveTime"].toReal()),
          laveNums(reply["laveNums"].toInt()),
          laveGates(reply["laveGates"].toInt()) {}

    bool endsRun() const { return !isWin || laveGates <= 0; }

    std::string record;
    bool isWin;
    Value reward; // Only the reward of a run's last fight is credited.
    double laveTime;
    int laveNums;
    int laveGates;
};

} // namespace client::trade
