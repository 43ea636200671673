#pragma once

#include "tests/support/PlayDriver.h"

namespace client::bag {

// A team of two; plain, grown and precious cards; souls, one of them a member's; two kinds of fragments.
constexpr std::string_view kHoarder =
    "{'level': 40, 'team': ['13000002', '', '13000001'], 'user': {'gamepoint': 1000},"
    " 'cards': {'13000002': {'level': 40, 'star': 5, 'stage': 4}, '13000009': {'exp': 57, 'star': 2},"
    "           '13000008': {'level': 12}, '13000004': {'level': 7}},"
    " 'goods': {'item': {'23000002': 1, '23000004': 3}, 'frag': {'93000008': 7}, 'suit': {'30000007': 3}}}";

// Taps one thing after the other, with time for pop-ups to settle.
inline PlayDriver::Result tapAll(PlayDriver& player, std::initializer_list<std::string_view> words) {
    for (std::string_view word : words) {
        if (PlayDriver::Result result = player.tap(word); !result)
            return result;
        player.pass(0.6);
    }
    return testing::AssertionSuccess();
}

inline PlayDriver::Result openAs(PlayDriver& player, std::string_view state, std::string_view screen) {
    PlayDriver::Result result = player.become(state);
    if (result)
        result = player.open(screen);
    player.pass(0.5);
    return result;
}

} // namespace client::bag
