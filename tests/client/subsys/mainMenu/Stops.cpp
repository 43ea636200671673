/*
 * Registers the stop for the settings, reached through the "more" menu once it has had a second to
 * grow.
 */
#include "tests/tour/Stops.h"

namespace client::mainMenu {

void addStops(Stops& stops) {
    stops.add("SETTING", [](PlayDriver& player) {
        PlayDriver::Result result = player.tap("more");
        player.pass(1);
        return result ? player.tap("more_panel/setup") : result;
    });
}

} // namespace client::mainMenu
