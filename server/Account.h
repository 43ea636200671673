#pragma once

#include <string>
#include <string_view>

#include "server/Basics.h"

namespace server {

// An account that may log in. It has at most one adventurer on each game server.
struct Account {
    std::string name;
    Value data; // {"name", "secret", "number", "session", "players": {server: player}}

    // The last batch and its reply: if the reply got lost, the client sends the batch again and gets this.
    std::string lastBatch = {};
    std::string lastReply = {};

    std::string saved = {}; // `data` as it is on the disk.
    // `lastBatch` and `lastReply` as of the last save; they are restored when the next save fails.
    std::string savedBatch = {};
    std::string savedReply = {};

    Value player(std::string_view server) const { return data["players"][server]; }
};

} // namespace server
