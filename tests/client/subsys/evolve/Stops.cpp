/*
 * Registers the evolve stops: one card before "start" and twice after it, told apart by the 1.2
 * and 2.6 given to after, and a second card.
 */
#include "tests/tour/Stops.h"

#include "tests/client/subsys/upgrade/Grower.h"

namespace client::evolve {

void addStops(Stops& stops) {
    using upgrade::after;
    using upgrade::choosing;
    stops.add("evolve-before", after("evolve", choosing("", "13000043")));
    stops.add("evolve-during", after("evolve", choosing("", "13000043", {"start"}), 1.2));
    stops.add("evolve-after", after("evolve", choosing("", "13000043", {"start"}), 2.6));
    stops.add("evolve-refused", after("evolve", choosing("", "13000002", {"start"})));
}

} // namespace client::evolve
