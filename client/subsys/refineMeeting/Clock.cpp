/*
 * Counts the trial's `leaveTime` down in the caller's own data and writes it as hours, minutes and
 * seconds. The count-down is held by `TimerManager` under one name, so it can go on when the clock
 * is gone.
 */
#include "client/subsys/refineMeeting/Clock.h"

#include <algorithm>

#include "client/components/Glyphs.h"
#include "client/managers/CountDownBase.h"
#include "client/managers/Reminders.h"
#include "client/managers/TimerManager.h"
#include "client/utils/FormatHelper.h"
#include "client/utils/Hooks.h"

namespace client::refineMeeting {

Clock::Clock(engine::Size size)
    : m_text(addGlyphs(*this, {0, 0, size.width, size.height}, kPictures, "font2/")) {
    m_text->setText("99l99l99");
}

void Clock::setData(RefineMeetingData& data) {
    // Kept as a pointer, so the data must outlive the clock's use of it.
    m_data = &data;
    auto countDown = make<CountDownBase>(data.leaveTime);
    // Tied to this clock, while `onComplete` below isn't: the reminder still comes after the
    // screen is closed.
    countDown->onAdvaneTime = whileAlive([this](double seconds) { advanceTime(seconds); });
    countDown->onComplete = [] { reminders::raise(reminders::kTrialDone); };
    TimerManager::instance().addCountDown(CLOCK, countDown);
    write(data.leaveTime);
}

void Clock::updateCountDown() {
    if (m_data->leaveTime <= 0)
        return stop(); // The player is looking at it, and needs no reminder.
    // There may be no count-down left under this name, and then just the text is renewed.
    if (const Ref<CountDownBase> countDown = TimerManager::instance().getCountDown(CLOCK))
        countDown->reset(m_data->leaveTime);
    write(m_data->leaveTime);
}

void Clock::stop() {
    TimerManager::instance().removeCountDown(CLOCK);
    write(0);
}

void Clock::advanceTime(double seconds) {
    // Held at exactly 0, since `GamePanel::showProgress` tests for the end with `== 0`.
    m_data->leaveTime = std::max(m_data->leaveTime - seconds, 0.0);
    write(m_data->leaveTime);
    tell(onUpdate);
}

void Clock::write(double seconds) {
    // Parts of a second are dropped. 5025 seconds give 1, 83 % 60 = 23 and 45, with the glyph "l"
    // between them.
    const int whole = Value(seconds).toInt();
    m_text->setText(FormatHelper::twoDigits(whole / 3600) + "l" + FormatHelper::twoDigits(whole / 60 % 60) +
                    "l" + FormatHelper::twoDigits(whole % 60));
}

} // namespace client::refineMeeting
