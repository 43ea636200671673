#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::worldMap {

// Not built yet.
class WorldMapPanel : public PlaceholderPanel {
public:
    WorldMapPanel() : PlaceholderPanel("世界地图") {}
};

} // namespace client::worldMap
