#include "tests/tour/Stops.h"

namespace client::main {

void addStops(Stops& stops) {
    stops.add("MAIN", [](PlayDriver& player) {
        player.pass(2); // Until everything has come in.
        return testing::AssertionSuccess();
    });
    stops.add("MAIN-more", [](PlayDriver& player) { return player.tap("more"); });
    stops.add("MAIN-gift", [](PlayDriver& player) { return player.tap("onlineGift"); });
}

} // namespace client::main
