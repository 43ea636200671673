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

// The first variant of a cell's story, such as "active1", whose need is met: "always", or an item that the
// player has. Empty when there is none.
std::string activeVariant(const Cell& cell, const Value& items);
std::string firstVariant(const Cell& cell);

// Ids of dialogs; empty where there is none.
std::string eventDialog(const Cell& cell, std::string_view variant);
std::string monsterDialog(const Cell& cell, std::string_view moment, std::string_view variant);
inline constexpr std::string_view kBeforeFight = "befordialogid";
inline constexpr std::string_view kAfterWin = "afterwindialogid";
inline constexpr std::string_view kAfterLoss = "afterlosedialogid";

// The lines to which these answers lead; refuses answers that do not fit. Without any answers, follows the
// first way.
std::vector<Line> follow(const Value& dialogs, const std::string& id, const Value& answers);

std::vector<Line> linesOf(const Value& dialogs, const Cell& cell); // All that could be said there.

} // namespace server::dungeon
