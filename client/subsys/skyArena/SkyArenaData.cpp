/*
 * Turns the server's answers on the arena into plain structs: the player's own numbers come from
 * "i", the rivals or the ranking lines from "f".
 */
#include "client/subsys/skyArena/SkyArenaData.h"

#include <algorithm>

namespace client::skyArena {

// Ranks 1 to 5 give 200 - 0, rank 6 gives 200 - 1 = 199. From rank 1001 on the sum would fall to 0
// and below, so it is held at 1.
int SkyArenaUtils::getFloorByRank(int rank) {
    return std::max(200 - (rank - 1) / 5, 1);
}

SkyArenaPanelBaseData::SkyArenaPanelBaseData(const Value& reply) {
    const Value& own = reply["i"];
    cd = own["cd"].toInt();
    leftchallege = own["leftchallege"].toInt();
    rank = own["rank"].toInt();
    // The number runs the other way round: 0 means that the reward is still waiting.
    reward = own["reward"] == 0;
    challengeTimeCost = own["nextbuy"].toInt();
    challengeTimeBought = own["bought"].toInt();
    curVip = own["curvip"].toInt();
    curMaxBuy = own["curmax"].toInt();
    nextMaxBuy = own["nextmax"].toInt();
    for (const Value& rival : reply["f"].items())
        opponents.push_back({rival["uid"].toText(), rival["rank"].toInt(), rival["name"].toText(),
                             rival["lv"].toInt(), rival["power"].toInt(), rival["master"].toText()});
    std::ranges::reverse(opponents);
}

// Serves as the index of the player's own row too, as the best come first: rank 100 among rivals
// at 90, 95 and 104 gives 2.
int SkyArenaPanelBaseData::opponentsAbove() const {
    return static_cast<int>(
        std::ranges::count_if(opponents, [this](const OpponentData& rival) { return rival.rank < rank; }));
}

std::vector<RankData> RankData::listOf(const Value& reply) {
    std::vector<RankData> lines;
    for (const Value& line : reply["f"].items()) {
        const int rank = line["rank"].toInt();
        lines.push_back(
            {rank, line["name"].toText(), line["lv"].toInt(), SkyArenaUtils::getFloorByRank(rank)});
    }
    return lines;
}

} // namespace client::skyArena
