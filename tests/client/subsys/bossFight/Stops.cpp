#include "tests/tour/Stops.h"

#include "tests/client/subsys/activity/Roads.h"

namespace client::bossFight {

void addStops(Stops& stops) {
    using namespace activity;
    stops.add("bossFight", [](PlayDriver& player) { return visit(player, kStrong, "bossFight"); });
    stops.add("bossFight-rules",
              [](PlayDriver& player) { return visit(player, kStrong, "bossFight", {"tab1"}); });
    stops.add("bossFight-revive", [](PlayDriver& player) {
        auto started = visit(player, kWeak, "bossFight", {"inspire", "fight", "trust"});
        return started ? player.sees(text("BOSSFIGHT_INFO_0"), kBattlePatience) : started;
    });
}

} // namespace client::bossFight
