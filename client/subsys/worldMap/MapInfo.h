#pragma once

#include <string>
#include <string_view>

#include "client/subsys/chart/ChartPage.h"

namespace client::worldMap {

// Which normal copies lie on which page of the chart.
class MapInfo final {
public:
    static MapInfo& instance();

    void refill();
    int getallLen() const { return static_cast<int>(bigMapList.size()) - 1; } // The number of chapters.
    Ref<BattleConfigInfo> getOneBattles(std::string_view id) const;

    chart::PageIndex bigMapList; // Ascending within a chapter.
};

// What players call a normal copy: "35" for "60035".
std::string numberOfCopy(std::string_view id);

} // namespace client::worldMap
