/*
 * Registers the tour's stops in the arena: its list, the ranking, the records and several moments
 * after a battle. A stop enters through visit or visitAtRank, plays on by taps, and lets time pass
 * until the wanted moment is on the screen. It returns the first failure.
 */
#include "tests/tour/Stops.h"

#include "client/managers/NotificationManager.h"
#include "tests/client/subsys/skyArena/Climber.h"

namespace client::skyArena {

void addStops(Stops& stops) {
    using namespace activity;
    stops.add("skyArena", [](PlayDriver& player) {
        auto opened = visit(player, kStrong, "skyArena");
        player.jump(24 * 3600);
        // Goes by way of the main screen, so that the arena is entered anew on the next day.
        opened = opened ? player.open("MAIN") : opened;
        opened = opened ? player.open("skyArena") : opened;
        player.pass(9.5); // For a taunt.
        return opened;
    });
    stops.add("skyArena-beaten", [](PlayDriver& player) {
        auto lost = visit(player, kWeak, "skyArena", {"challenge", "skip"});
        lost = lost ? isOutOfBattle(player) : lost;
        player.pass(4);
        NotificationManager::instance().setNoticeObject("NO_PVP", Value::object({{"pvpInfo", "白帆船长"}}));
        return lost;
    });
    stops.add("skyArena-ranking",
              [](PlayDriver& player) { return visit(player, kStrong, "skyArena", {"ranking"}); });
    // The picture is taken 1.5 seconds later.
    for (const auto& [moment, secondsAfterBattle] :
         {std::pair{"victory", 0.0}, {"pullDown", 0.5}, {"streak", 2.5}}) {
        // Counted with those 1.5 seconds, the pictures show 1.5, 2 and 4 seconds after the battle.
        // The delay is captured by copy because the function outlives the loop.
        stops.add(std::string("skyArena-") + moment, [secondsAfterBattle](PlayDriver& player) {
            auto won = visit(player, kStrong, "skyArena", {"challenge", "skip"});
            won = won ? isOutOfBattle(player) : won;
            player.pass(secondsAfterBattle);
            return won;
        });
    }
    stops.add("skyArena-topFive", [](PlayDriver& player) { return visitAtRank(player, 3); });
    stops.add("skyArena-reward", [](PlayDriver& player) {
        auto opened = visitAtRank(player, 3);
        // There is something to claim because visitAtRank has let a day pass.
        return opened ? tapAll(player, {"ranking", "claim"}) : opened;
    });
    stops.add("skyArena-records", [](PlayDriver& player) {
        return visit(player, kStrong, "skyArena", {"challenge", "skip", "challenge", "skip", "records"});
    });
}

} // namespace client::skyArena
