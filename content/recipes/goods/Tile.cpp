/*
 * Makes the painting functions for goods: goodsTile sets an icon on a ground in its quality's
 * colour, and equipmentPicture paints the icon alone with a lighter wash of that colour. Both
 * measure the canvas when the painting runs, and both use the quality as an index into kQuality,
 * so it must lie within that table.
 */
#include "content/recipes/goods/Tile.h"

namespace content {
namespace {

using namespace palette;

void tinted(Canvas& canvas, Icon symbol, Rectangle area, Color tint, double share) {
    // The layer keeps the tint on the symbol; without it, the ground painted before would take the
    // colour too.
    canvas.layer({}, [&] {
        icon(canvas, symbol, area);
        if (tint != 0)
            canvas.tint(tint, share);
    });
}

} // namespace

Draw goodsTile(Icon symbol, int quality, Color tint) {
    // Captures by value, since the painting can run after goodsTile has returned and its arguments
    // are gone.
    return [=](Canvas& canvas) {
        const double side = canvas.width();
        const Color color = kQuality[quality];
        const Path ground = Path::box({4, 4, side - 8, side - 8}, 14);
        canvas.shadow(ground, {.blur = 3, .offset = {0, 1}});
        canvas.fill(
            ground,
            Paint::round({side * 0.42, side * 0.36}, side * 0.75,
                         {{0, lit(color, 0.55)}, {0.5, mix(color, kDeep, 0.4)}, {1, shaded(color, 0.78)}}));
        canvas.innerShadow(ground, {.tone = {0x050818, 0.5}, .blur = 8, .offset = {0, -3}});
        canvas.stroke(ground, kInk, 5);
        canvas.stroke(
            ground,
            Paint::line({0, 0}, {side, side}, {{0, lit(color, 0.7)}, {0.5, color}, {1, shaded(color, 0.3)}}),
            3);
        tinted(canvas, symbol, {side * 0.13, side * 0.12, side * 0.74, side * 0.74}, tint, 0.85);
        if (quality >= 4)
            sparkle(canvas, {side * 0.78, side * 0.24}, 9);
    };
}

Draw equipmentPicture(Icon symbol, int quality) {
    return [=](Canvas& canvas) {
        tinted(canvas, symbol, {4, 4, canvas.width() - 8, canvas.height() - 8}, kQuality[quality], 0.38);
        if (quality >= 4) {
            sparkle(canvas, {canvas.width() * 0.8, canvas.height() * 0.2}, 9);
            sparkle(canvas, {canvas.width() * 0.2, canvas.height() * 0.72}, 6);
        }
    };
}

} // namespace content
