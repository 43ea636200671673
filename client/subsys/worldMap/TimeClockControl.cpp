/*
 * Holds an index within a range and moves it by one for each tap on an arrow. Setting the index
 * from outside just updates the arrows; a tap also calls `onChange`.
 */
#include "client/subsys/worldMap/TimeClockControl.h"

#include <numbers>

#include "client/subsys/worldMap/Atlases.h"
#include "client/utils/Hooks.h"

namespace client::worldMap {

namespace {

constexpr engine::Point kTopPos{160, 1};
constexpr engine::Point kBottomPos{160, 131};

} // namespace

TimeClockControl::TimeClockControl() {
    m_top = addArrow(Roll::Down);
    m_bottom = addArrow(Roll::Up);
    updateData(0, 0);
}

void TimeClockControl::updateData(int minIndex, int maxIndex) {
    m_min = minIndex;
    m_max = maxIndex;
    setCurrentIndex(minIndex);
}

void TimeClockControl::setCurrentIndex(int index) {
    m_index = index;
    // With a range of 0 to 2 and index 0, the lower arrow alone is visible.
    m_top->setVisible(m_index > m_min);
    m_bottom->setVisible(m_index < m_max);
}

Ref<GameButton> TimeClockControl::addArrow(Roll direction) {
    const bool isTop = direction == Roll::Down;
    auto arrow = add<GameButton>(isTop ? kTopPos : kBottomPos, kWipe["arrow"]);
    arrow->setPivotToCenter();
    // Both arrows share one picture, turned half round about its centre for the lower one.
    arrow->setRotation(isTop ? 0 : std::numbers::pi);
    arrow->setName(isTop ? "levelBefore" : "levelAfter");
    arrow->onClick(whileAlive([this, direction, step = isTop ? -1 : 1] {
        if (m_index + step < m_min || m_index + step > m_max)
            return;
        // Set before `onChange` is called, since its listener reads the new index.
        setCurrentIndex(m_index + step);
        tell(onChange, direction);
    }));
    return arrow;
}

} // namespace client::worldMap
