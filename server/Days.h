#pragma once

#include <cstdint>

namespace server {

// The calendar and the clock of the machine's time zone, as players see them. Times are seconds since 1970.

inline constexpr std::int64_t kHour = 3600;
inline constexpr std::int64_t kDay = 24 * kHour;

int dayOf(std::int64_t time);            // The date, as a number that grows by one at midnight.
int secondOfDay(std::int64_t time);      // What the clock shows.
int weekdayOf(std::int64_t time);        // 0 is Sunday.
std::int64_t clockOf(std::int64_t time); // `dayOf` in seconds plus `secondOfDay`.

// The time at which the clock shows this. If the clock skips that hour, a moment after the gap.
std::int64_t momentOf(std::int64_t clock);
inline std::int64_t momentOf(int day, std::int64_t secondOfDay) {
    return momentOf(day * kDay + secondOfDay);
}
inline std::int64_t startOfDay(int day) {
    return momentOf(day, 0);
}

// Older saves count their days in UTC+8, wherever they were made.
inline constexpr std::int64_t kLeadInOldSaves = 8 * kHour;
constexpr int dayInOldSaves(std::int64_t time) {
    return static_cast<int>((time + kLeadInOldSaves) / kDay);
}
constexpr std::int64_t endOfDayInOldSaves(std::int64_t time) {
    return (dayInOldSaves(time) + 1) * kDay - kLeadInOldSaves;
}

} // namespace server
