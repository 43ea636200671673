#include "engine/base/Time.h"

#include <cmath>
#include <ctime>

#include "engine/base/Run.h"

namespace engine {

namespace {
constexpr double kLongestFrame = 3; // After a longer one, the machine has slept.
}

Time& Time::instance() {
    return service<Time>();
}

LocalTime Time::localAt(double wallSeconds) const {
    std::time_t seconds = static_cast<std::time_t>(std::floor(wallSeconds));
    std::tm parts{};
    if (!localtime_r(&seconds, &parts))
        return {};
    return {parts.tm_year + 1900, parts.tm_mon + 1, parts.tm_mday, parts.tm_hour,
            parts.tm_min,         parts.tm_sec,     parts.tm_wday};
}

void Time::advance(double seconds) {
    m_elapsed += seconds;
    m_wallSeconds += seconds;
    // Sixty steps of a sixtieth are a second, though their sum lies a hair below.
    m_milliseconds = static_cast<std::int64_t>(m_elapsed * 1000 + 1e-6);
    if (seconds > kLongestFrame)
        m_wokeAt = m_milliseconds;
}

void Time::setWall(double secondsSince1970) {
    m_wallSeconds = secondsSince1970;
}

} // namespace engine
