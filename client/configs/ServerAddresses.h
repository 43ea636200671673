#pragma once

#include <string>
#include <vector>

#include "client/Basics.h"

namespace client {

// Lists of servers, as "server.json" holds them.
class ServerAddresses {
public:
    // Null when the update server or a game server has no usable address. Once stored, such a list would keep
    // the player out, and the client could never ask for a better one.
    static Value parseUsable(std::string text);
    static Value shipped();
    // Whom to ask for a new list, in this order: this list's update servers, then the shipped one's.
    static std::vector<std::string> updateServers(const Value& list);
};

} // namespace client
