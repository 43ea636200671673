#pragma once

#include <algorithm>
#include <array>
#include <string>

#include "client/Basics.h"
#include "engine/base/Geometry.h"

namespace client::trade::cityPanel {

// One city, as the map and its detail show it.
struct CityData {
    CityData() = default;
    // From its row of the table and the reply of "CITY_ENTER".
    CityData(const Value& row, const Value& war)
        : id(row["cityID"].toText()),
          cityName(row["cityName"].toText()),
          isOpen(std::ranges::count(war["canJoinCity"].items(), row["cityID"]) > 0),
          tradeName(war["cityStatus"][id]["unionsName"].toText()),
          tradeLv(war["cityStatus"][id]["lv"].toInt()),
          reward{row["reward1"].toInt(), row["reward2"].toInt(), row["reward3"].toInt(),
                 row["reward4"].toInt()},
          rewardId(row["rewardDesc"].toText()),
          effect(row["effect"].toText()),
          position{row["x"].toReal(), row["y"].toReal()} {}

    std::string id;
    std::string cityName;
    bool isOpen = false;
    std::string tradeName; // Empty without an owner.
    int tradeLv = 0;
    std::array<int, 4> reward{}; // A day's income, the highest office first.
    std::string rewardId;
    std::string effect;
    engine::Point position;
};

inline constexpr int kNoCity = -1; // A value of "signgeCity".

} // namespace client::trade::cityPanel
