/*
 * Reads the server's reply into typed fields once, at construction; a reply without a `lastInfo`
 * object keeps the defaults, which mean that no sweep runs.
 */
#include "client/subsys/worldMap/WipeData.h"

#include "client/configs/datas/Record.h"

namespace client::worldMap {

WipeData::WipeData(const Value& reply) {
    if (const Value& last = reply["lastInfo"]; last.isObject()) {
        leaveTime = realOrZero(last["laveDate"]);
        selectId = last["selectId"].toText();
        // Both flags are on for whatever text is not exactly "0".
        autoBuy = last["autoBuy"].toText() != "0";
        autoSell = last["autoSell"].toText() != "0";
    }
    for (const Value& row : reply["raidsConf"].items())
        itemDataList.push_back(
            {row["id"].toText(), row["date"].toInt(), row["energy"].toInt(), row["price"].toInt()});
}

WipeItemData WipeData::level(int index) const {
    return index >= 0 && index < std::ssize(itemDataList) ? itemDataList[index] : WipeItemData{};
}

} // namespace client::worldMap
