#pragma once

#include "content/kit/Canvas.h"
#include "content/kit/Palette.h"

namespace content {

// How a thing stands out from the picture. Widths are in the units of the path.
struct Relief {
    double outline = 3;
    double shadow = 0.4; // Opacity of what falls behind it.
    double gloss = 0.35; // Of the lit upper left edge.
    double depth = 0.35; // How much darker the lower edge is.
};

// One thing of one colour, lit from the upper left. Nearly everything on the screens is made of these.
void solid(Canvas& canvas, const Path& path, Color color, const Relief& relief = {});
// The same in polished gold.
void golden(Canvas& canvas, const Path& path, const Relief& relief = {});
// Gold from top to bottom, with the bright band of polished metal.
Paint goldPaint(double top, double bottom);
// A small star of light.
void sparkle(Canvas& canvas, Point at, double radius, double alpha = 1);

} // namespace content
