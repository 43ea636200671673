#pragma once

#include "content/boards/BoardPlan.h"

namespace content::boards {

inline constexpr const char* kPlansFile = "boards/plans.json";

std::vector<BoardPlan> readPlans();

// Writes the maps, dialogs and event lists of the table "mc" below `content`; its buffs and items stay.
void writeMapTable(const std::string& content);
// The files of that table that writing would change, and maps that have no plan.
std::vector<std::string> staleTableFiles();

} // namespace content::boards
