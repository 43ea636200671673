#pragma once

#include "client/utils/LanguageHelper.h"
#include "server/People.h"
#include "server/PracticeServer.h"
#include "tests/support/PlayDriver.h"

// For tests with other players.
namespace client {

inline const std::string& serverOf(const PlayDriver& player) {
    return player.commands.back().server;
}

// One of the crowd, counted from the strongest.
inline server::Person neighbour(const PlayDriver& player, int place = 0) {
    std::vector<server::Person> crowd = server::crowdOf(player.server().world(), serverOf(player));
    std::ranges::stable_sort(crowd, std::greater(), &server::Person::power);
    return crowd[place];
}

// Waits for the box with this text, and closes it.
inline PlayDriver::Result dismiss(PlayDriver& player, std::string_view key) {
    const std::string text = LanguageHelper::T(key);
    PlayDriver::Result result = player.sees(text);
    if (result)
        result = player.tap(LanguageHelper::T("LABEL_YES"));
    return result ? player.waitFor([&] { return !player.find(text); }) : result;
}

// Into the field of this name, in place of what stands there.
inline PlayDriver::Result typeInto(PlayDriver& player, std::string_view field, std::string_view text) {
    PlayDriver::Result result = player.tap(field);
    if (result) {
        dynamic_cast<engine::TextInput&>(*player.find(field)).setText("");
        player.app().typeText(text);
        player.pass(0.1);
    }
    return result;
}

} // namespace client
