#pragma once

#include <vector>

#include "client/subsys/chart/ChartPage.h"
#include "client/subsys/worldMap/WorldMapBtn.h"

namespace client::worldMap {

// The page of one chapter, with a button for each of its normal copies.
class WorldMap final : public chart::ChartPage {
public:
    WorldMap(const chart::OnPlaceTapped& onTapped, int index);

    void updateSweepMarks();

    std::vector<Ref<WorldMapBtn>> btnList;

private:
    void addButton(const BattleConfigInfo& copy, const chart::OnPlaceTapped& onTapped);
    void onCreated() override;
};

} // namespace client::worldMap
