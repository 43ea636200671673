#pragma once

#include <optional>

#include "server/Commands.h"
#include "server/guild/Guild.h"

namespace server::guild {

// All guilds of a game server, as they are now: those of the crowd are founded at the first look, and what
// their members have done since the last one is made up for.
//
//     Guild guild = Guilds(call).need(player, kViceLeader); // Refuses strangers and lower offices.
class Guilds {
public:
    Guilds(World& world, std::string_view server);
    explicit Guilds(Call& call) : Guilds(call.world, call.server) {}
    // Whether anybody has looked yet. Until then nobody is in a guild.
    static bool exist(World& world, std::string_view server);

    std::vector<Guild> ranking() const; // The most donations first.
    std::optional<Guild> find(std::string_view id) const;
    std::optional<Guild> findNamed(std::string_view name) const;
    std::optional<Guild> of(std::string_view player) const; // Ask this: the crowd have no figure "unionsId".
    Guild need(const Player& player, std::string_view lowestOffice = kMember) const;
    Value rows(std::string_view viewer) const; // Of the ranking, each with its "rank".

    Guild found(std::string_view name, std::string_view leader);
    // Ends the player's applications everywhere. Refuses when the guild is full.
    void admit(Guild& guild, std::string_view player, std::string_view office = kMember);
    void dismiss(Guild guild);

    World& world() const { return m_world; }
    const std::string& server() const { return m_server; }

private:
    World& m_world;
    std::string m_server;
    Value m_state;
};

// {"r", "list", "itemcount"} for a page that counts from 0, as all lists of the guild do.
Value pagedReply(const Value& rows, int page, int pageSize);

// Brings the player's figures "unionsId", "unionsName", "officalRank" and "kills" up to date: others may have
// changed his guild.
void settle(Player& player, const Guilds& guilds);

// What a skill in one of the player's slots adds, as a share; 0 when it is in none.
double skillShare(const World& world, const Player& player, std::string_view skill);

} // namespace server::guild
