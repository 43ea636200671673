/*
 * Registers the tour's stops in the summoning screen: its pages, sales, draw animations and
 * results. The shared helper makes the player rich, sets the discount, opens the screen and taps
 * through a list of words. An optional last step then waits for a result, or freezes an animation
 * at a chosen moment.
 */
#include "tests/tour/Stops.h"

#include "client/MenuBtnEnum.h"
#include "client/subsys/summon/CardItem.h"
#include "client/subsys/summon/DrawShow.h"
#include "engine/app/App.h"
#include "server/PracticeServer.h"
#include "tests/support/ServerTest.h"

namespace client::summon {

namespace {

using Result = PlayDriver::Result;

constexpr double kSale = 0.85; // This discount gives the longest prices.

// A rich player taps these, one after the other.
Stops::Reach after(std::vector<std::string> taps, Stops::Reach then = {}, double discount = 1) {
    return [=](PlayDriver& player) {
        Result result = player.become("{'user': {'goldpoint': 5000}}");
        // The discount is written before the screen opens, and also when it is 1, so that a sale
        // set earlier in the same world does not stay.
        Value rules = player.server().world().sharedRules("summon");
        Value(rules["cards"]).set("discount", discount);
        rules.set("equipmentDiscount", discount);
        if (result)
            result = player.open(MenuBtnEnum::SUMMON);
        for (const std::string& word : taps) {
            // The wait comes before each tap and not after the last one, so the last step can
            // catch an animation from its beginning.
            player.pass(1.5);
            if (result)
                result = player.tap(word);
        }
        // The last step runs only if the taps succeeded and there is one, since an empty function
        // cannot be called.
        return result && then ? then(player) : result;
    };
}

Result result(PlayDriver& player) {
    return player.waitFor([&] { return player.find<CardItem>() != nullptr; });
}

Result firstThing(PlayDriver& player) {
    Result shown = result(player);
    player.pass(1);
    // The card is looked up only after it was seen, because find may give null.
    return shown ? player.tap(player.find<CardItem>()->name()) : shown;
}

// Stops the animations, since the tour waits a little before it takes its picture.
Result freeze(PlayDriver& player, Result reached, double seconds) {
    player.pass(seconds);
    player.app().gameClock().stop();
    return reached;
}

Result spinning(PlayDriver& player) {
    // The wait is an argument and so ends before freeze begins. The 1.2 seconds therefore count
    // from the first sight of the show.
    return freeze(player, player.waitFor([&] { return player.find<DrawShow>() != nullptr; }), 1.2);
}

Result bursting(PlayDriver& player) {
    // A scale above 1 is taken as the sign that the burst has begun.
    const auto hasStopped = [&] { return player.find<DrawShow>() && player.find<DrawShow>()->scaleX() > 1; };
    return freeze(player, player.waitFor(hasStopped), 0.6);
}

Result noEvent(PlayDriver& player) {
    player.replies["S_ACT_SUMMON_INIT"] = server::json("{'r': '0', 'info': {'status': -1}}");
    player.pass(1.5);
    const Result turned = player.tap("nextPage");
    player.pass(1.5);
    // Only now, when the page has had time to get its answer, does the practice server reply for
    // itself again.
    player.replies.clear();
    return turned;
}

} // namespace

void addStops(Stops& stops) {
    stops.add("SUMMON-cards", after({"nextPage"}));
    stops.add("SUMMON-cardsOnSale", after({"nextPage"}, {}, kSale));
    stops.add("SUMMON-event", after({"nextPage", "nextPage"}));
    stops.add("SUMMON-noEvent", after({"nextPage"}, noEvent));
    stops.add("SUMMON-show", after({"nextPage", "drawOne"}, spinning));
    stops.add("SUMMON-burst", after({"pool2", "equipOne"}, bursting));
    stops.add("SUMMON-one", after({"nextPage", "drawOne"}, result));
    stops.add("SUMMON-ten", after({"nextPage", "drawTen"}, result));
    stops.add("SUMMON-oneEquipment", after({"pool1", "equipOne"}, result));
    stops.add("SUMMON-pool", after({"pool1"}));
    stops.add("SUMMON-poolOnSale", after({"pool2"}, {}, kSale));
    stops.add("SUMMON-tenEquipment", after({"pool2", "equipTen", "确定"}, result));
    stops.add("SUMMON-detail", after({"pool1", "equipTen", "确定"}, firstThing));
}

} // namespace client::summon
