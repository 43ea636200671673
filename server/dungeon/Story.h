#pragma once

#include <string>
#include <vector>

#include "server/dungeon/Board.h"

namespace server::dungeon {

// One entry of a dialog of the table "mc". Beside what the client reads, it may hold "takes" (an item) and
// "weakens" (the share that the monsters lose).
struct Line {
    std::string dialog;
    Value entry;

    std::string rewardKey() const; // In the run's rewards; empty without a reward.
    std::string gift() const;
};

// "active1", or whichever variant of a cell's story is first to have what it needs: "always", or an item.
// Empty when none has.
std::string activeVariant(const Cell& cell, const Value& items);
std::string firstVariant(const Cell& cell);

// Ids of dialogs; empty where there is none.
std::string eventDialog(const Cell& cell, std::string_view variant);
std::string monsterDialog(const Cell& cell, std::string_view moment, std::string_view variant);
inline constexpr std::string_view kBeforeFight = "befordialogid";
inline constexpr std::string_view kAfterWin = "afterwindialogid";
inline constexpr std::string_view kAfterLoss = "afterlosedialogid";

// What a player comes through with these answers, which are refused when they do not fit. Without any, the
// first way is taken.
std::vector<Line> follow(const Value& dialogs, const std::string& id, const Value& answers);

std::vector<Line> linesOf(const Value& dialogs, const Cell& cell); // All that could be said there.

} // namespace server::dungeon
