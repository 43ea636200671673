/*
 * Looks up what to paint for a hat and hands over to it, and holds shapes that several hats share.
 * Both painting functions, coversHair and topOf ask partsOf, so they agree on a hat through its
 * one table row.
 */
#include "content/figures/Hat.h"

#include <algorithm>

#include "content/figures/Locks.h"

namespace content::figure {
namespace {

using namespace palette;

const HatParts& partsOf(Hat hat) {
    static constexpr HatParts kNone;
    // Cloth hats are searched first and the first match wins. The result refers into a table, so
    // the tables must outlive the call.
    for (const auto& hats : {clothHats(), headdresses()}) {
        for (const HatRow& row : hats) {
            if (row.hat == hat)
                return row.parts;
        }
    }
    return kNone;
}

} // namespace

void shadeBelow(Canvas& canvas, const Path& hat) {
    canvas.inside(Path::oval({0, -8}, 59, 78), [&] {
        // Call this before painting the hat, which then hides all but a rim of the shadow. The
        // sideways shift flips on a mirrored canvas, so the shadow falls the same way on screen.
        canvas.fill(hat.moved({canvas.isMirrored() ? -3.0 : 3.0, 9}), Tone{0x3A1838, 0.4});
    });
}

void feather(Canvas& canvas, Point from, Point over, Point to, Color color, double width) {
    const Path vane = Path::blade(from, over, to, width, 0.6);
    part(canvas, vane, color);
    const Point middle = from * 0.2 + over * 0.45 + to * 0.35;
    canvas.stroke(Path().move(from).bend(over, to), Tone{lineOf(color), 0.55}, 1.6);
    for (double t : {-0.1, 0.14})
        canvas.stroke(Path::lines({middle + (to - from) * t,
                                   middle + (to - from) * (t + 0.1) + Point{width * 0.42, -width * 0.1}}),
                      Tone{lineOf(color), 0.6}, 1.6);
}

void flower(Canvas& canvas, Point at, double size, Color color) {
    for (int i = 0; i < 5; ++i)
        part(canvas, Path::oval(at + Point{0, -size * 0.6}, size * 0.42, size * 0.55).turned(i / 5.0, at),
             color, 0.22);
    part(canvas, Path::circle(at, size * 0.28), kGold);
}

// The curves go three quarters of the way to their controls: dome(98, -44) tops out near y -92,
// and its lower edge rises to -35.5 in the middle.
Path dome(double height, double brow) {
    return Path()
        .move({-65, -10})
        .curve({-78, -height * 1.22}, {78, -height * 1.22}, {65, -10})
        .curve({46, brow}, {-46, brow}, {-65, -10})
        .close();
}

bool coversHair(Hat hat) {
    return partsOf(hat).coversHair;
}

double topOf(const Look& look) {
    double top = std::max(partsOf(look.hat).top, 90.0);
    if (!coversHair(look.hat)) {
        // Up is negative, so a tip at y -104 raises the top to 104.
        for (const Lock& lock : fringeOf(look))
            top = std::max(top, -lock.tip.y);
    }
    return top;
}

void paintHatBehind(Canvas& canvas, const Look& look) {
    if (const HatPainter paint = partsOf(look.hat).behind)
        paint(canvas, look);
}

void paintHat(Canvas& canvas, const Look& look) {
    if (const HatPainter paint = partsOf(look.hat).front)
        paint(canvas, look);
}

} // namespace content::figure
