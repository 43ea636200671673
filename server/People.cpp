/*
 * Treats players with an account and the made-up crowd as one set of people. Searches by id or
 * name try the accounts first and the crowd only after that, and the list of everybody has the
 * same order. How far the crowd has grown depends on the player who has been on the server
 * longest. When somebody was last heard of is kept by name in the server's shared data.
 */
#include "server/People.h"

#include "engine/base/Text.h"

namespace server {

namespace {

// The key is a pointer to a member, so one search serves both ids and names.
std::optional<Person> findInCrowd(World& world, std::string_view server, std::string Person::*key,
                                  std::string_view value) {
    const std::vector<Person>& crowd = crowdOf(world, server);
    auto found = std::ranges::find(crowd, value, key);
    return found == crowd.end() ? std::nullopt : std::optional(*found);
}

} // namespace

const std::vector<Person>& crowdOf(World& world, std::string_view server) {
    int days = 0;
    for (const auto& [name, account] : world.accounts.all()) {
        // Accounts that have no player on this server are left out. With players who came 3 and 10
        // days ago the result is 10, and with none at all it stays 0.
        if (const Player player(account->player(server)); player.created() > 0)
            days = std::max(days, world.today() - player.firstDay());
    }
    return world.crowds[std::string(server)].after(world, days);
}

std::vector<Person> everybody(World& world, std::string_view server) {
    std::vector<Person> people;
    for (const Player& player : world.players(server))
        people.emplace_back(world, player);
    const std::vector<Person>& crowd = crowdOf(world, server);
    people.insert(people.end(), crowd.begin(), crowd.end());
    return people;
}

std::optional<Person> findPerson(World& world, std::string_view server, std::string_view id) {
    if (std::optional<Player> player = world.findPlayer(server, id))
        return Person(world, *player);
    return findInCrowd(world, server, &Person::id, id);
}

// One pass collects all ids in a set, so that testing many of them needs no search through
// accounts and crowd for each.
Ids presentIds(World& world, std::string_view server) {
    Ids ids;
    for (const auto& [name, account] : world.accounts.all())
        ids.insert(account->player(server)["user"]["uid"].toText());
    for (const Person& person : crowdOf(world, server))
        ids.insert(person.id);
    return ids;
}

std::optional<Person> findPersonNamed(World& world, std::string_view server, std::string_view typed) {
    const std::string name = engine::trimName(typed);
    for (const Player& player : world.players(server)) {
        // Both names are trimmed in the same way before they are compared; names of the crowd are
        // taken as they stand.
        if (engine::trimName(player.name()) == name)
            return Person(world, player);
    }
    return findInCrowd(world, server, &Person::name, name);
}

void hearOf(World& world, std::string_view server, std::string_view name, std::int64_t time) {
    // Keeps the later time, so a note about an older event doesn't set it back: after 500, a note
    // of 300 leaves 500.
    world.shared(server, "heardOf").set(name, std::max(time, lastHeardOf(world, server, name)));
}

std::int64_t lastHeardOf(World& world, std::string_view server, std::string_view name) {
    return world.shared(server, "heardOf")[name].toInt64();
}

int rankOf(const std::vector<Person>& ranking, std::string_view id) {
    auto found = std::ranges::find(ranking, id, &Person::id);
    // Places count from 0 and ranks from 1, which leaves 0 free for somebody who isn't in the
    // ranking.
    return found == ranking.end() ? 0 : static_cast<int>(found - ranking.begin()) + 1;
}

} // namespace server
