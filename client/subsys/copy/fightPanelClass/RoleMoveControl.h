#pragma once

#include <vector>

#include "client/subsys/copy/Forward.h"
#include "client/subsys/copy/utils/GridPoint.h"
#include "engine/base/Geometry.h"
#include "engine/base/Tween.h"

namespace client::copy {

// A way that a junction offers.
struct DirectionOption {
    GridPoint point;
    bool isSideRoad = false;
};

// Walks the captain along the road, tile by tile. It halts at junctions and in front of monsters.
class RoleMoveControl final {
public:
    explicit RoleMoveControl(Role& role);

    bool isMoving() const { return m_isMoving; } // Also true while the captain waits for a monster's fight.
    bool isNeedChoose() const { return m_isNeedChoose; }
    TileInfo* moveFromTile() const { return m_moveFromTile; }
    std::vector<DirectionOption> GetCanChooseDirction(MapData& map) const;

    void Move(int steps, MapData& map);
    void KeepMoving(MapData& map); // Call it when the role has been given a direction.
    enum class From { LastStep, StandTile };
    void BreakMove(int steps = 0, From from = From::LastStep);
    void MoveComplete();

    bool needjump = true;
    bool isJumpHeard = true;

private:
    void findDirection(MapData& map);
    TileInfo* findNextTile(MapData& map) const;
    void meetMonster(TileInfo& tile, MapData& map);
    void stepTo(TileInfo& next, MapData& map);
    void showStep(double progress);

    // The step that is being shown.
    struct Step {
        engine::Point from;
        engine::Point to;
        double jumpHeight = 0;
        bool isFalling = false;
        MapData* map = nullptr;
    };

    Role& m_role;
    Ref<engine::Tween> m_tween; // One tween, restarted for every step.
    Step m_step;
    TileInfo* m_moveFromTile = nullptr;
    int m_stepsLeft = 0;
    bool m_isMoving = false;
    bool m_isNeedChoose = false;
};

} // namespace client::copy
