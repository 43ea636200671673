#pragma once

#include "server/guild/Guilds.h"
#include "server/guild/Siege.h"

namespace server::guild {

// The war for the cities of a game server, as it stands now: what was due has been fought. Once a week
// the guilds that signed up for a city meet in pairs, round by round, and the last one left holds it. Its
// owner is among them, unless it has signed up for another one or has no players.
//
// A city is {"owner", "veterans": {player}, "signed": [guild], "battles": [battle], "records": [battle]}, a
// battle {"round", "top", "bottom"} and, once it is fought, {"recid", "winner", "topName", "bottomName"}.
class CityWar {
public:
    // The numbers are those that clients know.
    enum class Phase { Peace, BeforeSigning, Signing, BeforeEntry, Entry, Fighting };

    explicit CityWar(const Guilds& guilds);
    static bool exists(World& world, std::string_view server); // Whether anybody has looked yet.

    const Value& rules() const { return m_rules; }
    Phase phase() const;
    std::int64_t secondsOfPhase() const;
    std::int64_t secondsUntil(int round) const; // Below 0 once it has begun.
    std::int64_t secondsOfFighting() const;     // 0 before and after.
    Value schedule() const;                     // {"sign", "join"} of the next day of war.

    const Value& cities() const { return m_state["cities"]; } // By id.
    Value need(std::string_view city) const;                  // Refuses one that is not open.
    std::string cityOwnedBy(const Guild& guild) const;        // This and the next: empty for none.
    std::string citySignedBy(const Guild& guild) const;
    void sign(const Guild& guild, std::string_view city);

    std::vector<Value> battlesOf(const Guild& guild) const; // Today's, as far as they are known.
    Value entrants() const { return m_state["entrants"]; }  // Live: {player: battles that they have watched}.
    Army armyOf(const Value& guildId) const;

private:
    void beginDay(int day);
    void catchUp();
    void signOwners();
    void signCrowd(bool withPlayers, int most);
    void pair(Value city, const Value& guildIds, int round);
    void fightDue(const std::string& cityId);
    void fight(Value battle);
    void conquer(const std::string& cityId, const Value& guildId);
    bool isDayOfWar(int day) const;
    std::int64_t clock() const; // The time on the day of war; more than 24 hours on the next.

    const Guilds& m_guilds;
    World& m_world;
    Value m_rules;
    Value m_table;
    Value m_state;
};

} // namespace server::guild
