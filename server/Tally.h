#pragma once

#include "server/Commands.h"

namespace server {

// A player before a command, for the deeds that no handler needs to tell: what was spent, and new levels.
class Tally {
public:
    Tally(const World& world, Player& player);

    void tellChanges(Player& player, Call& call) const;

private:
    Value m_spent;
    int m_level;
};

} // namespace server
