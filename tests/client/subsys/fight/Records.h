#pragma once

#include <string>
#include <vector>

#include "client/subsys/fight/AttackMoviePlayManager.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"

// Battle records written by hand, for tests, the tour and measurements.
namespace client::fight::sample {

inline constexpr int kArmy = 9000;

// ' stands for ".
inline Value read(std::string_view text) {
    return *engine::parseJson(engine::replaceAll(std::string(text), "'", "\""));
}

// By slot; an empty id is an empty slot.
inline Value team(const std::vector<std::string>& ids, int npc = 0) {
    Value members = Value::list();
    for (const std::string& id : ids)
        members.append(id.empty() ? Value()
                                  : Value::list({id, id, 0, npc ? 0 : 2, 0, -1, -1, "", -1, kArmy, kArmy}));
    return Value::object({{"master", ids.front()}, {"members", members}, {"npc", npc}});
}

// Eleven cards; the lower side wins.
inline Value record(std::string_view steps, std::string_view land = "bat01") {
    return Value::object(
        {{"d", team({"13000001", "", "13000002", "13000003", "13000004", "13000043"})},
         {"u", team({"15000052", "15000001", "15000002", "15000003", "15000004", "14000006"}, 1)},
         {"w", "d"},
         {"r", read(steps)},
         {"parmas", Value::object({{"currland", land}})}});
}

inline constexpr std::string_view kOneBlow =
    "[{'w': 'd', 'a': [0], 'b': [0], 'd': [[700, 0, 0, 1]], 's': '1', 'round': 0}]";

inline AttackMoviePlayManager& battle() {
    return AttackMoviePlayManager::instance();
}

// Both sides, once they are on the field. The caller keeps them, even if the battle drops one.
inline Sides sidesOnField() {
    return battle().field() ? Sides{battle().field()->teamA, battle().field()->teamB} : Sides();
}

} // namespace client::fight::sample
