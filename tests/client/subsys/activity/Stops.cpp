/*
 * Registers two tour stops on the activity screen; the second opens nothing and drags the list it
 * finds, so it must follow the first.
 */
#include "tests/tour/Stops.h"

#include "tests/client/subsys/activity/Roads.h"

namespace client::activity {

void addStops(Stops& stops) {
    stops.add("activity-open", [](PlayDriver& player) { return visit(player, kStrong, "activity"); });
    stops.add("activity-end", [](PlayDriver& player) {
        auto listed = player.sees("entry0");
        player.drag({320, 850}, {320, 200});
        return listed;
    });
}

} // namespace client::activity
