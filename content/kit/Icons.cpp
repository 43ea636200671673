/*
 * Draws an icon by offering it to one family of painters after another and running those that
 * answer, scaled and centred in the area.
 */
#include "content/kit/Icons.h"

#include <algorithm>

namespace content {
namespace {

constexpr double kGround = 100;
// Outlines and shadows reach over the ground's edge.
constexpr double kMargin = 4;

} // namespace

void icon(Canvas& canvas, Icon icon, Rectangle area) {
    // The margin counts on both sides: in an area of 216 by 216 the scale is 2 and the ground
    // starts 8 in.
    const double scale = std::min(area.width, area.height) / (kGround + 2 * kMargin);
    const Point at{area.x + (area.width - scale * kGround) / 2, area.y + (area.height - scale * kGround) / 2};
    for (auto painterFor :
         {signPainter, menuPainter, dailyPainter, goodsPainter, markPainter, seaPainter, armsPainter}) {
        if (IconPainter paint = painterFor(icon))
            canvas.placed({.at = at, .scale = scale}, [&] { paint(canvas); });
    }
}

Draw picture(Icon symbol) {
    return [=](Canvas& canvas) { icon(canvas, symbol, canvas.area()); };
}

} // namespace content
