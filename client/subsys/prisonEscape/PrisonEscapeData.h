#pragma once

#include <array>
#include <string>

#include "client/Basics.h"

namespace client::prisonEscape {

// One tower.
struct ListItemData {
    int index = 1; // Its floor.
    int engry = 0;
    int bouts = 0;
    std::string master;
    int leaveNum = 0;
};

// The bout that was fought last.
struct FightData {
    void reset(const Value& reply);

    int bout = 1;
    std::string fightId;
    int result = 0; // 1: won.
    std::string master;
};

struct UnCompleteData {
    int floor = 0; // The tower of the chain that runs or was left; 0 for none.
    FightData fightData;
};

struct PrisonEscapeData {
    explicit PrisonEscapeData(const Value& reply);

    static std::string serverId(int floor);
    ListItemData& running() { return listData.at(unComplete.floor - 1); }

    std::array<ListItemData, 3> listData;
    UnCompleteData unComplete;
};

} // namespace client::prisonEscape
