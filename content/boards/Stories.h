#pragma once

#include "content/boards/BoardPlan.h"

namespace content::boards {

// A story of stories.json, as it is told on one tile.
struct Telling {
    std::string id; // What the ids of its dialogs begin with.
    Value story;
    std::string foe = {}; // The card of the tile's monster.
    Value sendTo = {};    // {"x", "y", "d"}
};

// Each adds the story's dialogs to `dialogs`, and returns the parameters of the cell.
Value tellAtMonster(const Telling& telling, Value& dialogs);
Value tellAtEvent(const Telling& telling, Value& dialogs);

} // namespace content::boards
