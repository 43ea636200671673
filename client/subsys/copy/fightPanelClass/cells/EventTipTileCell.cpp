/*
 * Reads where a tip's event lies and how far its marker is shifted, and looks up that event's tile
 * on the map.
 */
#include "client/subsys/copy/fightPanelClass/cells/EventTipTileCell.h"

#include "client/subsys/copy/utils/MapData.h"

namespace client::copy {

EventTipTileCell::EventTipTileCell(const Value& source)
    : TileCellBase(source), eventpoint(GridPoint::read(parmas["eventpoint"])) {
    // The shift is written like a grid point.
    const GridPoint offset = GridPoint::read(parmas["offsetxy"]);
    offsetxy = {static_cast<double>(offset.x), static_cast<double>(offset.y)};
}

TileInfo* EventTipTileCell::eventTile(MapData& map) const {
    TileInfo* tile = map.GetTile(eventpoint);
    return tile && tile->tilecell ? tile : nullptr;
}

} // namespace client::copy
