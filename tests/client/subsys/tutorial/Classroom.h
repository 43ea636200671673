/*
 * Puts a player at a chosen point of the tutorial without playing the lessons before it. The steps
 * stand in kRoad in the order they are taught, and beginAt marks those before the wanted one as
 * complete and adds what they would have left behind, such as cleared stages, a dark result and a
 * piece of equipment. It then starts the player with that state and hands back the result of the
 * start, which callers have to check.
 */
#pragma once

#include "client/managers/LayerManager.h"
#include "client/managers/MessageBox.h"
#include "client/utils/LanguageHelper.h"
#include "tests/support/Pupil.h"

#include <algorithm>
#include <span>

namespace client::tutorial {

inline constexpr std::string_view kRoad[] = {"copyOperate",
                                             "levelUpOperate",
                                             "breakOperate",
                                             "copyOperate2",
                                             "summonOperate",
                                             "teamTeamOperate",
                                             "refineMeetingOperate",
                                             "startupOperate",
                                             "darkFight",
                                             "useEquip",
                                             "vip"};
inline constexpr std::string_view kAfterLessons = "";

// Starts a guided player who has done all steps before this one. `more`: further keys of server/Become.h.
inline PlayDriver::Result beginAt(PlayDriver& player, std::string_view step,
                                  std::string_view more = "'user': {}") {
    // The wanted step itself is left out. A step that is not in kRoad is not found, so the span
    // then covers the whole road.
    const std::span done(std::begin(kRoad), std::ranges::find(kRoad, step));
    auto ifDone = [&](std::string_view earlier, std::string text) {
        return std::ranges::count(done, earlier) ? text : "";
    };
    // The first entry lets each later one begin with a comma, also when nothing is done yet.
    std::string steps = "'rollOperate': '-1'";
    for (std::string_view earlier : done)
        steps += ", '" + std::string(earlier) + "': '-1'";
    // The second text begins with a comma and relies on copyOperate coming before copyOperate2 in
    // kRoad. From breakOperate on, 10000 and 60001 are cleared; from summonOperate on, 60002 too.
    const std::string cleared =
        ifDone("copyOperate", "'10000': true, '60001': true") + ifDone("copyOperate2", ", '60002': true");
    player.hasTutorial = true;
    // `more` follows a comma, so it must hold at least one key, which is why the default is an
    // empty 'user' rather than nothing.
    return player.startAtHome("{'steps': {" + steps + "}, 'data': {'campaign': {'cleared': {" + cleared +
                              "}}, 'dark': {'best': {" + ifDone("darkFight", "'20001': 0") +
                              "}}}, 'goods': {'equip': {" + ifDone("darkFight", "'60000002': 1") + "}}, " +
                              std::string(more) + "}");
}

} // namespace client::tutorial
