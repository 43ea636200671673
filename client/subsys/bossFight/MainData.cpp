/*
 * Reads server replies into plain structures. Costs and counts are taken only when a MainData is
 * made, while readRanking() can run again on the same object and replaces just the health and the
 * ranking.
 */
#include "client/subsys/bossFight/MainData.h"

#include <algorithm>

#include "client/managers/UserInfoManager.h"

namespace client::bossFight {

MainData::MainData(const Value& state)
    : fightCount(state["laveEnterFbNums"].toInt()),
      energyCount(state["energy"].toInt()),
      gamePointCost(state["fightprice"].toInt()),
      bossId(state["bossId"].toText()),
      bossName(state["bossName"].toText()),
      reviveGoldPoint(state["goldpoint"].toInt()),
      reviveGamePoint(state["gamepoint"].toInt()),
      isFightAdd(state["isFight"] == 1) {
    readRanking(state);
}

void MainData::readRanking(const Value& state) {
    constexpr int kOwnRank = 11; // The player's line stands below the best ten, without a number.
    // Health below zero is taken as zero.
    bossHp = std::max(0.0, state["bossAmary"].toReal());
    // Without this a second reading would add its lines after the old ones.
    attackListData.clear();
    // Ranks come from the order of the lines and not from the reply: the size before each
    // insertion is 0, 1, 2, which gives 1, 2, 3.
    for (const Value& line : state["rank"].items())
        attackListData.push_back(
            {static_cast<int>(attackListData.size()) + 1, line["nick"].toText(), line["hurt"].toInt()});
    lastAttackListItemData = {kOwnRank, UserInfoManager::s_user()->name, state["curHurt"].toInt()};
}

FightData::FightData(const Value& reply)
    : recid(reply["recid"].toText()),
      curHurt(reply["curHurt"].toInt()),
      totalHurts(reply["totalhurts"].toInt()),
      reviveCount(reply["laveinFbNums"].toInt()),
      isWin(reply["isWin"].isTrue()) {}

} // namespace client::bossFight
