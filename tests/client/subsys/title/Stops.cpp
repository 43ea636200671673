/*
 * Registers stops for the title screen at several title levels, some with a button tapped. at()
 * builds the common way there, and "title-rising" continues from it.
 */
#include "tests/tour/Stops.h"

#include "client/MenuBtnEnum.h"

namespace client::title {

namespace {

// The closure copies both arguments, as it runs long after this call has returned.
Stops::Reach at(int title, std::string tapped = {}) {
    return [=](PlayDriver& player) {
        PlayDriver::Result result = player.become(
            "{'level': 60, 'user': {'exploit': 400000, 'titlelv': " + std::to_string(title) + "}}");
        if (result)
            result = player.open(MenuBtnEnum::TITLE);
        if (result && !tapped.empty())
            result = player.tap(tapped);
        player.pass(1);
        return result;
    };
}

} // namespace

void addStops(Stops& stops) {
    stops.add("title-ready", at(24));
    stops.add("title-highest", at(37));
    stops.add("title-daily", at(5, "dailyReward"));
    stops.add("title-rising", [](PlayDriver& player) {
        PlayDriver::Result result = at(5)(player);
        if (result)
            result = player.tap("upgrade");
        player.pass(0.5);
        // Halts the game clock half a second after the tap, which holds the rise midway;
        // "title-risen" lets a full second pass instead.
        player.app().gameClock().stop();
        return result;
    });
    stops.add("title-risen", at(5, "upgrade"));
}

} // namespace client::title
