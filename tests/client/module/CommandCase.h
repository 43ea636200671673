#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// One call of a request wrapper, and what the server must get for it.
struct CommandCase {
    std::string_view command;
    std::string_view params; // JSON, in the server's order.
    void (*call)(OnReply done);
    PlayerWaits waits = PlayerWaits::Yes;
    int replies = 1; // 0: the call never uses `done`.
};

} // namespace client
