/*
 * Draws a crab seen from the front as a stack of shapes in which later ones cover the roots of
 * earlier ones: legs and arms with their pincers, then belly plates, shell and face. Coordinates
 * are written for the right half about a middle line at x = 0, with y growing downwards, and a
 * `side` of 1 or -1 mirrors them. Outlines are mirrored before they reach hide, rather than by
 * flipping the canvas, so that its shadow falls the same way on both halves.
 */
#include "content/figures/beasts/Parts.h"

namespace content::beast {
namespace {

using namespace palette;

constexpr Color kShell = 0xD8482E;
constexpr Color kUnderside = 0xF0C08A;

void paintLegs(Canvas& canvas, double side) {
    struct Leg {
        Point hip, knee, foot;
    };
    for (const Leg& leg : {Leg{{70, 56}, {138, 62}, {158, 180}}, Leg{{60, 78}, {116, 92}, {128, 196}},
                           Leg{{44, 96}, {86, 120}, {86, 206}}}) {
        // The middle joint is the midpoint of knee and foot pushed by {9, -8}, which bows the shin
        // outwards: for the first leg {148, 121} becomes {157, 113}.
        const Limb shin({{leg.knee, 11}, {(leg.knee + leg.foot) * 0.5 + Point{9, -8}, 11}, {leg.foot, 1}});
        hide(canvas, Limb({{leg.hip, 12}, {leg.knee, 11}}).outline().scaled(side, 1), shaded(kShell, 0.3));
        hide(canvas, shin.outline().scaled(side, 1), shaded(kShell, 0.12));
        // Mirrored by hand, since the thorn and the knee cap are built from points instead of a
        // scaled outline. The cap comes last and covers both the seam of the two leg parts and the
        // root of the thorn.
        const Point knee{leg.knee.x * side, leg.knee.y};
        fang(canvas, knee, knee + Point{12 * side, -25}, 12);
        hide(canvas, Path::circle(knee, 12), kShell);
    }
}

// Upright and open, with the wrist at 0.
void paintPincer(Canvas& canvas, double side) {
    const auto sided = [side](Point at) { return Point{at.x * side, at.y}; };
    // The thorns come before thumb and hand so that the claw covers their roots. One row climbs
    // the inner edge from y = -58 to -86, the other the outer edge from -18 to -62.
    for (int i = 0; i < 3; ++i) {
        fang(canvas, sided({14.0 - i * 1.5, -58.0 - i * 14}), sided({-3.0 - i, -58.0 - i * 12}), 12);
        fang(canvas, sided({32.0 + i * 2, -18.0 - i * 22}), sided({51.0 + i * 2, -24.0 - i * 26}), 14);
    }
    const Path thumb = Path()
                           .move({-24, -26})
                           .curve({-52, -50}, {-48, -84}, {-26, -106})
                           .curve({-30, -80}, {-20, -62}, {0, -48});
    const Path hand = Path()
                          .move({-14, 4})
                          .curve({-36, -8}, {-38, -36}, {-22, -48})
                          .bend({-6, -56}, {6, -50})
                          .curve({18, -74}, {10, -100}, {-12, -124})
                          .curve({42, -108}, {56, -34}, {18, 2})
                          .close();
    // Names no path, so it relies on running as the marks of hide, which clip it to the claw. The
    // tint is strongest at y = -112 and gone at -62.
    const auto darkTip = [&] { canvas.fill(Paint::down(-112, -62, {0x3A1424, 0.95}, {0x3A1424, 0})); };
    hide(canvas, Path(thumb).close().scaled(side, 1), kShell, darkTip);
    hide(canvas, hand.scaled(side, 1), kShell, [&] {
        darkTip();
        // The outline is already mirrored but the marks are not, so each wart has to pass through
        // `sided`.
        for (Point wart : {Point{-12, -30}, {6, -20}, {16, -38}, {24, -60}, {-6, -10}})
            solid(canvas, Path::circle(sided(wart), 3.6), lit(kShell, 0.4), {.outline = 0.8, .shadow = 0});
    });
}

void paintArm(Canvas& canvas, double side) {
    const Limb upper({{{78, 34}, 15}, {{104, 26}, 17}, {{124, 4}, 14}});
    const Limb lower({{{124, 4}, 13}, {{118, -24}, 18}, {{102, -50}, 14}});
    hide(canvas, upper.outline().scaled(side, 1), shaded(kShell, 0.2));
    hide(canvas, lower.outline().scaled(side, 1), shaded(kShell, 0.08));
    // Both arm parts end at {124, 4}, with radii 14 and 13, so a disc of 15 hides their blunt
    // ends.
    hide(canvas, Path::circle({124 * side, 4}, 15), kShell);
    // One claw is the larger, as with all fighting crabs.
    canvas.placed({.at = {103 * side, -46}, .scale = side < 0 ? 1.08 : 0.9, .turns = -0.045 * side},
                  [&] { paintPincer(canvas, side); });
}

void paintBelly(Canvas& canvas) {
    // Counts down so that each plate overlaps the one below it: a plate is up to 46 tall, but they
    // lie only 24 apart. Plate 3 starts at y = 128 and reaches 43 to either side, plate 0 starts
    // at 56 and reaches 76.
    for (int plate = 3; plate >= 0; --plate) {
        const double width = 76 - plate * 11;
        const double top = 56 + plate * 24;
        hide(
            canvas,
            figure::spiked(symmetric({{0, top}, {width, top}, {width - 10, top + 32}, {0, top + 46}}), -0.08),
            shaded(kUnderside, plate * 0.08));
    }
}

void paintShell(Canvas& canvas) {
    // Horns go under the shell, which covers their roots. Mirroring x alone would leave a fang
    // bowed the wrong way, so the bow changes sign with `side` as well.
    onBothSides([&](double side) {
        fang(canvas, {24 * side, -56}, {31 * side, -90}, 18, kBone, -0.1 * side);
        fang(canvas, {54 * side, -44}, {68 * side, -70}, 16, kBone, -0.1 * side);
    });
    fang(canvas, {0, -58}, {0, -106}, 22, kBone, 0);
    const Path shell = figure::spiked(symmetric({{0, -68},
                                                 {38, -60},
                                                 {68, -42},
                                                 {98, -40},
                                                 {90, -16},
                                                 {114, -4},
                                                 {94, 14},
                                                 {106, 36},
                                                 {80, 44},
                                                 {56, 82},
                                                 {0, 98}}),
                                      0.05);
    hide(canvas, shell, kShell, [&] {
        canvas.fill(Paint::down(10, 96, {kUnderside, 0}, {kUnderside, 0.6}));
        onBothSides([&](double side) {
            canvas.fill(Path::blade({14, -62}, {24, -40}, {6, -14}, 4).scaled(side, 1), shaded(kShell, 0.6));
            canvas.fill(Path::blade({84, -8}, {80, 20}, {58, 30}, 4).scaled(side, 1), shaded(kShell, 0.6));
        });
    });
    // The first element spells out the pair because the list takes its type from it; the others
    // can then be bare braces. These spots are deliberately listed singly and are not mirrored.
    for (const auto& [at, size] :
         {std::pair{Point{-44, -46}, 7.0}, {{-57, -38}, 5.0}, {{-33, -52}, 4.0}, {{76, 28}, 5.0}}) {
        solid(canvas, Path::circle(at, size), kSteel, {.outline = 1.4, .shadow = 0});
        canvas.fill(Path::circle(at, size * 0.42), kInk);
    }
}

void paintFace(Canvas& canvas) {
    const Path maw = figure::spiked(symmetric({{0, 28}, {30, 24}, {54, 34}, {36, 70}, {0, 76}}), -0.06);
    throat(canvas, maw, [&] {
        // The roots at y = 22 lie above the maw and those at 80 below it, so the clip in throat
        // cuts them off cleanly. Steps of 16 are exact in a double, so x = 40 is still reached and
        // the upper row has six teeth.
        for (double x = -40; x <= 40; x += 16)
            fang(canvas, {x, 22}, {x * 0.94, 48}, 15, kBone, 0);
        for (double x = -16; x <= 16; x += 16)
            fang(canvas, {x, 80}, {x, 58}, 14, kBone, 0);
    });
    onBothSides([&](double side) {
        // Painted after throat has returned, so these two are not clipped to the maw and can stand
        // over its edge. The brow follows the eye to cover its upper rim.
        fang(canvas, {36 * side, 76}, {42 * side, 30}, 16, kBone, 0.22 * side);
        eye(canvas, {36 * side, -4}, 21, side, 0xFFE23A);
        const Path brow = figure::spiked({{5, 0}, {14, -20}, {52, -36}, {78, -40}, {62, -20}}, 0.04);
        hide(canvas, brow.scaled(side, 1), shaded(kShell, 0.22));
    });
}

} // namespace

void paintCrab(Canvas& canvas) {
    onBothSides([&](double side) {
        paintLegs(canvas, side);
        paintArm(canvas, side);
    });
    paintBelly(canvas);
    paintShell(canvas);
    paintFace(canvas);
}

} // namespace content::beast
