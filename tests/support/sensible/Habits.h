#pragma once

#include <cstdint>

namespace client::sensible {

// How he plays. Switching a habit off shows what that way of growing is worth.
struct Habits {
    std::uint64_t seed = 1; // It chooses his luck and his first card.
    bool feeds = true;
    bool addsStars = true;
    bool equips = true;
    bool takesTitles = true;
    bool changesTeam = true; // Else the first five stay.
    bool joinsGuild = true;
    bool pays = false; // Both month cards, and diamonds once a week.
};

} // namespace client::sensible
