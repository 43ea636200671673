#pragma once

#include <cstdint>

namespace server {

// The calendar and the clock on the wall of the machine's time zone, as its players see them. Times are
// seconds since 1970.

inline constexpr std::int64_t kHour = 3600;
inline constexpr std::int64_t kDay = 24 * kHour;

int dayOf(std::int64_t time);            // The date, as a number that grows by one at midnight.
int secondOfDay(std::int64_t time);      // What the clock shows.
int weekdayOf(std::int64_t time);        // 0 is Sunday.
std::int64_t clockOf(std::int64_t time); // Both: `dayOf` in seconds, and `secondOfDay`.

// When the clock shows that, or the next moment after an hour that it skips.
std::int64_t momentOf(int day, std::int64_t secondOfDay);
inline std::int64_t startOfDay(int day) {
    return momentOf(day, 0);
}

// Saves used to have the days of UTC+8, wherever they were made.
inline constexpr std::int64_t kLeadInOldSaves = 8 * kHour;
constexpr int dayInOldSaves(std::int64_t time) {
    return static_cast<int>((time + kLeadInOldSaves) / kDay);
}
constexpr std::int64_t endOfDayInOldSaves(std::int64_t time) {
    return (dayInOldSaves(time) + 1) * kDay - kLeadInOldSaves;
}

} // namespace server
