#pragma once

#include "content/kit/Canvas.h"

namespace content {

// What effects are made of. Each fills its picture.
Draw glow(Color color, double strength = 1);
Draw ripple(Color color, double width = 0.1); // A ring; the width is a share of the picture.
Draw rays(Color color, int count = 12);
Draw spark(Color color);
// A streak that is brightest at its right end.
Draw streak(Color color);

} // namespace content
