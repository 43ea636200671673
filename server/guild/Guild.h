#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "server/People.h"

namespace server::guild {

// Offices are compared as texts.
inline constexpr std::string_view kLeader = "400000";
inline constexpr std::string_view kViceLeader = "300000";
inline constexpr std::string_view kElder = "200000";
inline constexpr std::string_view kMember = "100000";

// One guild, live: what is written is kept. Good for one command; `Guilds` finds them.
class Guild {
public:
    Guild(World& world, std::string_view server, Value state);

    std::string id() const { return m_state["id"].toText(); } // Digits.
    std::string name() const { return m_state["name"].toText(); }
    std::string emblem() const; // The id of a head picture.
    int level() const { return levelRow()["lv"].toInt(); }
    Value levelRow() const; // Of "UNIONS" in the table "unions".
    int size() const { return static_cast<int>(m_state["members"].size()); }
    int capacity() const { return levelRow()["members"].toInt(); }
    Value note() const { return m_state["note"]; }
    void setNote(std::string_view note) { m_state.set("note", note); }
    Value data(std::string_view feature); // A feature's own live object.

    std::vector<std::string> memberIds() const;
    std::vector<Person> members() const; // The highest office first, then by donations.
    std::string leaderId() const;
    bool has(std::string_view player) const { return m_state["members"].has(player); }
    std::string officeOf(std::string_view player) const;                     // Empty for a stranger.
    void needOffice(std::string_view player, std::string_view lowest) const; // Else it refuses.
    bool hasSeatFor(std::string_view office) const;
    void setOffice(std::string_view player, std::string_view office);
    Value record(std::string_view player) const { return m_state["members"][player]; } // Live.
    void remove(std::string_view player);
    Value applications() { return data("applications"); } // {player id: when}

    std::int64_t donations() const { return m_state["donations"].toInt64(); }
    std::int64_t donationsOf(std::string_view player) const { return record(player)["donations"].toInt64(); }
    std::int64_t weeklyDonationsOf(std::string_view player) const;
    // Those to the guilds that he has left count, too: they stay his own, while offices are earned anew.
    std::int64_t allDonationsOf(Player& player) const;
    Value donorRow(Player& player) const; // Of "PERSON" in the table: slots and the daily limit.
    // Adds to the guild's total, and to the player's own if he is a member. No total falls below 0.
    void donate(std::string_view player, std::int64_t amount) { donate(player, amount, m_world->today()); }
    void donate(std::string_view player, std::int64_t amount, int day);

    Value skills() { return data("skills"); } // {key: level}
    int skillPoints() const;
    int highestLevelOf(std::string_view skill) const;

    // As lists of guilds show it; `Guilds::rows` adds the rank.
    Value row(std::string_view viewer = {}) const;
    // What the bar on top of the guild's views shows to a member.
    Value summary(std::string_view viewer) const;

private:
    World* m_world;
    std::string m_server;
    Value m_state;
};

} // namespace server::guild
