#pragma once

#include <string>
#include <vector>

#include "client/Basics.h"
#include "client/components/Pictures.h"

namespace client::bossFight {

inline constexpr Pictures kPictures{"boss_fight"};

// A line of the damage ranking.
struct ListItemData {
    int rank = 0;
    std::string name;
    int num = 0;
};

// The boss, and the player's part in the hunt.
struct MainData {
    explicit MainData(const Value& state);

    void readRanking(const Value& state); // Reads the boss's health, too.

    int fightCount;
    int energyCount;
    int gamePointCost; // The price of an inspiration.
    std::string bossId;
    std::string bossName;
    double bossHp = 0; // 0 to 1.
    int reviveGoldPoint;
    int reviveGamePoint;
    std::vector<ListItemData> attackListData;
    ListItemData lastAttackListItemData; // The player's own line.
    bool isFightAdd;                     // The player is inspired already.
};

// One fight of a chain.
struct FightData {
    explicit FightData(const Value& reply = {});

    std::string recid;
    int curHurt;
    int totalHurts;
    int reviveCount;
    bool isWin;
};

} // namespace client::bossFight
