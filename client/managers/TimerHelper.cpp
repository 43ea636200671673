/*
 * Turns a time of day into a count-down and leaves the counting to TimerManager. A repeating one
 * resets the same object and adds it again under its key each time it completes.
 */
#include "client/managers/TimerHelper.h"

#include <cmath>
#include <string>

#include "client/managers/TimerManager.h"
#include "engine/base/Time.h"

namespace client {

namespace {

int secondsOfDay() {
    return engine::Time::instance().local().secondOfDay();
}

} // namespace

void TimerHelper::addCountDownByTargetTime(std::string_view key, int target, std::function<void(double)> done,
                                           Repeat repeat, double period) {
    double wait = target - secondsOfDay();
    // A time already past today means tomorrow: at 36000 a target of 32400 gives -3600, so the
    // wait is 82800. A target equal to now gives 0.
    Ref<CountDownBase> countDown = make<CountDownBase>(wait >= 0 ? wait : wait + kDay);
    // The callback holds a bare pointer, since a Ref to its own owner would keep both alive. A
    // counter of -100 means 100 seconds late: `done` gets 100, and with a period of 86400 the next
    // wait is 86300.
    countDown->onComplete = [key = std::string(key), done = std::move(done), repeat, period,
                             countDown = countDown.get()] {
        if (done)
            done(-countDown->timeCounter());
        if (repeat == Repeat::No)
            return;
        // If this one ended late, the next one is shorter, so that it ends at its time of day again.
        countDown->reset(period + std::fmod(countDown->timeCounter(), period));
        TimerManager::instance().addCountDown(key, countDown);
    };
    TimerManager::instance().addCountDown(key, countDown);
}

bool TimerHelper::checkIn(int begin, int end) {
    int now = secondsOfDay();
    return begin < now && now < end;
}

} // namespace client
