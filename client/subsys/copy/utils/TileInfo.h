#pragma once

#include "client/subsys/copy/Forward.h"
#include "client/subsys/copy/fightPanelClass/cells/TileCellBase.h"
#include "client/subsys/copy/utils/GridPoint.h"
#include "engine/display/DisplayObject.h"

namespace client::copy {

// A point of a board's grid, or one of its free pictures.
struct TileInfo {
    double x = 0; // The place of its anchor on the board, in pixels.
    double y = 0;
    int layer = 0;
    std::string atlas; // Empty without a picture.
    std::string tilename;
    int scalex = 1;
    Ref<TileCellBase> tilecell;
    GridPoint point;
    bool isroad = false;
    Ref<engine::DisplayObject> cellicon;

    engine::Point position() const { return {x, y}; }
    void AddTileCell(Ref<TileCellBase> cell) { tilecell = std::move(cell); }
    bool hasCell(int type) const { return tilecell && tilecell->type == type; }

    bool isPicked() const { return m_isPicked; }
    void pick(); // Uses its cell up, and takes the icon away at once.

    bool GetNeedVisibleControl() const;
    // Makes the icon of its cell and keeps it as `cellicon`; null when the cell has none.
    Ref<engine::DisplayObject> GetIcon(const BattleMap& map);
    // A speech bubble over the monster.
    void ShowEffect(const Ref<engine::DisplayObject>& effect, const Role& role) const;

private:
    bool m_isPicked = false;
};

} // namespace client::copy
