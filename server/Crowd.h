#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "server/Player.h"

namespace server {

class World;

// Any player as others see them, with an account or from the crowd.
struct Person {
    Person(World& world, Player player);

    Player player; // For everything else, such as `battle::sideOf(world, person.player)`.
    std::string id;
    std::string name;
    std::string captain; // The source id of the card that is shown for them.
    int level;
    int title;
    int vip;
    int power;
    std::int64_t coins;
    std::int64_t exploit;
    bool isCrowd = false; // What is written to such a player is not kept; use `World::shared` for that.
};

// The other players of a game on one machine, by content/rules/crowd.json. Who they are follows from its
// seed, and how far they have come from the days that have passed.
class Crowd {
public:
    // The crowd after so many days, always in the same order. Valid until the next call with other `days`.
    const std::vector<Person>& after(World& world, int days);

    static std::vector<std::string> names(const Value& rules);

private:
    int m_days = -1;
    std::vector<Person> m_people;
};

} // namespace server
