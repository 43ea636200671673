/*
 * Registers screens of the upgrade panel, under names starting with UPGRADE-, as stops of a tour.
 * The local add turns a list of taps and a wait into a stop through after(), while choosing()
 * supplies the taps for a tab, a card and further buttons.
 */
#include "tests/tour/Stops.h"

#include "tests/client/subsys/upgrade/Grower.h"

namespace client::upgrade {

void addStops(Stops& stops) {
    const auto add = [&stops](const std::string& name, std::vector<std::string> taps, double seconds = 1.5) {
        stops.add("UPGRADE-" + name, after("UPGRADE", std::move(taps), seconds));
    };
    const std::string young = "13000002";
    add("level-before", choosing("", young, {"autoFeed"}));
    // The same taps with a different wait give two stops: 0.3 seconds shows the change under way,
    // 3 seconds its outcome.
    add("level-during", choosing("", young, {"autoFeed", "start"}), 0.3);
    add("level-after", choosing("", young, {"autoFeed", "start"}), 3);
    add("level-refused", choosing("", "13000001", {"autoFeed"}));
    add("star-empty", {"tab1"});
    add("star-before", choosing("tab1", young));
    add("star-during", choosing("tab1", young, {"start"}), 0.7);
    add("star-after", choosing("tab1", young, {"start"}), 2.7);
    add("star-refused", choosing("tab1", "13000001", {"start"}));
    add("star-item", choosing("tab1", young, {"suit2"}));
    // Added directly because the reply must be in place before the taps run and be gone before
    // another stop uses the player. The card id is captured by value, as the stop runs after
    // addStops has returned.
    stops.add("UPGRADE-star-failed", [young](PlayDriver& player) {
        player.replies["CS_STAR"] = Value::object({{"r", "5009"}});
        const PlayDriver::Result result = after("UPGRADE", choosing("tab1", young, {"start"}), 0.3)(player);
        player.replies.clear();
        return result;
    });
    add("break-before", choosing("tab2", young));
    add("break-during", choosing("tab2", young, {"point5", "确定"}), 0.4);
    add("break-after", choosing("tab2", young, {"point5", "确定"}), 2);
    add("break-undo", choosing("tab2", "13000043", {"undo"}));
    add("train-before", choosing("tab3", young));
    add("train-during", choosing("tab3", young, {"start"}), 0.3);
    add("train-after", choosing("tab3", young, {"mode1", "start"}), 2);
    add("train-refused", choosing("tab3", young, {"mode2", "start"}));
}

} // namespace client::upgrade
