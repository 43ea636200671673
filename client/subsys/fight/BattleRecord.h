#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/managers/GameAssetManager.h"
#include "client/subsys/fight/AttackInfo.h"

namespace client::fight {

// A battle as the server has decided it, read and checked as a whole before anything is shown.
struct BattleRecord {
    // Result modes for battles in which the player may be on either side: the banner shows how his side did.
    static constexpr std::string_view TRADE = "trade";
    static constexpr std::string_view PVP = "pvp";

    // `stayed` are the teams that are still on the field from the battle before: the steps strike their
    // cards. This constructor doesn't change those. Throws `BadRecord`.
    BattleRecord(const Value& record, const Sides& stayed);

    Side winner() const { return sideOf(data["w"]); }
    bool hasPlayerWon(std::string_view resultMode) const;
    std::string background() const { return data["parmas"]["currland"].toText(); }
    // Whether a step has an attacker or a skill that we don't know; the replay leaves those out.
    bool hasGaps() const;
    Assets assets() const; // The files that must be loaded before it starts.

    Value data;
    Sides written; // As the record has them.
    Sides sides;   // As they stand on the field.
    std::vector<AttackInfo> steps;
};

// The source id of the captain of a record's team; empty when it has no cards.
std::string captainOf(const Value& team);

} // namespace client::fight
