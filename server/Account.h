#pragma once

#include <string>
#include <string_view>

#include "server/Basics.h"

namespace server {

// Who may log in, with an adventurer on each game server.
struct Account {
    std::string name;
    Value data; // {"name", "secret", "number", "session", "players": {server: player}}

    // What was answered last, in case the answer got lost.
    std::string lastBatch = {};
    std::string lastReply = {};

    std::string saved = {}; // `data` as it is on the disk.
    // The last answer as it stood at the last save; it holds again when the next one fails.
    std::string savedBatch = {};
    std::string savedReply = {};

    Value player(std::string_view server) const { return data["players"][server]; }
};

} // namespace server
