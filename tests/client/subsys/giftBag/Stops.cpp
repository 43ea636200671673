/*
 * Registers the states of the gift pages at which a tour can stop. Each stop is a name with a
 * function that brings a PlayDriver to one state and returns how that went. One builder makes
 * nearly all of these functions: the player becomes the collector, opens a tab, taps what is
 * listed and waits. The novice's stop and the two sign-in stops are written out.
 */
#include "tests/tour/Stops.h"

#include "tests/client/subsys/giftBag/Collector.h"

namespace client::giftBag {

namespace {

Stops::Reach under(std::string_view key, std::vector<std::string_view> taps = {}, double seconds = 0.5) {
    // This copies views, not text, so key and taps must point to literals, as they do for all
    // callers here.
    return [=](PlayDriver& player) {
        if (key == "bread")
            waitForNoon(player);
        PlayDriver::Result result = player.become(kCollector);
        if (result)
            result = openTab(player, key);
        if (result)
            result = tapAll(player, taps);
        // Time passes after a failure too, but the first failure is what gets returned.
        player.pass(seconds);
        return result;
    };
}

} // namespace

void addStops(Stops& stops) {
    for (std::string_view key : {"100003", "100004", "100002", "200007", "200006", "bread", "month", "100001",
                                 "200009", "200008", "200005", "cityer", "100005"})
        stops.add("giftBag-" + std::string(key), under(key));
    stops.add("giftBag-code", under(""));
    stops.add("giftBag-locked", [](PlayDriver& player) {
        const PlayDriver::Result started = player.startAtHome("{}", "novice");
        return started ? openTab(player, "100003") : started;
    });
    stops.add("giftBag-turning", under("100003", {"start"}));
    stops.add("giftBag-prize", under("100003", {"start"}, 6));
    stops.add("giftBag-reels", under("200007", {"lever"}, 1.5));
    stops.add("giftBag-spins", under("200006", {"start"}));
    stops.add("giftBag-shop", under("200006", {"INTEGRAL_SHOP"}));
    stops.add("giftBag-ware", under("200006", {"INTEGRAL_SHOP", "ware:2"}));
    stops.add("giftBag-count", under("200006", {"INTEGRAL_SHOP", "ware:2", "LABEL_BUY"}));
    for (const bool isDayOpen : {false, true}) {
        stops.add(isDayOpen ? "MAIN-signInDay" : "MAIN-signIn", [isDayOpen](PlayDriver& player) {
            PlayDriver::Result result = player.become(kCollector);
            player.pass(2);
            if (result)
                result = tapAll(player, {"login30"});
            // Groups as (result && isDayOpen) ? tapAll : result, so a failure before this is
            // returned as it is and day9 is left alone.
            return result && isDayOpen ? tapAll(player, {"day9"}) : result;
        });
    }
}

} // namespace client::giftBag
