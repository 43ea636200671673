/*
 * Adds the tour stops of the friend screen. Those that need company go through makeFriends, which
 * follows and gives energy by the modules rather than by taps, and opens the screen only after a
 * jump in time.
 */
#include "tests/tour/Stops.h"

#include "client/MenuBtnEnum.h"
#include "client/module/FriendModule.h"
#include "tests/client/subsys/playerPanel/Neighbours.h"

namespace client::friend_ {

namespace {

// Follows some, and waits until they have returned the energy.
PlayDriver::Result makeFriends(PlayDriver& player) {
    // Takes neighbours 0, 30, 60 and so on up to 180; the odd places, 30, 90 and 150, also get
    // energy.
    for (int place = 0; place < 7; ++place) {
        FriendModule::instance().Attention(neighbour(player, 30 * place).id, {});
        if (place % 2 == 1)
            FriendModule::instance().SendEnergy(FriendModule::kOne, neighbour(player, 30 * place).id, {});
    }
    player.pass(1);
    player.jump(60);
    return player.open(MenuBtnEnum::FRIEND);
}

} // namespace

void addStops(Stops& stops) {
    stops.add("FRIEND-empty", [](PlayDriver& player) { return player.tap("tab0"); });
    stops.add("FRIEND", makeFriends);
    stops.add("FRIEND-fans", [](PlayDriver& player) {
        makeFriends(player);
        return player.tap("tab1");
    });
    stops.add("FRIEND-fan", [](PlayDriver& player) {
        makeFriends(player);
        return player.tap("row:" + neighbour(player).name);
    });
    stops.add("FRIEND-recommended", [](PlayDriver& player) { return player.tap("tab2"); });
}

} // namespace client::friend_
