#pragma once

#include "content/kit/Canvas.h"

namespace content {

// The game's name on a setting sun, with a ribbon below it.
void paintLogo(Canvas& canvas, Rectangle area);

} // namespace content
