/*
 * Scrolls the map under a fixed screen point while the captain walks, and by the player's finger
 * otherwise. Both ways, and `MoveViewTo`, end in `fixedMapPostion`, which keeps the offset within
 * the edges and reports only real changes. `cancelUserScreen` stops following and dragging, but
 * not `MoveViewTo`, which a teleport needs in that state.
 */
#include "client/subsys/copy/fightPanelClass/MapMoveControl.h"

#include <algorithm>
#include <cmath>

#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/fightPanelClass/RoleMoveControl.h"

namespace client::copy {

namespace {

constexpr engine::Point kCenterPoint{320, 590}; // Where the captain is held.

engine::Point wholePixels(engine::Point point) {
    return {std::trunc(point.x), std::trunc(point.y)};
}

double within(double offset, double least, double most) {
    return offset > most ? most : std::max(offset, least);
}

} // namespace

MapMoveControl::MapMoveControl(engine::Size mapSize, engine::Container& mapSprite, Role& role,
                               engine::Rectangle showRect)
    : m_mapSize(mapSize), m_dis(mapSprite), m_srceenRect(showRect) {
    mapSprite.on(engine::event::kFrame, whileAlive([this, &role] {
                     if (role.moveControl().isMoving() && !cancelUserScreen)
                         fixedMapPostion(kCenterPoint - role.position());
                 }));
    mapSprite.on(engine::event::kTouch,
                 whileAlive([this](engine::Event& event) { onTouch(*event.data<engine::Touch>()); }));
}

void MapMoveControl::MoveViewTo(engine::Point point, std::function<void()> onComplete, double seconds) {
    fixedMapPostion(kCenterPoint - point);
    if (onComplete)
        delayInRun(seconds, std::move(onComplete));
}

engine::Point MapMoveControl::fixedMapPostion(engine::Point offset) {
    offset = wholePixels(offset);
    // For a view 640 wide at x 0 and a map 1000 wide, x stays between -360 and 0, so -400 becomes
    // -360.
    offset = {within(offset.x, m_srceenRect.width - m_mapSize.width, m_srceenRect.x),
              within(offset.y, m_srceenRect.height - m_mapSize.height, m_srceenRect.y)};
    if (offset != m_dis.position()) {
        m_dis.setPosition(offset);
        if (OnMapXYChange)
            OnMapXYChange();
    }
    return offset;
}

void MapMoveControl::onTouch(const engine::Touch& touch) {
    if (touch.phase != engine::TouchPhase::Moved || cancelUserScreen)
        return;
    // Two steps of 0.6 pixels move the map by 0 and then by 1, as 0.6 + 0.6 = 1.2, and leave 0.2
    // for the next.
    const engine::Point way = m_dragRest + touch.stepIn(m_dis);
    m_dragRest = way - wholePixels(way);
    fixedMapPostion(m_dis.position() + wholePixels(way));
}

} // namespace client::copy
