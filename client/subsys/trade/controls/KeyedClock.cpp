/*
 * Runs a count-down through the shared timer service and reports the time left. start replaces
 * what runs under the key, each tick goes through show, and show keeps the time from falling below
 * 0.
 */
#include "client/subsys/trade/controls/KeyedClock.h"

#include "client/managers/TimerManager.h"
#include "client/utils/Hooks.h"

namespace client::trade {

void KeyedClock::start(double seconds) {
    TimerManager& timers = TimerManager::instance();
    const Ref<CountDownBase> former = timers.getCountDown(m_key);
    // Looked up before the new count-down takes the key. Its onComplete is copied over, so a
    // second start finds it again and still leaves onTimeOver alone.
    const bool isBorrowed = former && former->onComplete;
    show(seconds);
    m_countDown = make<CountDownBase>(m_left);
    if (isBorrowed)
        m_countDown->onComplete = former->onComplete;
    m_countDown->onAdvaneTime = whileAlive([this, isBorrowed](double elapsed) {
        show(m_left - elapsed);
        if (m_left <= 0 && !isBorrowed)
            tell(onTimeOver);
    });
    timers.addCountDown(m_key, m_countDown);
}

void KeyedClock::stop() {
    if (TimerManager::instance().getCountDown(m_key) == m_countDown)
        TimerManager::instance().removeCountDown(m_key);
}

void KeyedClock::cancel() {
    TimerManager::instance().removeCountDown(m_key);
    show(0);
}

void KeyedClock::show(double left) {
    m_left = left > 0 ? left : 0;
    tell(onTick, m_left);
}

} // namespace client::trade
