#pragma once

#include "engine/display/Bitmap.h"
#include "engine/text/TextLayout.h"

namespace engine {

// The part of a text, with its outline, at this many pixels a unit. `origin` is where the layout begins.
Bitmap paintText(const TextLayout& layout, const TextStyle& style, TextLayout::Lines lines, Point origin,
                 Rectangle part, double scale);

} // namespace engine
