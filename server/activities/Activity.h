#pragma once

#include <string>
#include <string_view>

#include "server/Daily.h"
#include "server/Player.h"
#include "server/World.h"

namespace server {

// One entry of content/rules/activities.json as it stands for a player: level, hours and the tries of the
// day.
class Activity {
public:
    Activity(World& world, Player& player, std::string name);

    const Value& rules() const { return m_rules; } // Only to be read.
    Value state() { return m_player.data(m_name); }

    bool isInHours() const;
    std::int64_t secondsToChange() const; // Until it opens or closes; -1 for one that is always open.
    void needLevel() const;
    void needOpen() const; // Refuses below the level, or outside of the hours.

    // An activity with "levels" counts the tries of each level apart. Without `level`, this is their sum.
    std::int64_t triesLeft(std::string_view level = {});
    void needTry(std::string_view level = {});
    void useTry(std::string_view level = {});

    void needEnergy(std::int64_t amount) const;
    void takeEnergy(std::int64_t amount); // Call it with the reward; refuses while there is too little.

private:
    Daily tries(std::string_view level);

    World& m_world;
    Player& m_player;
    std::string m_name;
    Value m_rules;
};

} // namespace server
