#pragma once

#include <cstdint>

namespace engine {

struct LocalTime {
    int year = 1970;
    int month = 1; // 1 to 12.
    int day = 1;
    int hour = 0;
    int minute = 0;
    int second = 0;
    int weekday = 4; // 0 is Sunday.

    int secondOfDay() const { return hour * 3600 + minute * 60 + second; } // What the clock shows.
};

// The run's time of day and monotonic clock. App::step moves it by what it is told, so that a test decides
// what time it is; in play App::loop brings it up to the real clocks in each frame, sleep included.
class Time {
public:
    static Time& instance();

    std::int64_t milliseconds() const { return m_milliseconds; } // Since the start of the run.
    // When the machine last woke from its sleep, by the same clock; long ago if it has not slept.
    std::int64_t wokeAt() const { return m_wokeAt; }
    double wallSeconds() const { return m_wallSeconds; } // Since 1970, UTC.
    LocalTime local() const { return localAt(m_wallSeconds); }
    LocalTime localAt(double wallSeconds) const;

    void advance(double seconds);
    void setWall(double secondsSince1970);

private:
    double m_elapsed = 0;
    std::int64_t m_milliseconds = 0;
    std::int64_t m_wokeAt = -(std::int64_t{1} << 40);
    double m_wallSeconds = 0;
};

} // namespace engine
