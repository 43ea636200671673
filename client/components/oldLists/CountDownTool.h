#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace client::oldLists {

// Counts seconds down by name. One that must go on while the player is away belongs to `TimerManager`.
class CountDownTool final {
public:
    using OnSecond = std::function<void(int left)>;

    // Tells at once, then every second, down to 0. The same name again begins anew.
    static void registerCountDown(std::string_view name, int seconds, OnSecond onSecond);
    static void unregister(std::string_view name);
    static int getLastSecond(std::string_view name); // -1 when there is none.

    static std::string getTextBySecond(double seconds); // "01:02:03"
};

} // namespace client::oldLists
