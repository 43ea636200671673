/*
 * Paints the chosen lines of a layout into a canvas the size of the wanted part, then adds the rim
 * to what is there.
 */
#include "engine/text/PaintText.h"

#include <cairo.h>

#include <cmath>

#include "engine/text/Canvas.h"

namespace engine {

Bitmap paintText(const TextLayout& layout, const TextStyle& style, TextLayout::Lines lines, Point origin,
                 Rectangle part, double scale) {
    Canvas canvas(static_cast<int>(std::lround(part.width * scale)),
                  static_cast<int>(std::lround(part.height * scale)));
    // Scaled first, so that the translation counts in units. The rim's width is in pixels and is
    // scaled by hand.
    cairo_scale(canvas.cairo(), scale, scale);
    cairo_translate(canvas.cairo(), origin.x - part.x, origin.y - part.y);
    layout.paint(canvas.cairo(), style.color, lines);
    if (style.outline.width > 0)
        canvas.addRim(style.outline.width * scale, style.outline.color, style.outline.alpha);
    return canvas.bitmap();
}

} // namespace engine
