/*
 * Registers the tour's stops in the bag. Those made by after() begin again with the hoarder's
 * state and the opened bag, so their order does not matter; the offer instead is laid over
 * whatever screen is there.
 */
#include "tests/tour/Stops.h"

#include "client/subsys/goodsPanels/infoType/GoodsInfoPanel.h"
#include "tests/client/subsys/bag/Hoarder.h"

namespace client::bag {

namespace {

template <class... Words>
Stops::Reach after(Words... words) {
    // The words are captured by value, because the stop runs after this function has returned.
    return [=](PlayDriver& player) {
        const PlayDriver::Result result = openAs(player, kHoarder, "BAG");
        return result ? tapAll(player, {words...}) : result;
    };
}

PlayDriver::Result showOffer(PlayDriver& player) {
    const auto offer = make<goodsPanels::infoType::GoodsInfoPanel>();
    offer->updateData({"23000008", "魂魄", "伙伴升星时需要的魂魄，也可以换成金币。"});
    offer->show();
    return player.sees("LABEL_BUY");
}

} // namespace

void addStops(Stops& stops) {
    stops.add("BAG-sort", after("sort"));
    stops.add("BAG-souls", after("tab1"));
    stops.add("BAG-fragments", after("tab2", "row:93000008"));
    stops.add("BAG-fragmentSale", after("tab2", "row:93000008", "BAG_SELL"));
    stops.add("BAG-props", after("tab3"));
    stops.add("BAG-prop", after("tab3", "prop:50000021"));
    stops.add("BAG-sell", after("tab4", "filtrate"));
    stops.add("BAG-sale", after("tab4", "filtrate", "row:13000004", "BAG_SELL"));
    stops.add("BAG-offer", showOffer);
}

} // namespace client::bag
