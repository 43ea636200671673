#include "client/subsys/copy/fightPanelClass/VisibleChildControl.h"

#include "client/subsys/copy/fightPanelClass/cells/CellTypes.h"
#include "client/subsys/copy/utils/TileInfo.h"

namespace client::copy {

namespace {

// An icon reaches this far to each side of its place, and higher above it: it must not vanish while a part of
// it is seen.
constexpr double kReach = 80;
constexpr double kReachUp = 120;

} // namespace

void VisibleChildControl::UdateVisible(const engine::Rectangle& view) {
    const engine::Rectangle near{view.x - kReach, view.y - kReach, view.width + 2 * kReach,
                                 view.height + kReach + kReachUp};
    for (const TileInfo* tile : m_tileInfos) {
        if (!tile->cellicon || tile->hasCell(CellTypes::EVENTTIPS))
            continue;
        const bool isNear = near.contains(tile->cellicon->position());
        if (isNear != tile->cellicon->isVisible())
            tile->cellicon->setVisible(isNear);
    }
}

} // namespace client::copy
