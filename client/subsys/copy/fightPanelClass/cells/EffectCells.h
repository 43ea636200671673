#pragma once

#include "client/subsys/copy/fightPanelClass/cells/TileCellBase.h"

namespace client::copy {

// The cells that do something to the team or its walk. None needs more than its `act`.

// The server answers the stand on these two with the fight, or with the other player.
struct FightTileCell final : TileCellBase {
    using TileCellBase::TileCellBase;
};
struct PvpTileCell final : TileCellBase {
    using TileCellBase::TileCellBase;
};

struct BoomTileCell final : TileCellBase {
    using TileCellBase::TileCellBase;
    void act(const CellVisit& visit) override;
};

struct BuffTileCell final : TileCellBase {
    using TileCellBase::TileCellBase;
    void act(const CellVisit& visit) override;
};

struct RecoverTileCell final : TileCellBase {
    using TileCellBase::TileCellBase;
    void act(const CellVisit& visit) override;
};

struct MagicTileCell final : TileCellBase {
    using TileCellBase::TileCellBase;
    void act(const CellVisit& visit) override;
};

struct DesertTileCell final : TileCellBase {
    using TileCellBase::TileCellBase;
    void act(const CellVisit& visit) override;
};

struct MarshTileCell final : TileCellBase {
    using TileCellBase::TileCellBase;
    void act(const CellVisit& visit) override;
};

struct WindTileCell final : TileCellBase {
    using TileCellBase::TileCellBase;
    void act(const CellVisit& visit) override;
};

struct SendTileCell final : TileCellBase {
    using TileCellBase::TileCellBase;
    void act(const CellVisit& visit) override;
};

// A free message on everybody's loudspeaker banner.
struct BeetleTileCell final : TileCellBase {
    using TileCellBase::TileCellBase;
    void act(const CellVisit& visit) override;
};

} // namespace client::copy
