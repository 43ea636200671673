/*
 * Adds one stop that starts a letter to a neighbour and is reached when its close button is seen.
 */
#include "tests/tour/Stops.h"

#include "client/subsys/sendMailPanel/SendMailPanel.h"
#include "tests/client/subsys/playerPanel/Neighbours.h"

namespace client::sendMailPanel {

void addStops(Stops& stops) {
    stops.add("sendMailPanel", [](PlayDriver& player) {
        writeTo(neighbour(player).name);
        return player.sees("closeLetter");
    });
}

} // namespace client::sendMailPanel
