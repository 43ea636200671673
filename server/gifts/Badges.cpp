/*
 * Counts what is ready in each goal list and ration page, then stores the sums for tasks and for
 * gifts on the player.
 */
#include "server/gifts/Badges.h"

#include <algorithm>

#include "server/gifts/Rations.h"

namespace server::gifts {

Value countBadges(World& world, Player& player) {
    Value badges = Value::object();
    // Not a mere reading: constructing Goals also sets aside the unfetched gifts of ended events.
    for (const std::string& key : world.sharedRules("goals").entries().keys())
        badges.set(key, Goals(world, player, key).waiting());
    for (std::string_view page : {kMeals, kMonthCards})
        badges.set(page, std::ranges::count_if(rationsOf(world, player, page), &Ration::isReady));
    int tasks = 0;
    int gifts = 0;
    for (const auto& [key, count] : badges.entries())
        (isTaskList(key) ? tasks : gifts) += count.toInt();
    player.set("tasktips", tasks);
    player.set("gifttips", gifts);
    return badges;
}

} // namespace server::gifts
