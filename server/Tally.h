#pragma once

#include "server/Commands.h"

namespace server {

// The player before a command: `tellChanges` compares, and tells the deeds for spending and new levels.
class Tally {
public:
    Tally(const World& world, Player& player);

    void tellChanges(Player& player, Call& call) const;

private:
    Value m_spent;
    int m_level;
};

} // namespace server
