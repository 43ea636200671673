/*
 * Counts down to the merchant's next offers and shows the time as hours, minutes and seconds.
 * start() sets the remaining seconds and registers an endless countdown, whose ticks onTick()
 * subtracts. Below zero it tells onComplete, whose owner can call start() again with a new time.
 */
#include "client/subsys/mysteryShop/CountTimeClock.h"

#include <limits>

#include "client/components/Labels.h"
#include "client/managers/TimerManager.h"
#include "client/utils/FormatHelper.h"
#include "client/utils/Hooks.h"

namespace client::mysteryShop {

namespace {

constexpr std::string_view kKey = "com.subsys.mysteryShop.countTime.CountTimeClock";
constexpr engine::Rectangle kText{0, 0, 110, 34};
constexpr int kHour = 3600;
constexpr double kUsualRound = 6 * kHour; // Until the server says better.
constexpr double kPauseAfterZero = 5;     // Else a server that says 0 would be asked in every frame.

} // namespace

CountTimeClock::CountTimeClock() : m_text(addLabel(*this, kText, "", outlined(21))) {
    m_text->setName("clock");
}

void CountTimeClock::start(double seconds) {
    m_left = seconds > 0 ? seconds : kPauseAfterZero;
    auto endless = make<CountDownBase>(std::numeric_limits<double>::infinity());
    endless->onAdvaneTime = whileAlive([this](double passed) { onTick(passed); });
    TimerManager::instance().addCountDown(kKey, endless);
}

void CountTimeClock::onTick(double seconds) {
    m_left -= seconds;
    if (m_left < 0) {
        // Set first, so that a start() made within onComplete is not overwritten.
        m_left = kUsualRound;
        tell(onComplete);
        return;
    }
    // With 3725 seconds left this gives 1 hour, and 125 seconds for the minutes part.
    const int left = Value(m_left).toInt();
    m_text->setText(FormatHelper::twoDigits(left / kHour) + ":" +
                    FormatHelper::formatTimeBySecondToMinute(left % kHour));
}

void CountTimeClock::onDispose() {
    TimerManager::instance().removeCountDown(kKey);
}

} // namespace client::mysteryShop
