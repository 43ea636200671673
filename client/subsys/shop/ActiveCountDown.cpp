/*
 * Shows the time left in three fields: days, hours and minutes. `updateData` stores the seconds
 * and registers a countdown under a fixed key; its ticks go to `onTick`, which lowers the stored
 * rest and rewrites the fields. They stay blank until the first tick. Disposal removes the
 * countdown by the same key.
 */
#include "client/subsys/shop/ActiveCountDown.h"

#include "client/components/Labels.h"
#include "client/managers/TimerManager.h"
#include "client/utils/FormatHelper.h"

namespace client::shop {

namespace {

constexpr std::string_view kKey = "com.subsys.shop.control.ActiveCountDown";
constexpr engine::Size kField{40, 32};
constexpr double kStep = 68; // The banner has the units in between.
constexpr int kMinutesAnHour = 60;
constexpr int kMinutesADay = 24 * kMinutesAnHour;

} // namespace

ActiveCountDown::ActiveCountDown() {
    for (std::size_t i = 0; i < m_fields.size(); ++i)
        m_fields[i] = addLabel(*this, {kStep * double(i), 0, kField.width, kField.height}, "", centred(20));
}

ActiveCountDown::~ActiveCountDown() = default;

void ActiveCountDown::updateData(double secondsLeft) {
    // Written as a negation so that NaN is turned away too, along with zero and negative times.
    if (!(secondsLeft > 0))
        return;
    m_left = secondsLeft;
    auto countDown = make<CountDownBase>(secondsLeft);
    countDown->onAdvaneTime = whileAlive([this](double seconds) { onTick(seconds); });
    TimerManager::instance().addCountDown(kKey, countDown);
}

void ActiveCountDown::onTick(double seconds) {
    m_left = std::max(0.0, m_left - seconds);
    // For example, 93780 seconds are 1563 minutes: 1563 / 1440 gives 1 day, the remaining 123 give
    // 2 hours and 3 minutes.
    const int minutes = Value(m_left / 60).toInt();
    const int parts[] = {minutes / kMinutesADay, minutes % kMinutesADay / kMinutesAnHour,
                         minutes % kMinutesAnHour};
    for (std::size_t i = 0; i < m_fields.size(); ++i)
        m_fields[i]->setText(FormatHelper::twoDigits(parts[i]));
}

void ActiveCountDown::onDispose() {
    TimerManager::instance().removeCountDown(kKey);
}

} // namespace client::shop
