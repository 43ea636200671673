#pragma once

#include <string>
#include <string_view>

namespace client {

// Times as players read them.
class FormatHelper {
public:
    static std::string twoDigits(int number) { return (number <= 9 ? "0" : "") + std::to_string(number); }
    // "01:05"; the minutes go on beyond 59.
    static std::string formatTimeBySecondToMinute(double time, std::string_view separator = ":");
    // The same for minutes: "02:30" hours.
    static std::string formatTimeByMinuteToHour(double time, std::string_view separator = ":") {
        return formatTimeBySecondToMinute(time, separator);
    }
};

} // namespace client
