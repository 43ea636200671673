/*
 * Registers three stops that raise a banner through an overlay notice and wait for its sender's
 * name. They differ only in the extra key set to 1.
 */
#include "tests/tour/Stops.h"

#include "client/managers/NotificationManager.h"

namespace client::superBeetle {

void addStops(Stops& stops) {
    for (const char* kind : {"plain", "isFight", "isGM"}) {
        // The pointer may be kept after the loop, since it points at a string literal.
        stops.add(std::string("MAIN-banner-") + kind, [kind](PlayDriver& player) {
            NotificationManager::instance().setOverlayNoticeObject(
                "NO_SUPER_BEETLE",
                Value::object({{"userName", "喜报"}, {"msg", "追风少年召唤出了稀有伙伴！"}, {kind, 1}}));
            return player.sees("喜报:");
        });
    }
}

} // namespace client::superBeetle
