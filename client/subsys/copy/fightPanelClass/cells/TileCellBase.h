#pragma once

#include <functional>
#include <optional>

#include "client/subsys/copy/Forward.h"
#include "client/subsys/copy/fightPanelClass/FightEventData.h"
#include "client/subsys/copy/utils/GridPoint.h"

namespace client::copy {

// What a cell tells the board when it is done.
struct CellOutcome {
    bool isActive = true; // It has acted, and is used up.
    bool isSendToOtherPoint = false;
};

// The captain at a cell. All of it stays valid for a callback that goes through `whileRunning`.
struct CellVisit {
    Role& role;
    BattleMap& map;
    TileInfo& tile;
    std::optional<FightEventData> encounter = {};   // For a monster that is met on the way.
    std::function<void(CellOutcome)> callback = {}; // For a stand; called once at most.

    void complete(CellOutcome outcome = {}) const {
        if (callback)
            callback(outcome);
    }
};

// What happens on a tile. `act` is called at the first stop only; here it does nothing.
class TileCellBase : public engine::RefCounted {
public:
    explicit TileCellBase(const Value& source); // {"p": place, "t": type, "a": parameters}

    virtual void Execute(const CellVisit& visit);

    GridPoint point;
    int type;
    Value parmas;
    bool istrigged = false;
    std::string level;

protected:
    // What the cell does at the first stop. Its animations may go on after the stand has been completed.
    virtual void act(const CellVisit&) {}
};

} // namespace client::copy
