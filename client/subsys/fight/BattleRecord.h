#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/managers/GameAssetManager.h"
#include "client/subsys/fight/AttackInfo.h"

namespace client::fight {

// A battle as the server has decided it, read and checked as a whole before anything is shown.
struct BattleRecord {
    // Whose victory the banner celebrates, where the player may stand on either side.
    static constexpr std::string_view TRADE = "trade";
    static constexpr std::string_view PVP = "pvp";

    // The steps strike the cards of a side that has `stayed` on the field from the battle before; nothing of
    // it changes here. Throws `BadRecord`.
    BattleRecord(const Value& record, const Sides& stayed);

    Side winner() const { return sideOf(data["w"]); }
    bool hasPlayerWon(std::string_view resultMode) const;
    std::string background() const { return data["parmas"]["currland"].toText(); }
    // Whether a step has an attacker or a skill that we don't know; the replay leaves those out.
    bool hasGaps() const;
    Assets assets() const; // What must be there before it starts.

    Value data;
    Sides written; // As the record has them.
    Sides sides;   // As they stand on the field.
    std::vector<AttackInfo> steps;
};

// The source id of the captain of a record's team; empty when it has no cards.
std::string captainOf(const Value& team);

} // namespace client::fight
