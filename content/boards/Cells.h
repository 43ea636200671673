#pragma once

#include "content/boards/BoardPlan.h"

namespace content::boards {

// What happens on one board, in the forms of the table "mc".
struct Cells {
    Value events = Value::list(); // The map's "cellevents".
    Value dialogs = Value::object();
    Value tipColours = Value::list();
    Value descriptions = Value::list();
};

// `named` is the plan's "cells", `chapter` the board's row of the campaign table.
Cells cellsOf(const BoardPlan& plan, const Value& named, const Value& stories, const Value& chapter);

} // namespace content::boards
