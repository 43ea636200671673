#include "tests/tour/Stops.h"

#include "client/MenuBtnEnum.h"

namespace client::activity {

void addStops(Stops& stops) {
    stops.add("activity-open", [](PlayDriver& player) {
        if (auto ready = player.become("{'level': 30}"); !ready)
            return ready;
        return player.open(MenuBtnEnum::ACTIVITY);
    });
    stops.add("activity-end", [](PlayDriver& player) {
        auto listed = player.sees("entry0");
        player.drag({320, 850}, {320, 200});
        return listed;
    });
}

} // namespace client::activity
