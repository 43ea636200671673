/*
 * Adds two stops for the towers: one loads a player whose run already stands at bout 3, the other
 * starts a chain and lets three seconds of it pass.
 */
#include "tests/tour/Stops.h"

#include "tests/client/subsys/activity/Roads.h"

namespace client::prisonEscape {

void addStops(Stops& stops) {
    using namespace activity;
    stops.add("prisonEscape-unfinished", [](PlayDriver& player) {
        return visit(player, "{'level': 30, 'data': {'towers': {'run': {'fb': '10002', 'bout': 3}}}}",
                     "prisonEscape");
    });
    stops.add("prisonEscape-bout", [](PlayDriver& player) {
        // Kept until the time has passed, so that a failed start is still what the stop reports.
        auto started = visit(player, kStrong, "prisonEscape", {"play1"});
        player.pass(3);
        return started;
    });
}

} // namespace client::prisonEscape
