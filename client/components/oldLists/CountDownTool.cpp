/*
 * Runs count-downs by name, all on one shared timer. Registering one calls its callback at once
 * with the full time; each tick then lowers all of them and calls back with what is left. At 0 a
 * count-down is removed and gets its last call.
 */
#include "client/components/oldLists/CountDownTool.h"

#include <map>

#include "client/Basics.h"
#include "client/utils/FormatHelper.h"
#include "client/utils/Hooks.h"
#include "engine/base/Run.h"
#include "engine/base/Timer.h"

namespace client::oldLists {

namespace {

constexpr double kSecond = 1000;

struct CountDown {
    int left;
    CountDownTool::OnSecond onSecond;
};

struct CountDowns {
    CountDowns() {
        ticks->on(engine::event::kTimer, [this] { tick(); });
        ticks->start();
    }
    void tick() {
        // All are lowered before any callback runs, so a callback that asks for another count-down
        // sees the same tick.
        for (auto& [name, countDown] : byName)
            --countDown.left;
        // Callbacks may register or unregister, which changes byName, so the loop runs over a
        // copy.
        const auto before = byName;
        for (const auto& [name, countDown] : before) {
            const auto now = byName.find(name);
            // One lowered to 4 and begun anew with 10 by an earlier callback no longer matches its
            // copy and waits for the next tick.
            if (now == byName.end() || now->second.left != countDown.left)
                continue; // A callback has ended this count-down, or begun it anew.
            // Removed before its last call, so that the callback can register the same name again
            // without losing it.
            if (countDown.left <= 0)
                byName.erase(now);
            tell(countDown.onSecond, countDown.left);
        }
    }

    // The comparator std::less<> lets find take a string_view without making a string of it.
    std::map<std::string, CountDown, std::less<>> byName;
    Ref<engine::Timer> ticks = make<engine::Timer>(kSecond);
};

} // namespace

void CountDownTool::registerCountDown(std::string_view name, int seconds, OnSecond onSecond) {
    // The old entry must go first, as emplace would leave it in place.
    unregister(name);
    // With 0 or less nothing is stored, and the callback below is the only one. The shared timer
    // isn't restarted, so the first second may be shorter than a whole one.
    if (seconds > 0)
        engine::service<CountDowns>().byName.emplace(name, CountDown{seconds, onSecond});
    tell(onSecond, seconds);
}

void CountDownTool::unregister(std::string_view name) {
    auto& byName = engine::service<CountDowns>().byName;
    if (const auto found = byName.find(name); found != byName.end())
        byName.erase(found);
}

int CountDownTool::getLastSecond(std::string_view name) {
    const auto& byName = engine::service<CountDowns>().byName;
    const auto found = byName.find(name);
    // -1 means that no count-down of that name is running.
    return found == byName.end() ? -1 : found->second.left;
}

std::string CountDownTool::getTextBySecond(double seconds) {
    // Fractions are cut off: 3725.9 becomes 3725, which gives 1 hour and leaves 125 seconds for
    // the second part.
    const int whole = static_cast<int>(seconds);
    return FormatHelper::twoDigits(whole / 3600) + ":" +
           FormatHelper::formatTimeBySecondToMinute(whole % 3600);
}

} // namespace client::oldLists
