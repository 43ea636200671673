#pragma once

#include <cstdint>

namespace server {

// The game's calendar, which is that of its players. Times are seconds since 1970.

inline constexpr std::int64_t kHour = 3600;
inline constexpr std::int64_t kDay = 24 * kHour;
inline constexpr std::int64_t kTimeZone = 8 * kHour;

constexpr int dayOf(std::int64_t time) {
    return static_cast<int>((time + kTimeZone) / kDay);
}

constexpr std::int64_t startOfDay(int day) {
    return day * kDay - kTimeZone;
}

constexpr int secondOfDay(std::int64_t time) {
    return static_cast<int>(time - startOfDay(dayOf(time)));
}

// 0 is Sunday.
constexpr int weekdayOf(std::int64_t time) {
    constexpr int kFirstWeekday = 4; // 1970 began on a Thursday.
    return (dayOf(time) + kFirstWeekday) % 7;
}

} // namespace server
