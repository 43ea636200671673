#pragma once

#include "content/boards/Terrain.h"

namespace content::boards {

// Water, land and roads of a whole board, in the board's own pixels.
void paintGround(Canvas& canvas, const BoardPlan& plan, const Terrain& terrain);

// The stone of one tile, around (0, 0).
enum class Stone { Plain, Start, End };
void paintStone(Canvas& canvas, const Land& land, Stone stone);

// What carries the captain over water, bow upwards, around (0, 0).
void paintSkiff(Canvas& canvas);

} // namespace content::boards
