/*
 * Paints a figure's hair in two passes over one Look: paintBackHair lays down tails, buns and the
 * fall behind the head, paintFrontHair the strands, fringe and braids before it. The mane picks
 * the shapes, which are written in coordinates centred on the face, with y growing downwards.
 * Locks go through paintLocks, which takes a ground shape and a list whose last lock ends up on
 * top. Within each pass the order of drawing decides what covers what, so moving a call changes
 * the picture.
 */
#include <algorithm>
#include <cmath>

#include "content/figures/Face.h"
#include "content/figures/Locks.h"

namespace content::figure {
namespace {

using namespace palette;

// What hangs behind the head: a dark ground, and locks that end below it.
struct Fall {
    Path ground;
    Locks locks;
};

// The outline runs from the crown down the left side, along the hem and up the right, and both
// halves must stay mirror images. The hem rises by 4 in the middle: nape(62, 150) starts to turn
// in at y 90 and meets at {0, 146}.
Path nape(double halfWidth, double length) {
    return Path()
        .move({0, -74})
        .curve({-halfWidth, -74}, {-halfWidth - 8, -10}, {-halfWidth, length * 0.6})
        .curve({-halfWidth + 2, length}, {-20, length}, {0, length - 4})
        .curve({20, length}, {halfWidth - 2, length}, {halfWidth, length * 0.6})
        .curve({halfWidth + 8, -10}, {halfWidth, -74}, {0, -74})
        .close();
}

const Fall& fallOf(Mane mane) {
    // Built once, on the first call, and shared afterwards, so the references handed out stay
    // valid. Each list holds half the locks and paired adds the rest: these two become four, with
    // tips at y 50 and 56, below a ground of 40.
    static const Fall kShort{
        nape(52, 40), paired({{{40, -30}, {72, 10}, {50, 50}, 24}, {{30, 0}, {54, 34}, {32, 56}, 20}})};
    static const Fall kBob{nape(62, 60), paired({{{20, 0}, {30, 52}, {16, 70}, 26, 0.7},
                                                 {{34, -20}, {62, 40}, {34, 76}, 30, 0.7},
                                                 {{40, -50}, {92, 10}, {54, 78}, 32, 0.7},
                                                 {{44, -60}, {92, -14}, {84, 56}, 26, 0.62}})};
    static const Fall kLong{nape(62, 150), paired({{{20, 20}, {46, 120}, {34, 178}, 34, 0.6},
                                                   {{36, 0}, {66, 110}, {58, 196}, 36, 0.6},
                                                   {{46, -40}, {84, 80}, {78, 184}, 36, 0.55},
                                                   {{44, -60}, {96, 10}, {104, 166}, 30, 0.55}})};
    // Its ends turn outwards.
    static const Fall kWavy{nape(62, 130), paired({{{20, 20}, {34, 176}, {70, 186}, 36, 0.6},
                                                   {{30, 10}, {58, 156}, {108, 150}, 36, 0.6},
                                                   {{40, -10}, {66, 112}, {116, 104}, 36, 0.6},
                                                   {{44, -40}, {66, 66}, {110, 56}, 34, 0.6},
                                                   {{44, -60}, {78, 20}, {100, 14}, 30, 0.6}})};
    static const Fall kSpikes{nape(54, 44), paired({{{30, 10}, {50, 54}, {38, 88}, 24, 0.5},
                                                    {{38, 0}, {74, 44}, {68, 86}, 26, 0.5},
                                                    {{40, -16}, {90, 22}, {92, 62}, 28, 0.5},
                                                    {{40, -34}, {94, -10}, {106, 32}, 28, 0.5},
                                                    {{38, -48}, {86, -46}, {104, -4}, 26, 0.5}})};
    switch (mane) {
        case Mane::Bob:
            return kBob;
        case Mane::Long:
        // These two hang the long fall behind and get their plaits or curls in paintFrontHair.
        case Mane::Braid:
        case Mane::Ringlets:
            return kLong;
        case Mane::Wavy:
            return kWavy;
        case Mane::Spikes:
            return kSpikes;
        // Tails and buns land here too: paintBackHair draws their own shapes besides this short
        // fall.
        default:
            return kShort;
    }
}

// Tied on the crown, so that it falls from above.
void highTail(Canvas& canvas, const Look& look) {
    const Locks locks{{{20, -56}, {130, -190}, {116, 66}, 46, 0.5},
                      {{20, -56}, {104, -172}, {98, 102}, 46, 0.55},
                      {{16, -56}, {78, -146}, {78, 80}, 34, 0.55},
                      {{20, -56}, {92, -160}, {87, 116}, 26, 0.55}};
    paintLocks(canvas, pathOf(locks[1]), locks, look.hair);
    part(canvas, Path::oval({36, -84}, 15, 8).turned(0.12, {36, -84}), look.trim);
}

// Drop lowers only the tips, so the longest lock ends at y 140 for a drop of 20 and at 130 for 10,
// while the knot stays put.
void tail(Canvas& canvas, const Look& look, double side, double drop) {
    Locks locks{{{52, -44}, {128, -70}, {112, 66 + drop}, 40, 0.45},
                {{52, -42}, {110, -66}, {98, 104 + drop}, 42, 0.5},
                {{52, -42}, {84, -40}, {70, 92 + drop}, 32, 0.55},
                {{52, -44}, {104, -52}, {86, 120 + drop}, 30, 0.55}};
    // The locks are written for the right side; the tie further down is placed by side itself.
    if (side < 0)
        std::transform(locks.begin(), locks.end(), locks.begin(), mirrored);
    paintLocks(canvas, pathOf(locks.back()), locks, look.hair);
    part(canvas, Path::oval({55 * side, -44}, 8, 11), look.trim);
}

// Over the shoulder, in front of the clothes.
void braid(Canvas& canvas, const Look& look) {
    constexpr int kPlaits = 7;
    const Color color = look.hair;
    for (int i = 0; i < kPlaits; ++i) {
        // Plaits sit 15 apart and shrink from a width of 19 at y 40 to 12.4 at y 130, swaying by
        // up to 3. Each covers the ends of the one above.
        const Point at{52 + std::sin(i * 0.9) * 3, 40.0 + i * 15};
        const double width = 19 - i * 1.1;
        for (double side : {-1.0, 1.0})
            part(canvas,
                 Path::blade(at + Point{side * width * 0.9, -7}, at + Point{side * width * 1.1, 12},
                             at + Point{-side * 3, 20}, width, 0.42),
                 side < 0 ? lit(color, 0.06) : shadeOf(color, 0.12));
    }
    part(canvas, Path::blade({51, 150}, {58, 166}, {47, 188}, 20, 0.35), color);
    part(canvas, Path::box({42, 146, 19, 9}, 3), look.trim);
}

// Curls like corkscrews, on either side.
void ringlets(Canvas& canvas, const Look& look) {
    constexpr int kTurns = 7;
    for (double side : {-1.0, 1.0}) {
        // Runs from 6 down to 0, so the lowest turn is painted first and each higher one overlaps
        // it. Turns are 13 apart but about 19 high, which leaves no gaps.
        for (int i = kTurns; i-- > 0;) {
            const Point at{side * (61 - i * 0.8), 26.0 + i * 13};
            part(canvas, Path::oval(at, 16 - i * 1.5, 9.5).turned(0.06, at), look.hair, 0.45);
            canvas.stroke(Path().move(at + Point{-9.0 + i, -2}).bend(at + Point{-3, 3}, at + Point{3, 3}),
                          Tone{mix(look.hair, 0xFFFFFF, 0.6), 0.8}, 2.4);
        }
        part(canvas, Path::oval({side * 60, 14}, 9, 7), look.trim);
    }
}

void bun(Canvas& canvas, const Look& look, Point at, double radius) {
    part(canvas, Path::circle(at, radius), look.hair);
    for (double inner : {0.68, 0.36})
        canvas.stroke(Path::arc(at + Point{2, 2}, radius * inner, 0.5, 1.15), Tone{lineOf(look.hair), 0.6},
                      1.8);
    canvas.stroke(Path::arc(at, radius * 0.7, 0.55, 0.7), Tone{lit(look.hair, 0.7), 0.8}, 3.4);
}

} // namespace

void paintFrontHair(Canvas& canvas, const Look& look) {
    // Long hair comes over the shoulders.
    if (look.mane == Mane::Long || look.mane == Mane::Wavy) {
        // Waves bow the outer strand out, from x 78 to 94, and pull the inner one in to 46 before
        // its tip swings out to 82.
        const double curl = look.mane == Mane::Wavy ? 16 : 0;
        const Locks strands = paired({{{50, -10}, {78 + curl, 60}, {56, 128}, 22, 0.5},
                                      {{50, -10}, {62 - curl, 50}, {66 + curl, 108}, 18, 0.5}});
        paintLocks(canvas, pathOf(strands.front()), strands, look.hair);
    }
    paintLocks(canvas, scalp(look), fringeOf(look), look.hair);
    paintBrows(canvas, look, 0.75); // Temper shows through any fringe.
    if (look.mane == Mane::Braid)
        braid(canvas, look);
    if (look.mane == Mane::Ringlets)
        ringlets(canvas, look);
}

void paintBackHair(Canvas& canvas, const Look& look) {
    if (isShaved(look))
        return;
    const Fall& fall = fallOf(look.mane);
    const Color color = shaded(look.hair, 0.14);
    // A knot on the crown has no place under a hat that covers the hair, so such a high tail is
    // drawn as an ordinary low one.
    const bool isHighTail = look.mane == Mane::HighTail && !coversHair(look.hat);
    if (look.mane == Mane::Tail || (look.mane == Mane::HighTail && !isHighTail))
        tail(canvas, look, 1, 20);
    if (isHighTail)
        highTail(canvas, look);
    if (look.mane == Mane::TwinTails) {
        tail(canvas, look, -1, 10);
        tail(canvas, look, 1, 10);
    }
    if (look.mane == Mane::Buns) {
        for (double side : {-1.0, 1.0})
            bun(canvas, look, {50 * side, -72}, 25);
    }
    // Comes after tails and buns, so the fall lies over them where they meet. They keep the full
    // hair colour and stand out from this darker one.
    paintLocks(canvas, fall.ground, fall.locks, color);
    // Under the head it is always dark.
    canvas.inside(fall.ground, [&] {
        // The face shape, slid down by 14, serves as the shadow, and the clip keeps it on the
        // hair.
        canvas.fill(facePath(look).moved({0, 14}), Tone{shadeOf(color, 0.6), 0.8});
    });
}

} // namespace content::figure
