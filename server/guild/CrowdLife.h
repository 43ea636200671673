#pragma once

#include "server/guild/Guilds.h"

// What the crowd does in guilds, by content/rules/guilds.json. All of it follows from their ids and the
// clock.
namespace server::guild {

void foundCrowdGuilds(Guilds& guilds);
// Members donate; leaders research, give offices to those who have earned one, and drop those who stay away.
void liveThroughDay(Guilds& guilds, int day);
// Leaders answer those who have waited long enough. Those without a guild apply to players' guilds.
void handleApplications(Guilds& guilds);

// One of the rules' texts, with the guild's name in it.
std::string wordsAbout(World& world, std::string_view key, std::string_view guildName);

} // namespace server::guild
