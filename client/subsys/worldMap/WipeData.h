#pragma once

#include <string>
#include <vector>

#include "client/Basics.h"

namespace client::worldMap {

// One of the durations that a sweep may have.
struct WipeItemData {
    std::string id;
    int timeLevel = 0; // Seconds.
    int energyCost = 0;
    int endWipePrice = 0; // For each started minute that is left.
};

// What the server says about the sweeps of one copy. The panel and its clock share it.
struct WipeData final : engine::RefCounted {
    explicit WipeData(const Value& reply);

    WipeItemData level(int index) const; // All 0 for one that isn't there.

    double leaveTime = 0; // Seconds; 0 while none runs.
    std::string selectId; // The running sweep's level, until the clock has taken it.
    bool autoBuy = false;
    bool autoSell = false;
    std::vector<WipeItemData> itemDataList;
};

} // namespace client::worldMap
