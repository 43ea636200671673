#pragma once

#include <algorithm>
#include <optional>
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
std::optional<Person> findPersonNamed(World& world, std::string_view server, std::string_view name);

// Notes that this player of the crowd has just written or sent something, and so can't be shown as away.
void hearOf(World& world, std::string_view server, std::string_view name);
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
