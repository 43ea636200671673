#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/Basics.h"
#include "client/components/Pictures.h"

namespace client::skyArena {

inline constexpr Pictures kPictures{"sky_arena"};
inline constexpr std::string_view kArenaKind = "default";

struct SkyArenaUtils {
    static int getFloorByRank(int rank); // Five ranks share a floor, from 200 down to 1.
};

struct OpponentData {
    std::string uid;
    int rank = 0;
    std::string name;
    int lv = 0;
    int power = 0;
    std::string master; // The source id of the captain.
};

// The player's place in the arena, and who may be challenged.
struct SkyArenaPanelBaseData {
    explicit SkyArenaPanelBaseData(const Value& reply);

    int opponentsAbove() const;
    bool isInTopFive() const { return rank <= 5; }

    std::vector<OpponentData> opponents; // The best first.
    int cd;                              // Seconds until the next challenge.
    int leftchallege;
    int rank;
    bool reward; // A reward waits to be claimed.
    int challengeTimeCost;
    int challengeTimeBought;
    int curVip;
    int curMaxBuy;
    int nextMaxBuy; // At the next VIP level; below 0 when none allows more.
};

// A line of the ranking.
struct RankData {
    static std::vector<RankData> listOf(const Value& reply);

    int rank = 0;
    std::string name;
    int level = 0;
    int floor = 0;
};

} // namespace client::skyArena
