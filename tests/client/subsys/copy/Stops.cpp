/*
 * Registers the dungeon screens that the tour takes pictures of. Each stop is a name and a
 * function that leads a player there: it puts the veteran on a tile with a prepared run, taps some
 * buttons and lets time pass. Stops that show something short-lived are timed from the moment at
 * which the captain stops, less the time that the tour itself waits before the picture.
 */
#include "tests/tour/Stops.h"
#include "tests/client/subsys/copy/Adventurer.h"

namespace client::copy {

namespace {

using Place = Adventurer::Place;
using Result = PlayDriver::Result;

constexpr double kSettleSeconds = 1.5; // What the tour lets pass before it takes the picture.
// From the tap on the roll button until the captain stands one tile further on. If rolling or
// walking takes another time, this must follow, or the stops made by stepping() show the wrong
// moment.
constexpr double kUntilFirstStand = 1.35;

// Puts the veteran at this place, and taps these buttons one after the other.
Stops::Reach tapping(Place place, std::vector<std::string> buttons, double thenSeconds = 0) {
    // Captures copies, because the tour calls this after tapping() has returned and its arguments
    // are gone.
    return [=](PlayDriver& player) {
        Adventurer adventurer(player);
        Result result = adventurer.beVeteran();
        if (result)
            result = adventurer.standAt(place);
        // After the first failure no more buttons are tapped, and that failure is what the tour
        // gets to see.
        for (const std::string& button : buttons) {
            if (result)
                result = player.tap(button);
        }
        player.pass(thenSeconds);
        return result;
    };
}

// Rolls a one, and takes the picture so many seconds after the captain has stopped.
Stops::Reach stepping(Place place, double seconds) {
    // For 0.7 s after the stop this waits 1.35 + 0.7 - 1.5 = 0.55 s. The smallest delay that works
    // is 0.15 s, which leaves nothing to wait; less would ask for a negative time.
    return tapping(std::move(place), {"roll"}, kUntilFirstStand + seconds - kSettleSeconds);
}

} // namespace

// The names must differ from one another, since each stands for one picture. A new stop needs a
// place from which one roll of one tile, or the buttons given, leads to the scene.
void addStops(Stops& stops) {
    stops.add("FIGHT", [](PlayDriver& player) { return Adventurer(player).begin("60001"); });

    // One place for each further dungeon, photographed as it is after setting up, without a tap.
    const Place lands[] = {{"60002", {19, 28}, kUp},  {"60003", {24, 20}, kRight}, {"60004", {10, 14}, kUp},
                           {"60005", {9, 5}, kRight}, {"60006", {7, 14}, kRight},  {"60007", {3, 16}, kRight},
                           {"60008", {8, 18}, kLeft}, {"60009", {8, 20}, kUp},     {"60010", {6, 4}, kRight},
                           {"80001", {8, 15}, kRight}};
    for (const Place& land : lands)
        stops.add("FIGHT-" + land.copy, tapping(land, {}));

    // A run with buffs, an item and two wounded members, shared by the stops whose panels would
    // show little in a fresh run.
    const Place laden{"60001",
                      {3, 14},
                      kRight,
                      "1",
                      "{'buffs': {'1': 2, '6': 1, 'Wind': 1, 'Magic': 3}, 'items': {'40000003': 1},"
                      " 'wounded': {'13000002': 0.2, '13000004': 0.6}}"};
    stops.add("FIGHT-wounded", tapping(laden, {"messages"}));
    stops.add("FIGHT-state", tapping(laden, {"state"}));
    stops.add("FIGHT-dice", tapping(laden, {"dice"}));
    stops.add("FIGHT-exit", tapping(laden, {"exit"}));
    stops.add("FIGHT-auto", tapping(laden, {"selfMotion", "autoMedicine"}));
    stops.add("FIGHT-events", tapping({"80001", {3, 15}, kRight}, {"messages", "events"}));

    // A three is rolled here, so that the walk reaches the fork with steps left.
    stops.add("FIGHT-junction",
              tapping({"60003", {27, 18}, kUp, "3", "{'used': {'27_18': [27, 18]}}"}, {"roll"}));
    // A roll of one and then a five are laid ready, and automatic play is switched on and
    // confirmed. The 1.3 s are added to the time that the tour waits.
    stops.add("FIGHT-die", tapping({"60001", {3, 14}, kRight, "15"}, {"selfMotion", "LABEL_YES"}, 1.3));
    stops.add("FIGHT-marsh", stepping({"60006", {3, 17}, kUp}, 0.7));
    stops.add("FIGHT-won", stepping({"60001", {7, 10}, kLeft}, 1.4));
    // Uses the least delay that stepping() can give. The next stop is the same step seen 1.85 s
    // later, when the talk has begun.
    stops.add("FIGHT-monster", stepping({"60001", {5, 10}, kLeft}, 0.15));
    stops.add("FIGHT-dialog", stepping({"60001", {5, 10}, kLeft}, 2));
    stops.add("FIGHT-options",
              tapping({"60003", {20, 14}, kLeft, "1", "{'items': {'40000004': 1}}"}, {"roll", "dialog"}));
    stops.add("FIGHT-coins", stepping({"60001", {4, 14}, kRight}, 0.6));
    stops.add("FIGHT-trap", stepping({"60003", {27, 19}, kUp}, 0.25));
    stops.add("FIGHT-skirmish", stepping({"60001", {7, 10}, kLeft}, 0.6));
    stops.add("FIGHT-buff", stepping({"60002", {14, 32}, kUp}, 0.8));
    stops.add("FIGHT-wind", stepping({"60002", {19, 30}, kRight}, 0.7));
    stops.add("FIGHT-soul", stepping({"60004", {10, 16}, kUp}, 1));
    stops.add("FIGHT-gate", stepping({"60004", {10, 12}, kUp}, 0.4));
    stops.add("FIGHT-box", stepping({"60001", {7, 13}, kUp}, 2.5));
    stops.add("FIGHT-duel", stepping({"60005", {7, 5}, kRight}, 1));
    stops.add("FIGHT-loudspeaker", stepping({"60005", {10, 13}, kLeft}, 1));
    // The same roll is photographed twice: 2.2 s after the stop, when the prizes lie open, and
    // after 7 s, when the cards can be drawn.
    const Place lucky{"60003", {25, 10}, kRight, "1", "{'used': {'25_10': [25, 10]}}"};
    stops.add("FIGHT-prizes", stepping(lucky, 2.2));
    stops.add("FIGHT-draw", stepping(lucky, 7));
    stops.add("FIGHT-end", stepping({"60001", {10, 4}, kRight}, 1));
}

} // namespace client::copy
