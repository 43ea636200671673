/*
 * Registers the stops that show the world map. Most go through tapping(), which first calls
 * arrive() to set up the player, start a run and open the map, then taps a list of words; the
 * first two stops work on the player as handed to them.
 */
#include "tests/tour/Stops.h"

#include "client/MenuBtnEnum.h"
#include "client/module/BattleModule.h"

namespace client::worldMap {

namespace {

// Journeys 60001 to 60006 are cleared, so 60007 is the next one, which arrive() enters.
constexpr std::string_view kTraveller =
    "{'level': 30, 'vip': 3, 'user': {'goldpoint': 9000, 'energy': 150},"
    " 'data': {'campaign': {'sweeps': {}, 'cleared': {'60001': true,"
    " '60002': true, '60003': true, '60004': true, '60005': true, '60006': true, '80001': true}}}}";

// On the chart, with a run of the seventh journey under way.
PlayDriver::Result arrive(PlayDriver& player) {
    if (auto result = player.become(kTraveller); !result)
        return result;
    // The map is opened only once the server has answered, so that the run already exists when the
    // panel shows it.
    bool isAnswered = false;
    BattleModule::instance().EnterBigMission("60007", [&](const Value&) { isAnswered = true; });
    if (auto result = player.waitFor([&] { return isAnswered; }); !result)
        return result;
    auto result = player.open(MenuBtnEnum::WORLD_MAP);
    player.pass(1);
    return result;
}

Stops::Reach tapping(std::vector<std::string_view> words) {
    // The words are copied into the stop because it runs later; the views stay valid since they
    // point to string literals.
    return [=](PlayDriver& player) {
        auto result = arrive(player);
        for (std::string_view word : words) {
            // After a failed tap the remaining words are skipped, so the result still tells of the
            // first failure.
            if (result)
                result = player.tap(word);
            player.pass(1.5);
        }
        return result;
    };
}

} // namespace

void addStops(Stops& stops) {
    stops.add("worldMap", [](PlayDriver& player) { return player.sees("preview"); });
    stops.add("worldMap-copy", [](PlayDriver& player) {
        player.pass(1);
        return player.tap("copy:60001");
    });
    stops.add("worldMap-run", tapping({}));
    stops.add("worldMap-preview", tapping({"preview"}));
    stops.add("worldMap-cleared", tapping({"previousPage", "copy:60002"}));
    stops.add("worldMap-elite", tapping({"previousPage", "copy:60002", "normalSide"}));
    stops.add("worldMap-sweep", tapping({"copy:60006", "sweep", "levelAfter", "WORLDMAP_AUTO_SELL_EXPCARD"}));
    stops.add("worldMap-reward", tapping({"copy:60006", "sweep", "startSweep"}));
    stops.add("worldMap-sweeping", tapping({"copy:60006", "sweep", "startSweep", "close"}));
    stops.add("worldMap-swept",
              tapping({"previousPage", "copy:60003", "sweep", "startSweep", "close", "closeSweep"}));
}

} // namespace client::worldMap
