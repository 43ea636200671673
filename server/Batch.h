#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "server/Basics.h"

namespace server {

// What a client sends at once: commands for one game server, under its session.
struct Batch {
    std::string server;  // "update" before the player has chosen one.
    std::string session; // "0" before the login.
    std::string id;      // The same when it is sent again.
    Value commands;      // [{"m": name, "c": call, "p": parameters}]

    // "/s2/0?4821:183402|%5B…"; nothing when it is no batch.
    static std::optional<Batch> read(std::string_view target);
};

} // namespace server
