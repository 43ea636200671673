/*
 * Registers the tour's stops in the shop under their names, each with a function that taps a
 * PlayDriver to one view and returns how that went. Some first give the player a state, such as a
 * VIP level.
 */
#include "tests/tour/Stops.h"

#include "client/MenuBtnEnum.h"

namespace client::shop {

namespace {

Stops::Reach after(std::vector<std::string> taps, std::string state = {}) {
    // Captures by copy, because the tour runs the function after this call's arguments are gone.
    return [=](PlayDriver& player) {
        PlayDriver::Result result = testing::AssertionSuccess();
        if (!state.empty() && (result = player.become(state)))
            result = player.open(MenuBtnEnum::SHOP);
        // After a failed tap the others are skipped, so the stop returns the first failure.
        for (const std::string& word : taps) {
            if (result)
                result = player.tap(word);
            player.pass(1.2);
        }
        return result;
    };
}

} // namespace

void addStops(Stops& stops) {
    stops.add("SHOP-lastPage", after({"nextPage"}));
    stops.add("SHOP-buy", after({"buy:1003"}));
    stops.add("SHOP-energy", after({"buy:11111"}));
    stops.add("SHOP-contents", after({"ware:1001"}));
    stops.add("SHOP-recharge", after({"tab1"}));
    stops.add("SHOP-largestPacks", [](PlayDriver& player) {
        const PlayDriver::Result result = after({"tab1"})(player);
        // Moves the finger up by 470. The result is still that of the taps.
        player.drag({250, 800}, {250, 330});
        return result;
    });
    stops.add("SHOP-payment", after({"tab1", "buy:102"}));
    stops.add("SHOP-vip", after({"tab2"}));
    stops.add("SHOP-vipGift", after({"tab2", "vipReward"}, "{'user': {'vipGifts': 1}}"));
    stops.add("SHOP-vipMiddle", after({"tab2"}, "{'vip': 5, 'user': {'vipGifts': 0}}"));
    stops.add("SHOP-vipHighest", after({"tab2"}, "{'vip': 12}"));
    stops.add("SHOP-rechargeLater", after({"tab1"}, "{'data': {'life': {'created': 0, 'day': 0}}}"));
}

} // namespace client::shop
