#pragma once

#include <initializer_list>
#include <string>

#include "client/managers/UserInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/fight/AttackMoviePlayManager.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"
#include "server/PracticeServer.h"
#include "tests/support/PlayDriver.h"

// What the tests and the tour of all activities share.
namespace client::activity {

inline constexpr double kBattlePatience = 240;
inline constexpr std::string_view kStrong =
    "{'level': 60, 'user': {'gamepoint': 90000, 'goldpoint': 900}, "
    "'team': ['13000001', '', '13000002', '13000008', '13000037', '13000042']}";
inline constexpr std::string_view kWeak =
    "{'level': 60, 'user': {'gamepoint': 90000, 'goldpoint': 900}, "
    "'cards': {'13000009': {'level': 1}}, 'team': ['13000009']}";

inline std::string text(std::string_view key) {
    return LanguageHelper::T(key);
}

inline Value refusal(std::string_view code) {
    return Value::object({{"r", code}});
}

inline PlayDriver::Result tapAll(PlayDriver& player, std::initializer_list<std::string_view> words) {
    for (std::string_view word : words) {
        if (auto tapped = player.tap(word, kBattlePatience); !tapped)
            return tapped;
    }
    return testing::AssertionSuccess();
}

// Goes to a screen as a new player in this state, at an hour when all is open, and taps one thing after the
// other.
inline PlayDriver::Result visit(PlayDriver& player, std::string_view state, std::string_view screen,
                                std::initializer_list<std::string_view> words = {}) {
    static int visitors = 0; // A name has six characters at most.
    if (auto ready = player.startAtHome(state, "pal" + std::to_string(++visitors)); !ready)
        return ready;
    constexpr std::int64_t kNoon = server::kDay / 2;
    if (const int second = server::secondOfDay(player.server().world().now()); second < kNoon)
        player.jump(kNoon - second);
    if (auto opened = player.open(screen); !opened)
        return opened;
    player.pass(1);
    return tapAll(player, words);
}

// Waits until no battle lies over the screen and no change of figures is held back.
inline PlayDriver::Result isOutOfBattle(PlayDriver& player) {
    return player.waitFor([&] {
        return !fight::AttackMoviePlayManager::instance().isShown() &&
               !UserInfoManager::instance().p_caching() && player.app().gameClock().speed() == 1 &&
               player.find("home") && player.reach(*player.find("home"));
    });
}

} // namespace client::activity
