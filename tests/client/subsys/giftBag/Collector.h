/*
 * Gives the gift tests and stops a player with something to claim, and the steps they share:
 * opening the gift bag at a chosen tab, tapping through a list of words, and moving the time to
 * just after noon.
 */
#pragma once

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "server/Days.h"
#include "server/PracticeServer.h"
#include "tests/support/PlayDriver.h"

namespace client::giftBag {

// Somebody for whom something waits under every tab.
constexpr std::string_view kCollector =
    "{'level': 32, 'vip': 3, 'user': {'goldpoint': 9000, 'month': 12}, 'goods': {'other': {'healing': 2}},"
    " 'data': {'draws': {'points': 150, 'told': 0}, 'signin': {'claimed': 8},"
    "  'events': {'100004': {'spentDiamonds': 600}, '100002': {'recharged': 60}, '100001': {'spentCoins': "
    "6000}}}}";

// Goes home first, so that the gift bag is entered anew even if it was already open.
inline PlayDriver::Result openTab(PlayDriver& player, std::string_view key) {
    PlayDriver::Result result = player.open(MenuBtnEnum::MAIN);
    if (!result)
        return result;
    Game::instance().ChangeMenu(MenuBtnEnum::GIFT_BAG, Value::object({{"jump", key}}));
    result = player.waitForScreen(MenuBtnEnum::GIFT_BAG);
    player.pass(1);
    return result;
}

// Taps one thing after the other, with time for pop-ups to settle.
inline PlayDriver::Result tapAll(PlayDriver& player, const std::vector<std::string_view>& words) {
    for (std::string_view word : words) {
        if (PlayDriver::Result result = player.tap(word); !result)
            return result;
        player.pass(0.7);
    }
    return testing::AssertionSuccess();
}

inline void waitForNoon(PlayDriver& player) {
    // Lands at 12:01, today or tomorrow. At 13:00 it is 43200 + 60 - 46800 + 86400 = 82860
    // seconds, or 23 h 1 min; adding a day keeps the sum from going below zero.
    const int now = server::secondOfDay(player.server().world().now());
    player.jump((12 * server::kHour + 60 - now + server::kDay) % server::kDay);
}

} // namespace client::giftBag
