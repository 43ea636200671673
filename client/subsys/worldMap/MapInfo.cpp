/*
 * Sorts the copies whose id begins with "6" into chapters for the map, and looks copies up by id.
 */
#include "client/subsys/worldMap/MapInfo.h"

#include <algorithm>

#include "client/configs/CopyConfigManager.h"
#include "engine/base/Run.h"

namespace client::worldMap {

MapInfo& MapInfo::instance() {
    return engine::service<MapInfo>();
}

void MapInfo::refill() {
    // Cleared first, so that a second call does not list the copies twice.
    bigMapList.clear();
    for (const Ref<BattleConfigInfo>& copy : CopyConfigManager::instance().battleConfig()) {
        if (copy->id.starts_with('6'))
            chart::addToIndex(bigMapList, *copy);
    }
    for (std::vector<std::string>& chapter : bigMapList)
        std::ranges::sort(chapter);
}

Ref<BattleConfigInfo> MapInfo::getOneBattles(std::string_view id) const {
    return CopyConfigManager::instance().getBattleInfoByID(id);
}

std::string numberOfCopy(std::string_view id) {
    // The last two digits, without a leading zero: "60105" gives "5".
    return std::to_string(Value(id).toInt() % 100);
}

} // namespace client::worldMap
