/*
 * Registers three smelting stops: with everything chosen, after the start, and a start that is
 * refused.
 */
#include "tests/tour/Stops.h"

#include "tests/client/subsys/upgrade/Grower.h"

namespace client::smelting {

void addStops(Stops& stops) {
    using upgrade::after;
    std::vector<std::string> taps = upgrade::choosing(
        "", "13000011",
        {"helper0", "pick:13000002", "pickConfirm", "fragments", "pick:93000005", "pickConfirm"});
    stops.add("smelting-before", after("smelting", taps));
    taps.push_back("start");
    stops.add("smelting-after", after("smelting", taps));
    // No choice is made before this start, unlike in the two stops above.
    stops.add("smelting-refused", after("smelting", {"start"}));
}

} // namespace client::smelting
