/*
 * Registers the boss screen's tour stops, from the open screen through its rules and a running
 * battle to the question of revival. Each one visits as a new player, strong or weak as the
 * picture needs.
 */
#include "tests/tour/Stops.h"

#include "tests/client/subsys/activity/Roads.h"
#include "tests/support/ServerTest.h"

namespace client::bossFight {

void addStops(Stops& stops) {
    using namespace activity;
    stops.add("bossFight", [](PlayDriver& player) { return visit(player, kStrong, "bossFight"); });
    stops.add("bossFight-killed", [](PlayDriver& player) {
        // The made-up reply must be in place before the screen opens and asks for it, and it is
        // cleared afterwards so that later stops get the server's own.
        player.replies["ACT_BOSS"] = server::json(
            "{'r': '0', 'curFbInfo': {'bossId': '15000071', 'bossName': '碎礁巨蟹', 'bossAmary': 0, "
            "'curHurt': 123456, 'rank': [{'nick': 'anna', 'hurt': 1234567}]}}");
        auto opened = visit(player, kStrong, "bossFight");
        player.replies.clear();
        return opened;
    });
    stops.add("bossFight-rules",
              [](PlayDriver& player) { return visit(player, kStrong, "bossFight", {"tab1"}); });
    stops.add("bossFight-battle", [](PlayDriver& player) {
        auto started = visit(player, kStrong, "bossFight", {"fight"});
        player.pass(4);
        return started;
    });
    stops.add("bossFight-revive", [](PlayDriver& player) {
        auto started = visit(player, kWeak, "bossFight", {"inspire", "fight", "trust"});
        return started ? player.sees(text("BOSSFIGHT_INFO_0"), kBattlePatience) : started;
    });
}

} // namespace client::bossFight
