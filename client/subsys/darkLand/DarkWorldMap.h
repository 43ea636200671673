#pragma once

#include <vector>

#include "client/subsys/chart/ChartPage.h"
#include "client/subsys/darkLand/WorldMapBtn.h"

namespace client::darkLand {

// The page of one world of the dark land. An arrow bounces over its newest battle.
class DarkWorldMap final : public chart::ChartPage {
public:
    DarkWorldMap(const chart::OnPlaceTapped& onTapped, int index = 0);

    void updateBtns(); // From the status words and stars as they are now.

    std::vector<Ref<WorldMapBtn>> btnList;

private:
    void dress(WorldMapBtn& button, const DarkBattleConfigInfo& battle);
    void bounceOver(const WorldMapBtn& button);

    Ref<engine::Image> m_arrow;
};

} // namespace client::darkLand
