/*
 * Adds two stops that differ in their last tap: the same card is put on trial, then speed1 leaves
 * the trial running while speed10 brings it to its end.
 */
#include "tests/tour/Stops.h"

#include "tests/client/subsys/activity/Roads.h"

namespace client::refineMeeting {

void addStops(Stops& stops) {
    using activity::kStrong;
    stops.add("refineMeeting-running", [](PlayDriver& player) {
        return activity::visit(player, kStrong, "refineMeeting",
                               {"pickCard", "pick:13000001", "pickConfirm", "speed1"});
    });
    stops.add("refineMeeting-finished", [](PlayDriver& player) {
        return activity::visit(player, kStrong, "refineMeeting",
                               {"pickCard", "pick:13000001", "pickConfirm", "speed10"});
    });
}

} // namespace client::refineMeeting
