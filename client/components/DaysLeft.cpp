/*
 * Shows the rest of a running time, split over the fields that were added. `updateData` registers
 * a count-down with `TimerManager` under the view's key, its ticks lead to `show`, and disposal
 * removes it. Add the fields first, since `show` skips a value that it has already shown.
 */
#include "client/components/DaysLeft.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/managers/TimerManager.h"
#include "client/utils/FormatHelper.h"

namespace client {

namespace {

// For 93784 seconds the fields get 1, 2, 3 and 4; with three fields the last 4 are dropped. More
// than four fields would read past the end.
constexpr int kUnits[] = {86400, 3600, 60, 1};

} // namespace

DaysLeft::DaysLeft(std::string_view key) : m_key(key) {
    setVisible(false);
    setTouchable(false);
}

void DaysLeft::addField(const engine::Rectangle& place, double textSize) {
    m_fields.push_back(addLabel(*this, place, "", centred(textSize)));
}

void DaysLeft::updateData(double seconds) {
    // Written as a negation so that not-a-number is turned away too.
    if (!(seconds > 0))
        return;
    const auto countDown = make<CountDownBase>(seconds);
    // A plain pointer, because a counted one would make the count-down own itself through its
    // callback.
    countDown->onAdvaneTime =
        whileAlive([this, countDown = countDown.get()](double) { show(countDown->timeCounter()); });
    countDown->onComplete = whileAlive([this] { show(0); });
    TimerManager::instance().addCountDown(m_key, countDown);
    setVisible(true);
    show(seconds);
}

void DaysLeft::show(double seconds) {
    int left = std::max(0, Value(seconds).toInt());
    if (std::exchange(m_shown, left) == left)
        return;
    for (std::size_t i = 0; i < m_fields.size(); ++i) {
        m_fields[i]->setText(FormatHelper::twoDigits(left / kUnits[i]));
        left %= kUnits[i];
    }
}

void DaysLeft::onDispose() {
    TimerManager::instance().removeCountDown(m_key);
}

} // namespace client
