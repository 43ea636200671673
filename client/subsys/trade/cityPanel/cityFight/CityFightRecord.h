#pragma once

#include <array>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "client/Basics.h"

namespace client::trade::cityPanel {

// A battle of two guilds for a city, as the field plays it.
struct CityFightRecord {
    static constexpr int kBottom = 0; // The attackers.
    static constexpr int kTop = 1;
    static constexpr int kLanes = 3;

    // No value for a record without duels, or with a duellist who is in no list.
    static std::optional<CityFightRecord> read(const Value& record);

    struct Member {
        std::string name;
        std::string captain;
        int wins = 0; // So far in the playback.
    };
    struct Side {
        std::string guild;
        std::map<std::string, Member> members; // By id.
        int size = 0;
    };
    struct Duellist {
        std::string id;
        double before = 0; // Shares of the full health.
        double after = 0;
        int damage = 0; // What he has lost in this duel.
    };
    struct Duel {
        std::array<Duellist, 2> duellists;
        int winner = kBottom;
    };
    using Group = std::vector<Duel>; // Fought side by side.

    std::array<Side, 2> sides;
    std::vector<Group> groups;
    int winner = kBottom;
};

} // namespace client::trade::cityPanel
