#include "server/Days.h"

#include <algorithm>
#include <ctime>

namespace server {

namespace {

// How many seconds the local clock is ahead of UTC, daylight saving included.
std::int64_t leadAt(std::int64_t time) {
    const std::time_t seconds = time;
    std::tm parts{};
    return localtime_r(&seconds, &parts) ? parts.tm_gmtoff : 0;
}

} // namespace

int dayOf(std::int64_t time) {
    return static_cast<int>(clockOf(time) / kDay);
}

int secondOfDay(std::int64_t time) {
    return static_cast<int>(clockOf(time) % kDay);
}

int weekdayOf(std::int64_t time) {
    constexpr int kFirstWeekday = 4; // 1970 began on a Thursday.
    return (dayOf(time) + kFirstWeekday) % 7;
}

std::int64_t clockOf(std::int64_t time) {
    return time + leadAt(time);
}

std::int64_t momentOf(std::int64_t clock) {
    // On a day when the clock is changed, one of these two moments can be wrong, or both.
    const auto [first, last] = std::minmax({clock - leadAt(clock - kDay), clock - leadAt(clock + kDay)});
    return clockOf(first) == clock ? first : last;
}

} // namespace server
