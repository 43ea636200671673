#pragma once

#include "client/subsys/copy/fightPanelClass/cells/TileCellBase.h"
#include "engine/base/Geometry.h"

namespace client::copy {

// A marker that tells, when it is tapped, what waits at an event elsewhere on the board.
class EventTipTileCell final : public TileCellBase {
public:
    explicit EventTipTileCell(const Value& source);

    TileInfo* eventTile(MapData& map) const; // Null when no cell lies at `eventpoint`.

    GridPoint eventpoint;
    engine::Point offsetxy;
    std::string tip_type; // The marker's colour, once it is drawn.
};

} // namespace client::copy
