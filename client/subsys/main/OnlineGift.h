#pragma once

#include <functional>
#include <string_view>

#include "client/Basics.h"
#include "client/managers/Reminders.h"

namespace client::main {

// The gift for staying online. What it gives is the player's as soon as the server says so, whatever has
// become of the screen that claimed it.
class OnlineGift {
public:
    // The count-down to the next one.
    static constexpr std::string_view kCountDown = reminders::kOnlineClock;

    static Value next(); // {"laveTime", "reward"}; null before the server has told.
    // `done` is called with the reply when the goods are credited and the next gift is known.
    static void claim(std::function<void(const Value& reply)> done);
};

} // namespace client::main
