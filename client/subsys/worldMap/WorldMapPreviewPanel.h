#pragma once

#include <functional>

#include "client/components/VScrollList.h"
#include "client/subsys/chart/ChartPage.h"

namespace client::worldMap {

// The pop-up with every normal copy of all chapters: a short way to any of them.
class WorldMapPreviewPanel final : public VScrollList {
public:
    WorldMapPreviewPanel();

    void updateData();
    void addToStage();
    void removeFromStage(std::function<void()> onComplete = {});

    chart::OnPlaceTapped onItemSelect;

private:
    void onTileTapped(engine::DisplayObject& tile);
};

} // namespace client::worldMap
