#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "tests/support/PlayDriver.h"

namespace client::upgrade {

// The purple cards "13000002", young, and "13000043", ready to evolve, are outside the team.
inline std::string grower() {
    std::string suit = "'30000001': 9";
    for (int id = 30000002; id <= 30000020; ++id)
        suit += ", '" + std::to_string(id) + "': " + (id == 30000008 ? "1" : "9");
    return "{'level': 60, 'user': {'gamepoint': 900000, 'goldpoint': 9000}, 'team': ['13000001'], 'cards': {"
           "'13000001': {'level': 30, 'star': 2}, '13000002': {'level': 12, 'star': 1, 'breaks': [3, 1, 5, "
           "2, 4]},"
           "'13000043': {'level': 66, 'star': 5, 'breaks': [5, 5, 5, 5, 5, 5, 5, 5]},"
           "'13000004': {'star': 4}, '13000011': {}},"
           "'goods': {'item': {'23000002': 7, '23000004': 2, '21000005': 2, '23000009': 1}, 'suit': {" +
           suit + "}, 'frag': {'93000001': 12, '93000005': 14}, 'other': {'train': 30}}}";
}

// Taps these one after the other, and lets each come to rest.
inline PlayDriver::Result tapAll(PlayDriver& player, const std::vector<std::string>& words,
                                 double rest = 0.4) {
    for (const std::string& word : words) {
        if (PlayDriver::Result tapped = player.tap(word); !tapped)
            return tapped;
        player.pass(&word == &words.back() ? rest : 0.4);
    }
    return testing::AssertionSuccess();
}

// The taps that choose a card, and what follows them.
inline std::vector<std::string> choosing(std::string tab, std::string id,
                                         std::vector<std::string> then = {}) {
    then.insert(then.begin(), {"target", "pick:" + id, "pickConfirm"});
    if (!tab.empty())
        then.insert(then.begin(), tab);
    return then;
}

// A stop of the tour: the grower on a screen, with the picture taken so many seconds after the last tap's
// reply.
inline auto after(std::string_view screen, std::vector<std::string> taps, double seconds = 1.5) {
    return [=](PlayDriver& player) {
        constexpr double kTourWaits = 1.5;
        constexpr double kUntilSent = 0.1;
        static int growers = 0; // A new one each time, or his goods would pile up.
        PlayDriver::Result result = player.startAtHome(grower(), "gro" + std::to_string(++growers));
        if (result)
            result = player.open(screen);
        if (result)
            result = tapAll(player, {taps.begin(), taps.end() - 1});
        if (!result)
            return result;
        player.serverSeconds += std::max(0.0, kTourWaits - seconds);
        result = tapAll(player, {taps.back()}, std::max(kUntilSent, seconds - kTourWaits));
        player.serverSeconds = PlayDriver::kServerSeconds;
        return result;
    };
}

} // namespace client::upgrade
