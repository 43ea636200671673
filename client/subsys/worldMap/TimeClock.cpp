/*
 * Joins the digits, the arrows and a copy's count-down into one clock. While it is idle, an
 * arrow's change goes through `roll` to the label and on to `onChange`; during a sweep the arrows
 * are hidden and the count-down drives `advanceTime`, which ends in `stop` and `onArrive`. The
 * timer manager holds the count-down too, so it can outlive the clock: `detach` must run before
 * the clock turns to other data or goes away.
 */
#include "client/subsys/worldMap/TimeClock.h"

#include <algorithm>

#include "client/subsys/worldMap/Sweeps.h"
#include "client/utils/Hooks.h"

namespace client::worldMap {

TimeClock::TimeClock() : m_label(add<TimeClockLabel>({})), m_control(add<TimeClockControl>({})) {
    m_control->onChange = whileAlive([this](Roll direction) { roll(direction); });
}

void TimeClock::updateData(Ref<WipeData> data, std::string copyId) {
    detach();
    m_data = std::move(data);
    m_copyId = std::move(copyId);
    if (!m_data) {
        start();
        return updateTimeLabel(0);
    }
    if (!m_data->selectId.empty())
        setTimeLevelIndexById(std::exchange(m_data->selectId, ""));
    if (m_data->leaveTime <= 0)
        return stop();
    m_control->setVisible(false);
    updateTimeLabel(m_data->leaveTime);
    m_countDown = sweeps::countDown(m_copyId, m_data->leaveTime);
    m_countDown->onAdvaneTime = whileAlive([this](double seconds) { advanceTime(seconds); });
}

void TimeClock::setTimeLevelIndex(int index) {
    m_control->setCurrentIndex(index);
    updateTimeLabel(m_data ? m_data->level(index).timeLevel : 0);
}

void TimeClock::setTimeLevelIndexById(std::string_view id) {
    if (!m_data)
        return;
    const std::vector<WipeItemData>& levels = m_data->itemDataList;
    if (const auto found = std::ranges::find(levels, id, &WipeItemData::id); found != levels.end())
        setTimeLevelIndex(static_cast<int>(found - levels.begin()));
}

void TimeClock::start() {
    // A range of a single index hides both arrows.
    m_control->updateData(0, 0);
}

void TimeClock::stop() {
    if (!m_data)
        return;
    detach();
    sweeps::removeCountDown(m_copyId);
    m_control->setVisible(true);
    m_control->updateData(0, static_cast<int>(m_data->itemDataList.size()) - 1);
    setTimeLevelIndex(0);
}

void TimeClock::advanceTime(double seconds) {
    // `seconds` is the time that has passed, not the time left: 3 left and a step of 5 give 0, not
    // -2.
    m_data->leaveTime = std::max(m_data->leaveTime - seconds, 0.0);
    if (m_data->leaveTime > 0)
        return updateTimeLabel(m_data->leaveTime);
    // Stopped first, so that the listener of `onArrive` finds the clock idle again.
    stop();
    tell(onArrive);
}

void TimeClock::roll(Roll direction) {
    // The control has already moved, so this steps back to the old index: after Down from 2 to 1,
    // `before` is 2 and the rows show levels 1, 2 and 3.
    const int before = timeLevelIndex() + (direction == Roll::Down ? 1 : -1);
    m_label->updateTimeLabelTween(m_data->level(before - 1).timeLevel, m_data->level(before).timeLevel,
                                  m_data->level(before + 1).timeLevel, direction);
    tell(onChange);
}

void TimeClock::detach() {
    if (const Ref<CountDownBase> countDown = std::exchange(m_countDown, nullptr))
        countDown->onAdvaneTime = nullptr;
}

} // namespace client::worldMap
