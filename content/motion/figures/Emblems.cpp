/*
 * Paints the sign that ends a battle in two separate pictures: the emblem with its ribbon, and the
 * word that goes on it. Both take the Fortune by value and return a painter, so the choice between
 * gold and grey is made when the picture is painted. The emblem is built from back to front, and
 * that order decides what covers what.
 */
#include "content/motion/figures/Emblems.h"

#include "content/kit/Frames.h"
#include "content/kit/Icons.h"
#include "content/kit/Lettering.h"

namespace content {
namespace {

using namespace palette;

constexpr double kMiddle = kEmblemSize.width / 2;

void wings(Canvas& canvas, Fortune fortune) {
    const double droop = fortune == Fortune::Victory ? 0 : 46;
    // Counts down so that the longest feather, i = 0, is painted last and lies on top. In defeat
    // the tips sink, the outer ones more: by 46 for i = 0, but by 9.2 for i = 4.
    for (int i = 4; i >= 0; --i) {
        const Point root{kMiddle - 40, 128.0 + 5 * i};
        const Point tip{26.0 + 15 * i, 26.0 + 27 * i + droop * (1 - i / 5.0)};
        const Path feather = Path::blade(root, {(root.x + tip.x) / 2, root.y - 22 + 6 * i}, tip, 36, 0.6);
        for (const Path& side : {feather, feather.mirrored(kMiddle)}) {
            if (fortune == Fortune::Victory)
                golden(canvas, side, {.outline = 2});
            else
                solid(canvas, side, 0x6E7C94, {.outline = 2});
        }
    }
}

} // namespace

Draw emblem(Fortune fortune) {
    return [=](Canvas& canvas) {
        const bool isWon = fortune == Fortune::Victory;
        wings(canvas, fortune);
        for (bool isMirrored : {false, true}) {
            // The icon is centred on the placed origin, so the plain and the mirrored sword cross
            // at that point.
            canvas.placed({.at = {kMiddle, 96}, .isMirrored = isMirrored}, [&] {
                icon(canvas, Icon::Sword, {-96, -96, 192, 192});
            });
        }
        icon(canvas, Icon::Shield, {kMiddle - 72, 26, 144, 144});
        if (isWon) {
            icon(canvas, Icon::Crown, {kMiddle - 36, 0, 72, 72});
        } else {
            // A crack down the shield, in the place of the crown.
            canvas.stroke(
                Path::lines({{kMiddle + 12, 38}, {kMiddle - 10, 72}, {kMiddle + 12, 92}, {kMiddle - 8, 136}}),
                kInk, 6);
            // Comes before the ribbon, which has a defeat colour of its own.
            canvas.tint(0x66789C, 0.85);
        }
        ribbon(canvas, {30, 130, kEmblemSize.width - 60, 100}, isWon ? kCrimson : 0x38486C);
    };
}

Draw verdict(Fortune fortune) {
    return [=](Canvas& canvas) {
        const bool isWon = fortune == Fortune::Victory;
        // The words mean victory and defeat. The paint runs from -34 to 34, half the letter size
        // to either side of the middle, so it has to change along with the size.
        canvas.write(isWon ? "胜利" : "失败", canvas.area(),
                     {.size = 68,
                      .paint = isWon ? goldPaint(-34, 34) : Paint::down(-34, 34, 0xF0F6FF, 0x8FA4C8),
                      .outline = {isWon ? Color{0x5A0E12} : kNight, 1},
                      .outlineWidth = 5,
                      .shadowAlpha = 0.6,
                      .spacing = 16});
    };
}

} // namespace content
