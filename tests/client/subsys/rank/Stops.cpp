/*
 * Adds three stops for the ranking. The first sets the player's coins before opening it; the other
 * two just tap, so they count on a ranking that is already open.
 */
#include "tests/tour/Stops.h"

#include "client/MenuBtnEnum.h"

namespace client::rank {

void addStops(Stops& stops) {
    stops.add("rank-wealth", [](PlayDriver& player) {
        player.become("{'user': {'gamepoint': 700000}}");
        player.open(MenuBtnEnum::RANK);
        return player.tap("tab1");
    });
    stops.add("rank-cards", [](PlayDriver& player) { return player.tap("tab2"); });
    stops.add("rank-card", [](PlayDriver& player) {
        player.tap("tab2");
        player.tap("rank:1");
        return player.sees("closeCard");
    });
}

} // namespace client::rank
