/*
 * Reads the server's reply on the three towers, storing floor n at index n - 1 of `listData`. The
 * tower named by the last bout, if it is one of these, becomes the unfinished chain.
 */
#include "client/subsys/prisonEscape/PrisonEscapeData.h"

namespace client::prisonEscape {

void FightData::reset(const Value& reply) {
    bout = reply["bout"].toInt();
    fightId = reply["recid"].toText();
    result = reply["isWin"].toInt();
    master = reply["master"].toText();
}

PrisonEscapeData::PrisonEscapeData(const Value& reply) {
    const Value& last = reply["lastFBInfo"];
    for (int floor = 1; floor <= std::ssize(listData); ++floor) {
        const Value& tower = reply["FbInfo"][serverId(floor)];
        listData[floor - 1] = {floor, tower["energy"].toInt(), tower["bouts"].toInt(),
                               tower["master"].toText(), tower["laveNums"].toInt()};
        // Without a match `floor` stays 0, and `running` must not be called: its `at` would throw.
        if (last["fb"].toText() == serverId(floor)) {
            unComplete.floor = floor;
            unComplete.fightData.reset(last);
        }
    }
}

std::string PrisonEscapeData::serverId(int floor) {
    constexpr int kBeforeFirst = 10000;
    // Floor 2 becomes "10002".
    return std::to_string(kBeforeFirst + floor);
}

} // namespace client::prisonEscape
