/*
 * Paints a closed shape as a raised, lit object, in one colour or in gold. Both painters take a
 * top-to-bottom paint from the bounds of the path and hand it to one routine, which stacks shadow,
 * outline, fill and inner edges. Nothing is kept between calls, and a layer whose relief value is
 * zero is skipped.
 */
#include "content/kit/Solid.h"

#include <algorithm>

namespace content {
namespace {

// The widest outline: a large thing has no thicker line than a small one.
constexpr double kBoldest = 3.2;

void paintSolid(Canvas& canvas, const Path& path, const Paint& paint, const Relief& relief) {
    const Rectangle area = path.bounds();
    // The shorter side sets blur and offset, so a long thin shape is not swamped by its own
    // shadow.
    const double size = std::min(area.width, area.height);
    if (relief.shadow > 0)
        canvas.shadow(
            path,
            {.tone = {0x120C1E, relief.shadow}, .blur = size * 0.08 + 1, .offset = {0, size * 0.05 + 1}});
    // The stroke is doubled because the fill, painted after it, hides the inner half. At scale 2
    // an outline of 3 is cut to 3.2 / 2 = 1.6 units: the stroke is 3.2 wide and 1.6 of it shows.
    if (relief.outline > 0)
        canvas.stroke(path, palette::kInk, std::min(relief.outline, kBoldest / canvas.scale()) * 2);
    canvas.fill(path, paint);
    if (relief.depth > 0)
        canvas.innerShadow(
            path,
            {.tone = {0x2A1030, relief.depth}, .blur = size * 0.12, .offset = {-size * 0.05, -size * 0.1}});
    if (relief.gloss > 0)
        canvas.innerShadow(
            path,
            {.tone = {0xFFFBEA, relief.gloss}, .blur = size * 0.05, .offset = {size * 0.04, size * 0.05}});
}

} // namespace

void solid(Canvas& canvas, const Path& path, Color color, const Relief& relief) {
    const Rectangle area = path.bounds();
    paintSolid(canvas, path, Paint::down(area.y, area.bottom(), lit(color, 0.22), shaded(color, 0.16)),
               relief);
}

void golden(Canvas& canvas, const Path& path, const Relief& relief) {
    const Rectangle area = path.bounds();
    paintSolid(canvas, path, goldPaint(area.y, area.bottom()), relief);
}

Paint goldPaint(double top, double bottom) {
    return Paint::down(top, bottom,
                       {{0, palette::kGoldLight},
                        {0.32, palette::kGold},
                        {0.5, 0xC98428},
                        {0.56, 0xE9B048},
                        {0.8, palette::kGold},
                        {1, palette::kGoldDeep}});
}

void sparkle(Canvas& canvas, Point at, double radius, double alpha) {
    canvas.fill(Path::circle(at, radius), Paint::round(at, radius, {0xFFF6CE, 0.55 * alpha}, {0xFFF6CE, 0}));
    canvas.fill(Path::star(at, radius, 4, 0.12), Tone{0xFFFFFF, alpha});
}

} // namespace content
