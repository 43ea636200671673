/*
 * Shows the captain as a card on the map and keeps his tile, his direction and the one before it.
 * Walking is left to `RoleMoveControl`, which comes back to `StandAtTile` at the end of a move;
 * the event raised there tells listeners that he has arrived. A teleport locks the view, plays its
 * animation, moves the camera and only then puts him on the new tile.
 */
#include "client/subsys/copy/fightPanelClass/Role.h"

#include <numbers>

#include "client/managers/CardViewManager.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/anim/CopyAnimHelper.h"
#include "client/subsys/copy/fightPanelClass/MapMoveControl.h"
#include "client/subsys/copy/fightPanelClass/RoleMoveControl.h"
#include "client/subsys/copy/utils/MapData.h"
#include "engine/app/App.h"

namespace client::copy {

namespace {

constexpr engine::Point kCardPivot{0, 200}; // Lifts the card above its tile's point.
constexpr engine::Point kBubblePos{0, -130};
constexpr double kBobHeight = 10;
constexpr double kBobSeconds = 0.5;

// The y axis points down, so "u" is {0, -1}. An unknown letter gives zero, which means no
// direction.
GridPoint facingOf(std::string_view letter) {
    constexpr std::pair<std::string_view, GridPoint> kFacings[] = {
        {"r", {1, 0}}, {"l", {-1, 0}}, {"u", {0, -1}}, {"d", {0, 1}}};
    for (const auto& [name, facing] : kFacings) {
        if (name == letter)
            return facing;
    }
    return {};
}

void bob(engine::DisplayObject& part) {
    engine::App::instance().gameClock().tween(part, {.seconds = kBobSeconds, .runs = 0, .thereAndBack = true},
                                              {{engine::Property::Y, part.y() - kBobHeight}});
}

} // namespace

Role::Role(std::string_view cardSourceId)
    : m_image(CardViewManager::instance().CreateView(cardSourceId)),
      m_moveControl(std::make_unique<RoleMoveControl>(*this)) {
    m_image->setPivot(kCardPivot);
    m_image->setScale(ROLE_SCALE);
    addChild(m_image);
}

// Defined here, where `RoleMoveControl` is a complete type, as its `unique_ptr` needs that to
// delete it.
Role::~Role() = default;

void Role::StandAtTile(TileInfo& tile) {
    m_moveControl->MoveComplete();
    m_standTile = &tile;
    setPosition(tile.position());
    // Raised last, so listeners find the new tile and position, and may start the next move at
    // once.
    raise(RoleEventEnum::STANDTILE);
}

void Role::Move(int steps, MapData& map) {
    m_moveControl->Move(steps, map);
}

void Role::SendRoleTo(BattleMap& map, const TileInfo& from, const Value& target) {
    TileInfo* tile = map.mapdata().findPlace(GridPoint::read(target));
    // Checked before the view is locked, so a throw does not leave it locked.
    if (!tile)
        throw std::invalid_argument("a teleport leads off the road");
    map.mapMoveControl().cancelUserScreen = true;
    playSound("send_from_cell");
    // The facing is read now and kept by value, as `target` is only a reference and this runs
    // after the animation.
    auto onThere = [this, &map, tile, facing = facingOf(target[2].text())] { arrive(map, *tile, facing); };
    CopyAnimHelper::playSend(map.animLayer(), from, [&map, tile, onThere] {
        map.mapMoveControl().MoveViewTo(tile->position(), onThere);
    });
}

void Role::arrive(BattleMap& map, TileInfo& tile, GridPoint facing) {
    // Before the stand, as the tile's own cell may start the next teleport, which sets this again.
    map.mapMoveControl().cancelUserScreen = false;
    // The way he walked before belongs to another tile and must not rule out a road at the next
    // junction.
    ClearDirection(Previous::Clear);
    StandAtTile(tile);
    SetDirection(facing);
    playSound("send_to_cell");
    CopyAnimHelper::playSend(map.animLayer(), tile);
}

void Role::SetDirection(GridPoint direction) {
    prevdirection = std::exchange(m_direction, direction);
    updateFollowRotation();
}

void Role::SetDirectionByMoveTile(const TileInfo& from, const TileInfo& to) {
    const GridPoint step = to.point - from.point;
    if (!step.isUnitStep())
        throw std::invalid_argument("a direction needs two tiles that are neighbours");
    SetDirection(step);
}

// With `Keep`, the direction moves to `prevdirection`, by which a junction leaves out the way
// back. A second call in a row would overwrite that with zero.
void Role::ClearDirection(Previous previous) {
    prevdirection = previous == Previous::Clear ? GridPoint{} : m_direction;
    m_direction = {};
}

void Role::ShowEffect(const Ref<engine::DisplayObject>& effect) {
    effect->setPosition(kBubblePos);
    effect->setScaleX(m_direction.x == 1 ? 1 : -1);
    addChild(effect);
}

void Role::SetFollowDis(Ref<engine::DisplayObject> marker) {
    m_followDis = std::move(marker);
    addChild(m_followDis, 0);
    // He may already face some way, so the new marker is turned at once.
    updateFollowRotation();
    bob(*m_followDis);
    bob(*m_image);
}

// The marker's picture points up.
void Role::updateFollowRotation() {
    if (!m_followDis || m_direction.isZero())
        return;
    // Right gives -180 - 90 = -270, which is a quarter turn clockwise; left gives -90, up 0 and
    // down -180.
    const double degrees = (m_direction.y >= 0 ? -180 : 0) - 90 * m_direction.x;
    m_followDis->setRotation(degrees * std::numbers::pi / 180);
}

} // namespace client::copy
