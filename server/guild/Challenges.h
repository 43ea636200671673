#pragma once

#include "server/guild/Guilds.h"

namespace server::guild {

// The challenges between the guilds of a game server, as they are now: the crowd has answered those that it
// wanted to, and those that nobody accepted in time are won. Good for one command.
class Challenges {
public:
    explicit Challenges(const Guilds& guilds);

    std::int64_t secondsUntilOpen() const; // 0 while they are open.

    void issue(const Guild& from, const Person& attacker, const Guild& to);
    void accept(Value challenge, const Person& accepter); // Fights it.
    // Now and then, a member from the crowd challenges this guild on behalf of his own; the guild that this
    // one robbed last comes first.
    void provoke(Guild& guild, const Person& member);

    const Value& all() const { return m_state["list"]; }       // The newest first.
    Value need(std::string_view id, const Guild& party) const; // Live. Refuses if `party` has no part in it.
    Value rowOf(const Value& challenge, const Guild& viewer, std::string_view player) const;
    static Value recordFor(const Value& challenge, const Guild& viewer); // Its id.

private:
    void catchUp(Value challenge);
    void decide(Value challenge, std::string_view outcome);
    void credit(const Value& guildId, const Value& fighter, bool hasWon);

    const Guilds& m_guilds;
    World& m_world;
    Value m_rules;
    Value m_state;
};

} // namespace server::guild
