/*
 * Registers the tour's stops for the equipment screen. Each stop opens the screen on the goods and
 * cards of kSmith, chooses a card and taps the listed words in turn, so a deeper stop repeats the
 * taps of a shallower one and goes on from there.
 */
#include "tests/tour/Stops.h"

#include "server/OwnedCard.h"
#include "tests/client/subsys/equip/Smith.h"

namespace client::equip {

namespace {

template <class... Words>
Stops::Reach with(std::string cardId, Words... words) {
    // Captures by value, because the returned function runs after cardId and words have gone out
    // of scope.
    return [=](PlayDriver& player) {
        PlayDriver::Result result = openAs(player, kSmith, "EQUIP");
        if (result)
            result = choose(player, cardId);
        return result ? tapAll(player, {words...}) : result;
    };
}

PlayDriver::Result upgrade(PlayDriver& player) {
    // The first slot is filled on the server only after the screen is open, so the captain wears
    // all six pieces there when the button is tapped.
    const PlayDriver::Result result = with("13000001")(player);
    server::Player owner = player.onServer();
    server::cardOfSource(owner, "13000001").wear(0, "60000013");
    return result ? player.tap("EQUIP_UPGRATE") : result;
}

} // namespace

void addStops(Stops& stops) {
    stops.add("EQUIP-card", with("13000001"));
    stops.add("EQUIP-marks", with("13000005"));
    stops.add("EQUIP-recipe", with("13000001", "slot0"));
    stops.add("EQUIP-ingredient", with("13000001", "slot0", "part:60000007"));
    stops.add("EQUIP-ways", with("13000001", "slot0", "part:60000007", "part:70000007"));
    stops.add("EQUIP-wear", with("13000005", "slot2", "EQUIP_WEAR"));
    stops.add("EQUIP-upgrade", upgrade);
    stops.add("EQUIP-owned", with("13000001", "owned"));
    stops.add("EQUIP-detail", with("13000001", "owned", "owned:60000001"));
    stops.add("EQUIP-sale", with("13000001", "owned", "owned:60000001", "BAG_SELL", "plus10"));
}

} // namespace client::equip
