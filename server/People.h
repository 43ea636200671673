#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "server/Crowd.h"
#include "server/World.h"

namespace server {

// All players of a game server, for ranks, friends, guilds and the arena.

// The crowd grows from the day on which the first adventurer came to the server.
const std::vector<Person>& crowdOf(World& world, std::string_view server);
std::vector<Person> everybody(World& world, std::string_view server); // Those with an account first.

std::optional<Person> findPerson(World& world, std::string_view server, std::string_view id);
// The ids of all whom `findPerson` finds now. A player can be missing for a while: see Missing.h.
using Ids = std::set<std::string, std::less<>>;
Ids presentIds(World& world, std::string_view server);
std::optional<Person> findPersonNamed(World& world, std::string_view server, std::string_view name);

// Notes that others have read or seen something of this player of the crowd at that time, so that nobody is
// told that he was last there before.
void hearOf(World& world, std::string_view server, std::string_view name, std::int64_t time);
inline void hearOf(World& world, std::string_view server, std::string_view name) {
    hearOf(world, server, name, world.now());
}
std::int64_t lastHeardOf(World& world, std::string_view server, std::string_view name); // 0: never.

// The best first: `ranking(world, server, &Person::power)`.
template <class Figure>
std::vector<Person> ranking(World& world, std::string_view server, Figure figure) {
    std::vector<Person> people = everybody(world, server);
    std::ranges::stable_sort(people, std::greater(), figure);
    return people;
}
int rankOf(const std::vector<Person>& ranking, std::string_view id); // From 1; 0 for a stranger.

} // namespace server
