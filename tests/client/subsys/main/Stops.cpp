/*
 * Registers named stops around the home screen, each with a function that brings a player there
 * and returns whether that worked.
 */
#include "tests/tour/Stops.h"

namespace client::main {

namespace {

// The longest name and the largest numbers.
constexpr std::string_view kVeteranName = "乘风破浪勇者";
constexpr std::string_view kVeteran =
    "{'level': 99, 'vip': 12, 'user': {'gamepoint': 1987654321, 'goldpoint': 9876543, 'point': 8765432},"
    "'cards': {'13000044': {'level': 80, 'star': 5, 'stage': 9}, '13000002': {'level': 80, 'star': 5, "
    "'stage': 8}},"
    "'team': ['13000044', '', '13000002']}";

} // namespace

void addStops(Stops& stops) {
    for (const std::string key : {"MAIN", "BAG", "FORMATION", "worldMap"}) {
        // The key is captured by value, because the loop's string is gone by the time the stop is
        // run. For MAIN the start already ends at the right screen; the other keys are opened from
        // there, and only if the start succeeded.
        stops.add(key + "-veteran", [key](PlayDriver& player) {
            const PlayDriver::Result result = player.startAtHome(kVeteran, kVeteranName);
            return result && key != "MAIN" ? player.open(key) : result;
        });
    }
    stops.add("MAIN", [](PlayDriver& player) {
        player.pass(2); // Until everything has come in.
        return testing::AssertionSuccess();
    });
    stops.add("MAIN-more", [](PlayDriver& player) { return player.tap("more"); });
    stops.add("MAIN-gift", [](PlayDriver& player) { return player.tap("onlineGift"); });
}

} // namespace client::main
