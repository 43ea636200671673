/*
 * Keeps the books on sweeps in two places: the progress store holds the seconds left and the
 * moment they were noted, and the timer manager holds a count-down per copy. `begin` fills both.
 * They are cleared apart: `forget` and `forgetEnded` touch the store, `removeCountDown` the timer.
 */
#include "client/subsys/worldMap/Sweeps.h"

#include <vector>

#include "client/managers/CopyProgressManager.h"
#include "client/managers/Reminders.h"
#include "client/managers/TimerManager.h"
#include "engine/base/Time.h"

namespace client::worldMap::sweeps {

namespace {

std::string keyOf(const std::string& copyId) {
    return std::string(reminders::kSweepClock) + "_" + copyId;
}

} // namespace

void begin(const std::string& copyId, double seconds) {
    CopyProgressManager::instance().reduceLaveFightTimes(copyId);
    record(copyId, seconds);
    countDown(copyId, seconds);
}

void record(const std::string& copyId, double secondsLeft) {
    CopyProgressManager& progress = CopyProgressManager::instance();
    progress.wipeRecord().set(copyId, secondsLeft);
    // This time stamp belongs to the seconds just stored; if one were written without the other,
    // `forgetEnded` would measure from the wrong moment.
    progress.wiping().set(copyId, engine::Time::instance().milliseconds());
}

void forget(const std::string& copyId) {
    CopyProgressManager& progress = CopyProgressManager::instance();
    if (progress.wipeRecord().has(copyId))
        progress.wipeRecord().remove(copyId);
    progress.wiping().remove(copyId);
}

bool forgetEnded() {
    CopyProgressManager& progress = CopyProgressManager::instance();
    const double now = static_cast<double>(engine::Time::instance().milliseconds());
    std::vector<std::string> ended;
    for (const auto& [copyId, seconds] : progress.wipeRecord().entries()) {
        // 60 seconds noted at 1,000,000 ms have ended at 1,061,000 ms, as 61 > 60, but not yet at
        // exactly 1,060,000.
        if ((now - progress.wiping()[copyId].toReal()) / 1000 > seconds.toReal())
            ended.push_back(copyId);
    }
    // Removed after the loop above, because taking entries out while walking over them could break
    // the walk.
    for (const std::string& copyId : ended)
        forget(copyId);
    return !ended.empty();
}

Ref<CountDownBase> countDown(const std::string& copyId, double secondsLeft) {
    TimerManager& timers = TimerManager::instance();
    if (Ref<CountDownBase> running = timers.getCountDown(keyOf(copyId))) {
        // The running count-down is kept, and with it the `onComplete` it was given when made.
        running->reset(secondsLeft);
        return running;
    }
    auto made = make<CountDownBase>(secondsLeft);
    made->onComplete = [] { reminders::raise(reminders::kSweepDone); };
    timers.addCountDown(keyOf(copyId), made);
    return made;
}

void removeCountDown(const std::string& copyId) {
    TimerManager::instance().removeCountDown(keyOf(copyId));
}

} // namespace client::worldMap::sweeps
