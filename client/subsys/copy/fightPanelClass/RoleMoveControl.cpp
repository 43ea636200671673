/*
 * Walks the captain a number of steps, with one run of the tween for each tile. `KeepMoving`
 * decides what comes next: stand, look for a direction, stop at a dead end, meet a monster or take
 * a step. The end of the tween calls it again, so the walk continues from frame to frame without a
 * loop. At a junction the walk rests until someone sets a direction and calls `KeepMoving`; at a
 * monster, until the event's `onComplete` is called.
 */
#include "client/subsys/copy/fightPanelClass/RoleMoveControl.h"

#include <algorithm>
#include <cmath>

#include "client/components/CardView.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/fightPanelClass/FightEventData.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/fightPanelClass/cells/CellTypes.h"
#include "client/subsys/copy/utils/MapData.h"
#include "engine/app/App.h"
#include "engine/base/Timer.h"

namespace client::copy {

namespace {

constexpr double kRestSeconds = 0.02; // Before each step.
constexpr double kTravelSeconds = 0.3;
constexpr double kLowJump = 50;
constexpr double kHighJump = 100;
constexpr double kAfterFightMilliseconds = 500;
constexpr std::size_t kCorridor = 2; // A tile with two neighbours has only one way on.

} // namespace

RoleMoveControl::RoleMoveControl(Role& role) : m_role(role) {
    // The list of goals is empty because `showStep` places the role itself. Easing must stay
    // linear, as `showStep` reads the progress as time.
    engine::TweenOptions options{.seconds = kRestSeconds + kTravelSeconds,
                                 .ease = engine::ease::linear,
                                 .onUpdate = [this](double progress) { showStep(progress); },
                                 .onComplete = [this] { KeepMoving(*m_step.map); }};
    m_tween = make<engine::Tween>(role, std::move(options), std::vector<engine::Goal>{});
}

std::vector<DirectionOption> RoleMoveControl::GetCanChooseDirction(MapData& map) const {
    const GridPoint came = m_role.prevdirection;
    std::vector<DirectionOption> options;
    for (const TileInfo* next : map.GetPaths(*m_moveFromTile)) {
        const GridPoint step = next->point - m_moveFromTile->point;
        // Leaves out the way back: after coming by (1, 0), the step (-1, 0) adds up to zero. If no
        // earlier direction is known, every way is offered.
        if ((step + came).isZero())
            continue;
        options.push_back({step, came.isZero() || std::ranges::count(map.otherpoints(), next->point) > 0});
    }
    return options;
}

void RoleMoveControl::Move(int steps, MapData& map) {
    m_stepsLeft = steps;
    m_moveFromTile = &m_role.standTile();
    // Only a corridor keeps the old direction. Elsewhere it is dropped, so `findDirection` takes
    // the single road or asks.
    if (!m_role.direction().isZero() && map.GetPaths(*m_moveFromTile).size() != kCorridor)
        m_role.ClearDirection();
    KeepMoving(map);
}

void RoleMoveControl::KeepMoving(MapData& map) {
    // Tested before the direction, so a walk that ends on a junction stands there without asking
    // for a way.
    if (m_stepsLeft <= 0)
        return m_role.StandAtTile(*m_moveFromTile);
    if (m_role.direction().isZero())
        return findDirection(map);
    m_isNeedChoose = false;
    m_isMoving = true;
    TileInfo* next = findNextTile(map);
    if (!next) { // At a dead end, the rest of the steps is lost.
        // With the direction gone, the next move can turn back along the only road.
        m_role.ClearDirection(Role::Previous::Clear);
        m_role.StandAtTile(*m_moveFromTile);
    } else if (next->hasCell(CellTypes::MONSTER) && !next->isPicked()) {
        // No step is used up here. `KeepMoving` looks at the tile again after the fight, and he
        // enters only once it is picked.
        meetMonster(*next, map);
    } else {
        stepTo(*next, map);
    }
}

// Changes the count but does not stop a step that is being shown. With 0, he stands when that step
// ends: on the tile it leads to, or with `StandTile` back where he last stood.
void RoleMoveControl::BreakMove(int steps, From from) {
    m_stepsLeft = steps;
    if (from == From::StandTile)
        m_moveFromTile = &m_role.standTile();
}

void RoleMoveControl::MoveComplete() {
    m_isMoving = false;
    m_isNeedChoose = false;
}

void RoleMoveControl::findDirection(MapData& map) {
    const std::vector<TileInfo*> paths = map.GetPaths(*m_moveFromTile);
    if (paths.empty()) {
        m_role.StandAtTile(*m_moveFromTile);
    } else if (paths.size() == 1) {
        m_role.SetDirectionByMoveTile(*m_moveFromTile, *paths.front());
        KeepMoving(map);
    } else {
        // Both flags are set before the event, as a listener may choose a way within it.
        m_isNeedChoose = true;
        m_isMoving = false;
        m_role.raise(RoleEventEnum::CHOOSE_DIRCTION);
    }
}

// Straight on, or else around the bend.
TileInfo* RoleMoveControl::findNextTile(MapData& map) const {
    const GridPoint direction = m_role.direction();
    if (TileInfo* ahead = map.NextTile(*m_moveFromTile, direction))
        return ahead;
    for (TileInfo* next : map.GetPaths(*m_moveFromTile)) {
        const GridPoint step = next->point - m_moveFromTile->point;
        // The product is zero for a turn to the side: going (1, 0), a step (0, 1) gives 0 and is
        // taken, while the way back gives -1.
        if (step.x * direction.x + step.y * direction.y == 0)
            return next;
    }
    return nullptr;
}

void RoleMoveControl::meetMonster(TileInfo& tile, MapData& map) {
    auto resume = [this, &map] {
        engine::Timers::instance().after(kAfterFightMilliseconds,
                                         whileRunning([this, &map] { KeepMoving(map); }));
    };
    m_role.raise(RoleEventEnum::FIGHT_MONSTER, FightEventData{&tile, resume});
}

void RoleMoveControl::stepTo(TileInfo& next, MapData& map) {
    --m_stepsLeft;
    m_role.SetDirectionByMoveTile(*m_moveFromTile, next);
    // Comes after the direction was set, so that `prevdirection` receives the step just taken.
    if (map.GetPaths(next).size() > kCorridor)
        m_role.ClearDirection(); // At a junction, the next step asks for the way.
    // Set before the picture moves: during the tween, this is already the tile he is heading for.
    m_moveFromTile = &next;
    m_step = {.from = m_role.position(),
              .to = next.position(),
              .jumpHeight = m_role.direction().x != 0 ? kLowJump : kHighJump,
              .map = &map};
    m_tween->restart();
    engine::App::instance().gameClock().add(m_tween);
}

void RoleMoveControl::showStep(double progress) {
    // Of 0.32 seconds, the first 0.02 are rest. Progress 0.53125 is 0.17 seconds, so the share is
    // 0.15 / 0.3 = 0.5.
    const double share =
        std::clamp((progress * m_tween->duration() - kRestSeconds) / kTravelSeconds, 0.0, 1.0);
    const engine::Point place = m_step.from + (m_step.to - m_step.from) * share;
    m_role.setPosition({std::round(place.x), std::round(place.y)});
    if (!needjump)
        return;
    // A parabola that is 0 at both ends. At share 0.5 and height 50 it gives -50, the top, as up
    // is negative.
    m_role.image().setY(-4 * share * (1 - share) * m_step.jumpHeight);
    // The exchange lets the sound play once in a step, at the first frame past the top. A new
    // `m_step` resets the flag.
    if (share >= 0.5 && !std::exchange(m_step.isFalling, true) && isJumpHeard)
        playSound("jump");
}

} // namespace client::copy
