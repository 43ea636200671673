/*
 * Shows a countdown that TimerManager drives: start() registers it under a key, advanceTime()
 * takes off the time passed, and stop() removes it.
 */
#include "client/subsys/fingerGuess/Clock.h"

#include <algorithm>
#include <utility>

#include "client/components/Glyphs.h"
#include "client/managers/CountDownBase.h"
#include "client/managers/TimerManager.h"
#include "client/subsys/fingerGuess/FingerGuessData.h"
#include "client/utils/Hooks.h"

namespace client::fingerGuess {

Clock::Clock(engine::Size size, std::string font)
    : m_text(addGlyphs(*this, {0, 0, size.width, size.height}, kPictures, std::move(font))) {}

void Clock::start(double seconds, std::string_view type) {
    m_key = std::string("com.subsys.fingerGuess.game.Clock_").append(type);
    m_time = seconds > 0 ? seconds : 0;
    m_text->setText(std::to_string(Value(m_time).toInt()));
    auto countDown = make<CountDownBase>(m_time);
    countDown->onAdvaneTime = whileAlive([this](double passed) { advanceTime(passed); });
    TimerManager::instance().addCountDown(m_key, countDown);
}

void Clock::stop() {
    // Clearing the key makes a further stop() harmless, such as the one on disposal after the time
    // ran out.
    if (!m_key.empty())
        TimerManager::instance().removeCountDown(std::exchange(m_key, {}));
}

void Clock::advanceTime(double seconds) {
    // Held at 0, so the comparison below is exact: 0.4 left and 1 passed gives 0.
    m_time = std::max(m_time - seconds, 0.0);
    m_text->setText(std::to_string(Value(m_time).toInt()));
    if (m_time == 0) {
        // Stopped before telling, so a handler may start the clock again without losing the new
        // countdown.
        stop();
        tell(onComplete);
    }
}

} // namespace client::fingerGuess
