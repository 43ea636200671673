/*
 * Registers named stops on the dark world map, each with a function that brings the player there.
 * The first only waits for a battle to be seen. The others come from tapping, which becomes
 * kVeteran, opens the map and taps its words in turn.
 */
#include "tests/tour/Stops.h"

#include "client/MenuBtnEnum.h"

namespace client::darkLand {

namespace {

constexpr std::string_view kVeteran =
    "{'level': 40, 'vip': 3, 'user': {'goldpoint': 9000}, 'goods': {'other': {'redisCard': 12}},"
    " 'team': ['13000001', '', '13000002', '13000003', '13000043'],"
    " 'data': {'dark': {'best': {'20001': 0, '20002': 0, '20003': 0, '20004': 0, '20005': 0, '20006': 1,"
    " '20007': 0, '20008': 0, '20009': 2, '20010': 0, '20011': 0}}}}";

// The words are copied into the returned function, since it runs after this call has ended. Once a
// step fails nothing more is tapped, and that first failure is returned.
Stops::Reach tapping(std::vector<std::string_view> words) {
    return [=](PlayDriver& player) {
        auto result = player.become(kVeteran);
        if (result)
            result = player.open(MenuBtnEnum::DARK_WORLD_MAP);
        for (std::string_view word : words) {
            player.pass(1.5);
            if (result)
                result = player.tap(word);
        }
        return result;
    };
}

} // namespace

void addStops(Stops& stops) {
    stops.add("darkWorldMap", [](PlayDriver& player) { return player.sees("battle:20001"); });
    stops.add("darkWorldMap-second", tapping({}));
    stops.add("darkWorldMap-cleared", tapping({"previousPage"}));
    stops.add("darkWorldMap-battle", tapping({"battle:20012"}));
    stops.add("darkWorldMap-won", tapping({"previousPage", "battle:20003"}));
    stops.add("darkWorldMap-reward", tapping({"previousPage", "battle:20003", "sweepTen"}));
    stops.add("darkWorldMap-fight", tapping({"battle:20012", "challenge"}));
}

} // namespace client::darkLand
