/*
 * Paints the single mark that a face may bear, in the face's own measures, where x is 0 on its
 * middle line and y grows downwards. paintMark takes the mark's number as an index into a table of
 * painters that share one signature, so that adding a mark means adding a function and a table
 * entry. Most painters draw for side -1 and side 1 and mirror by multiplying x, while scar and
 * patch lie on the left alone. Colours come from the look where the mark belongs to skin, hair or
 * dress.
 */
#include "content/figures/Face.h"
#include "content/figures/Locks.h"

namespace content::figure {
namespace {

using namespace palette;

void scar(Canvas& canvas, const Look& look) {
    const Color red = mix(look.skin, 0xA02A30, 0.6);
    canvas.fill(Path::blade({-38, 17}, {-30, 27}, {-19, 36}, 4.4, 0.5), red);
    // The cross strokes sit on the straight line between the scar's ends, (-38, 17) and (-19, 36),
    // which lie 19 apart both ways: t = 0.3 gives (-32.3, 22.7). If the ends move, these numbers
    // have to follow.
    for (double t : {0.3, 0.65}) {
        const Point at{-38 + t * 19, 17 + t * 19};
        canvas.stroke(Path::lines({at + Point{-4, 3}, at + Point{4, -3}}), red, 2);
    }
}

void patch(Canvas& canvas, const Look&) {
    // The strap comes first, so that the patch covers the stretch running beneath it.
    canvas.stroke(Path().move({-54, -12}).curve({-20, -14}, {26, -30}, {50, -42}), kInk, 4);
    part(canvas, Path::blob({{-41, -3}, {-24, -10}, {-7, -4}, {-8, 14}, {-23, 26}, {-39, 15}}), 0x43353C);
    canvas.stroke(Path().move({-34, 1}).bend({-24, -4}, {-14, 0}), Tone{0xFFFFFF, 0.35}, 2.4);
}

void glasses(Canvas& canvas, const Look& look) {
    for (double side : {-1.0, 1.0}) {
        // The lens is centred with the look's own eye gap, so that it stays round eyes that lie
        // further apart.
        const Path lens = Path::circle({side * (kEyeX + look.eyeGap), kEyeY + 1}, 19);
        canvas.inside(lens, [&] {
            canvas.fill(lens, Tone{0xCFF3FF, 0.16});
            // Only the middle of the glint is mirrored, not its slant: both lenses reflect the
            // same light, from lower left to upper right. Clipping to the lens trims the ends.
            canvas.stroke(Path::lines({{side * kEyeX - 20, 18}, {side * kEyeX + 4, -16}}),
                          Tone{0xFFFFFF, 0.4}, 6);
        });
        // Ink of 4.6 under gold of 2.2 leaves a dark line of 1.2 on either side of the frame.
        canvas.stroke(lens, kInk, 4.6);
        canvas.stroke(lens, kGold, 2.2);
    }
    canvas.stroke(Path().move({-5, 8}).bend({0, 4}, {5, 8}), kInk, 3.4);
}

void freckles(Canvas& canvas, const Look& look) {
    for (double side : {-1.0, 1.0}) {
        // Mixed from the skin rather than one fixed brown, so the dots keep their relation to any
        // complexion.
        for (Point at : {Point{24, 26}, {31, 24}, {38, 27}, {28, 31}, {35, 32}})
            canvas.fill(Path::circle({at.x * side, at.y}, 1.6), mix(look.skin, 0x9A4620, 0.65));
    }
}

void warPaint(Canvas& canvas, const Look& look) {
    for (double side : {-1.0, 1.0}) {
        canvas.fill(Path::blade({22 * side, 29}, {34 * side, 28}, {46 * side, 20}, 6), look.trim);
        canvas.fill(Path::blade({24 * side, 36}, {34 * side, 35}, {42 * side, 30}, 5), look.trim);
    }
    canvas.fill(Path::polygon({{-4, -24}, {0, -34}, {4, -24}, {0, -15}}), look.trim);
}

void beard(Canvas& canvas, const Look& look) {
    // The closed ground under the locks: round the jaw to y = 76, then back along an upper edge
    // that passes below the cheeks and leaves the upper face free.
    const Path ground = Path()
                            .move({-50, 2})
                            .curve({-54, 40}, {-36, 74}, {0, 76})
                            .curve({36, 74}, {54, 40}, {50, 2})
                            .curve({44, 20}, {34, 30}, {18, 31})
                            .bend({0, 25}, {-18, 31})
                            .curve({-34, 30}, {-44, 20}, {-50, 2})
                            .close();
    Locks locks = paired({{{48, 4}, {62, 40}, {42, 66}, 18},
                          {{40, 26}, {52, 58}, {28, 84}, 24},
                          {{28, 34}, {34, 70}, {14, 96}, 26}});
    // These are added after pairing because they need no mirror image from it: the first hangs on
    // the middle line, and the other two, which sweep outwards from the upper lip, are written out
    // for both sides.
    locks.push_back({{0, 44}, {4, 80}, {0, 104}, 24});
    locks.push_back({{2, 30}, {24, 22}, {40, 46}, 15, 0.4});
    locks.push_back({{-2, 30}, {-24, 22}, {-40, 46}, 15, 0.4});
    // An elder's beard has exactly the colour of the hair; on everybody else it is a little
    // lighter.
    paintLocks(canvas, ground, locks, look.build == Build::Elder ? look.hair : lit(look.hair, 0.16));
}

void moustache(Canvas& canvas, const Look& look) {
    for (double side : {-1.0, 1.0})
        part(canvas, Path::blade({0, 31}, {24 * side, 24}, {37 * side, 46}, 13, 0.35), look.hair, 0.2);
}

} // namespace

void paintMark(Canvas& canvas, const Look& look) {
    using Painter = void (*)(Canvas&, const Look&);
    // The order must be that of Mark, with null for None. Nothing here checks the length, so a
    // mark without an entry would be read from beyond the end.
    static constexpr Painter kMarks[] = {nullptr, scar, patch, glasses, freckles, warPaint, beard, moustache};
    if (const Painter paint = kMarks[static_cast<int>(look.mark)])
        paint(canvas, look);
}

} // namespace content::figure
