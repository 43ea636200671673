#include "tests/tour/Stops.h"

#include "tests/client/subsys/activity/Roads.h"

namespace client::prisonEscape {

void addStops(Stops& stops) {
    using namespace activity;
    stops.add("prisonEscape-bout", [](PlayDriver& player) {
        auto started = visit(player, kStrong, "prisonEscape", {"play1"});
        player.pass(3);
        return started;
    });
}

} // namespace client::prisonEscape
