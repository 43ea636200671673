/*
 * Registers the stops of the mystery shop, each described by the taps that lead to it.
 */
#include "tests/tour/Stops.h"

#include "client/MenuBtnEnum.h"

namespace client::mysteryShop {

namespace {

// Captures by value, since the returned function runs after the arguments are gone. Once a step
// fails, the later taps are skipped and that failure is returned. With 0 seconds the stop ends
// directly after the last tap.
Stops::Reach after(std::vector<std::string> taps, double seconds = 1) {
    return [=](PlayDriver& player) {
        PlayDriver::Result result = player.become(
            "{'level': 30, 'user': {'goldpoint': 900}, 'goods': {'other': {'gold': 90, 'silver': 240}}}");
        if (result)
            result = player.open(MenuBtnEnum::MYSTERY_SHOP);
        for (const std::string& word : taps) {
            player.pass(0.6);
            if (result)
                result = player.tap(word);
        }
        player.pass(seconds);
        return result;
    };
}

} // namespace

void addStops(Stops& stops) {
    stops.add("mysteryShop-card", after({"offer0"}));
    stops.add("mysteryShop-goods", after({"offer1"}));
    stops.add("mysteryShop-bought", after({"offer1", "LABEL_BUY"}));
    stops.add("mysteryShop-force", after({"force"}));
    stops.add("mysteryShop-refreshed", after({"force", "确定"}, 0));
}

} // namespace client::mysteryShop
