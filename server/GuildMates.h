#pragma once

#include <string_view>
#include <vector>

#include "server/People.h"

namespace server {

struct GuildMate {
    Person person;
    int office = 0; // A key of "OFFICAL" in the table "unions"; 0 for none.
};

// Who talks in a guild's channel. Nobody for an empty id.
std::vector<GuildMate> guildMates(World& world, std::string_view server, std::string_view guildId);

} // namespace server
