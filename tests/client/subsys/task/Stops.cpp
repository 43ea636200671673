#include "tests/tour/Stops.h"

#include "tests/client/subsys/giftBag/Collector.h"

namespace client::task {

void addStops(Stops& stops) {
    stops.add("task-growth", [](PlayDriver& player) {
        PlayDriver::Result result = player.become("{'level': 6}");
        if (result)
            result = player.open(MenuBtnEnum::TASK);
        return result ? giftBag::tapAll(player, {"tab1"}) : result;
    });
    stops.add("task-contents", [](PlayDriver& player) {
        player.pass(1);
        player.tapAt({94, 390}); // The head of the second task.
        player.pass(1);
        return player.sees("close");
    });
}

} // namespace client::task
