/*
 * Registers named stops that bring a player to views of the task screen, by changing his state,
 * scripting a reply or tapping. The first two pass on the first failure instead of going further.
 */
#include "tests/tour/Stops.h"

#include "tests/client/subsys/giftBag/Collector.h"
#include "tests/support/ServerTest.h"

namespace client::task {

void addStops(Stops& stops) {
    stops.add("task-growth", [](PlayDriver& player) {
        PlayDriver::Result result = player.become("{'level': 6}");
        if (result)
            result = player.open(MenuBtnEnum::TASK);
        return result ? giftBag::tapAll(player, {"tab1"}) : result;
    });
    stops.add("task-many", [](PlayDriver& player) {
        player.replies["TASK_ENTER"] =
            server::json("{'r': '0', 'list': [], 'itemcount': 0, 'new': {'day': 12, 'glow': 120}}");
        PlayDriver::Result result = player.open(MenuBtnEnum::MAIN);
        if (result)
            result = player.open(MenuBtnEnum::TASK);
        player.pass(1);
        // Cleared also after a failure, so that the scripted list does not reach into later stops.
        player.replies.clear();
        return result;
    });
    // Opens no screen itself and taps a fixed point, so the task list must already be on show.
    stops.add("task-contents", [](PlayDriver& player) {
        player.pass(1);
        player.tapAt({94, 390}); // The head of the second task.
        player.pass(1);
        return player.sees("close");
    });
}

} // namespace client::task
