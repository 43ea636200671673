#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/configs/datas/BattleConfigInfo.h"

namespace client {

// Which dark battles lie on which page of the dark map.
class DarkMapInfo final {
public:
    static DarkMapInfo& instance();

    int getallLen() const { return static_cast<int>(bigMapList.size()) - 1; } // The number of pages.
    Ref<DarkBattleConfigInfo> getOneBattles(std::string_view id) const;       // Needs no `bigMapList`.

    // Battle ids by world. Worlds count from 1, so the first list stays empty. The map screen fills it.
    std::vector<std::vector<std::string>> bigMapList;
};

} // namespace client
