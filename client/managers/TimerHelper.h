#pragma once

#include <functional>
#include <string_view>

namespace client {

// Count-downs to a time of day, in seconds after local midnight.
class TimerHelper {
public:
    static constexpr double kDay = 86400;
    static constexpr double kWeek = 7 * kDay;

    enum class Repeat { Yes, No };
    // `done` gets how many seconds ago the time was: many, if the player was away.
    static void addCountDownByTargetTime(std::string_view key, int target, std::function<void(double)> done,
                                         Repeat repeat = Repeat::Yes, double period = kDay);
    // Whether it is now strictly between the two.
    static bool checkIn(int begin, int end);
};

} // namespace client
