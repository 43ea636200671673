#pragma once

#include "client/subsys/copy/fightPanelClass/cells/TileCellBase.h"

namespace client::copy {

// A cell that shows what the entry reply holds for its tile. Without an entry it tells the player so, and the
// stand has no effect.
class RewardCell : public TileCellBase {
public:
    using TileCellBase::TileCellBase;

    void Execute(const CellVisit& visit) override;
};

struct BoxTileCell final : RewardCell {
    using RewardCell::RewardCell;
    void act(const CellVisit& visit) override;
};

struct ExpTileCell final : RewardCell {
    using RewardCell::RewardCell;
    void act(const CellVisit& visit) override;
};

struct GamePointTileCell final : RewardCell {
    using RewardCell::RewardCell;
    void act(const CellVisit& visit) override;
};
using PointTitleCell = GamePointTileCell;

struct SoulTileCell final : RewardCell {
    using RewardCell::RewardCell;
    void act(const CellVisit& visit) override;
};

// Opens the luck draw, whose prizes the server tells when it is asked.
struct LuckyTileCell final : TileCellBase {
    using TileCellBase::TileCellBase;
    void Execute(const CellVisit& visit) override;
};

} // namespace client::copy
