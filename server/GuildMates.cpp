/*
 * Lists a guild's members with their offices, and nobody when the guild is not found.
 */
#include "server/GuildMates.h"

#include "server/guild/Guilds.h"

namespace server {

std::vector<GuildMate> guildMates(World& world, std::string_view server, std::string_view guildId) {
    std::vector<GuildMate> mates;
    // Asked first, so that no `Guilds` is set up for a server that has none.
    if (guildId.empty() || !guild::Guilds::exist(world, server))
        return mates;
    if (const std::optional<guild::Guild> guild = guild::Guilds(world, server).find(guildId)) {
        for (const Person& member : guild->members())
            mates.push_back({member, Value(guild->officeOf(member.id)).toInt()});
    }
    return mates;
}

} // namespace server
