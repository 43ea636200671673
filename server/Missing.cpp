/*
 * Moves whoever is not present out of guild members, applications and friends' lists into a
 * waiting room beside each list, and back again once he is there. The ids of those present are
 * gathered once and serve for all lists. Guilds need more: one without a leader gets a deputy,
 * whose former office is noted in his record and given back when he steps down. Challenges have no
 * waiting room; open ones of a missing attacker are dropped.
 */
#include "server/Missing.h"

#include <algorithm>
#include <span>

#include "server/guild/Guild.h"

namespace server {

namespace {

using guild::Guild;

constexpr std::string_view kFormerOffice = "formerOffice"; // Of a member who stands in for the leader.

std::string waitingRoomOf(const std::string& list) {
    return list + ".missing";
}

bool holdsAnyOf(const Ids& present, const Value& list) {
    return std::ranges::any_of(list.entries().keys(),
                               [&](const std::string& id) { return present.contains(id); });
}

// Of {id: anything}: whoever is missing waits beside the list until he is there again.
void sortOut(Value owner, const std::string& list, const Ids& present) {
    const std::string room = waitingRoomOf(list);
    // Copies, because moving an entry changes the very objects whose keys the loops walk over.
    const Value listed = owner[list].copy();
    const Value waiting = owner[room].copy();
    const auto move = [&](const std::string& id, const std::string& from, const std::string& to) {
        // The room is made only when somebody has to move, so lists with nobody missing stay as
        // they are.
        if (!owner.has(to))
            owner.set(to, Value::object());
        Value(owner[to]).set(id, owner[from][id]);
        Value(owner[from]).remove(id);
    };
    for (const std::string& id : listed.entries().keys()) {
        if (!present.contains(id))
            move(id, list, room);
    }
    for (const std::string& id : waiting.entries().keys()) {
        if (present.contains(id))
            move(id, room, list);
    }
}

void appoint(Guild guild, const std::string& deputy) {
    // The old office must be noted before the next line overwrites it.
    guild.record(deputy).set(kFormerOffice, guild.officeOf(deputy));
    guild.setOffice(deputy, guild::kLeader);
}

void stepBack(Guild guild, const std::string& deputy) {
    const std::string former = guild.record(deputy)[kFormerOffice].toText();
    // A leader who wasn't standing in for anyone has no former office noted, and becomes a plain
    // member.
    guild.setOffice(deputy, former.empty() ? guild::kMember : former);
    guild.record(deputy).remove(kFormerOffice);
}

// Somebody leads until the leader is back. Where nobody is left, the members stay where they are.
void sortOutMembers(Guild guild, const Value& state, const Ids& present) {
    // Taken before the sorting, which empties the room of those who are back: further down this
    // copy tells who has just returned.
    const Value waited = state[waitingRoomOf("members")].copy();
    // Past this check somebody present is in the list after the sorting, and `members.front()`
    // relies on that.
    if (!holdsAnyOf(present, state["members"]) && !holdsAnyOf(present, waited))
        return;
    sortOut(state, "members", present);
    std::vector<std::string> leaders = guild.memberIds();
    std::erase_if(leaders, [&](const std::string& id) { return guild.officeOf(id) != guild::kLeader; });
    if (leaders.empty()) {
        std::vector<Person> members = guild.members();
        // Brings those who are not of the crowd to the front and keeps the order otherwise. The
        // first of them stands in, or the first of the crowd when there is nobody else.
        std::ranges::stable_partition(members, [](const Person& one) { return !one.isCrowd; });
        return appoint(guild, members.front().id);
    }
    // False sorts before true: a leader in his own right comes before deputies, and among equals
    // one who has just returned comes before one who stayed. If deputy B went missing and C stood
    // in for him, B leads again on his return and C steps back.
    std::ranges::stable_sort(leaders, {}, [&](const std::string& id) {
        return std::pair(guild.record(id).has(kFormerOffice), !waited.has(id));
    });
    for (const std::string& other : std::span(leaders).subspan(1))
        stepBack(guild, other);
}

} // namespace

void setAsideTheMissing(World& world, std::string_view server) {
    const Ids present = presentIds(world, server);
    const Value guilds = world.shared(server, "guilds")["all"];
    for (const auto& [id, state] : guilds.entries()) {
        sortOutMembers(Guild(world, server, state), state, present);
        sortOut(state, "applications", present);
    }
    for (Player& player : world.players(server)) {
        for (const char* list : {"follows", "fans"})
            sortOut(player.data("friends"), list, present);
    }
    Value challenges = world.shared(server, "challenges")["list"];
    // Backwards, so that a removal doesn't shift the places still to come. Challenges with an
    // outcome stay, whoever made them.
    for (int i = static_cast<int>(challenges.size()) - 1; i >= 0; --i) {
        if (!challenges[i].has("outcome") && !present.contains(challenges[i]["attacker"].text()))
            challenges.remove(i); // Nobody could answer it.
    }
}

} // namespace server
