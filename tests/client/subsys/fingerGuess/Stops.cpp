/*
 * Adds three tour stops along one road: the game just started, the game after a first tap, and its
 * end, known by the "back" button. A failed visit is returned without that last wait.
 */
#include "tests/tour/Stops.h"

#include "tests/client/subsys/activity/Roads.h"

namespace client::fingerGuess {

void addStops(Stops& stops) {
    using namespace activity;
    stops.add("fingerGuess-start",
              [](PlayDriver& player) { return visit(player, kStrong, "fingerGuess", {"play1"}); });
    stops.add("fingerGuess-game", [](PlayDriver& player) {
        return visit(player, kStrong, "fingerGuess", {"play1", "hand0"});
    });
    stops.add("fingerGuess-result", [](PlayDriver& player) {
        auto played = visit(player, kStrong, "fingerGuess", {"play1", "hand0"});
        return played ? player.sees("back", kBattlePatience) : played;
    });
}

} // namespace client::fingerGuess
