/*
 * Draws a kraken from back to front: raised arms, front arms, mantle, round maw, then eyes and
 * brows. The arms are Limbs, and the suckers, the pale underside and the outline are all read from
 * the same Limb, so they follow its bends and taper together. Mirrored parts either scale a
 * finished path or multiply the x of each joint by `side`; the second way also swaps the two edges
 * of a Limb, which the callers of paintArm must allow for.
 */
#include "content/figures/beasts/Parts.h"
#include "content/kit/Dice.h"

namespace content::beast {
namespace {

using namespace palette;

constexpr Color kSkin = 0x7B44C4;
constexpr Color kUnderside = 0xF2A2B8;

// The suckers lie along one edge: `edge` is 1 or -1.
void paintArm(Canvas& canvas, const Limb& arm, double edge, double shade) {
    // The pale strip runs out to 1.1, past the edge at 1, so that no skin shows along the rim;
    // hide clips what sticks out.
    hide(canvas, arm.outline(), shaded(kSkin, shade),
         [&] { canvas.fill(arm.outline(edge * 0.15, edge * 1.1), shaded(kUnderside, shade + 0.12)); });
    // Suckers come after hide, so they are neither clipped nor shadowed by it. Centred at 0.68
    // with a radius of 0.34 of the arm's, they reach to 1.02, just over the edge, and shrink with
    // the arm. The range leaves out the broad root and the thin tip.
    for (double along = 0.1; along < 0.92; along += 0.052) {
        const Point at = arm.at(along, edge * 0.68);
        const double radius = arm.radius(along) * 0.34;
        canvas.stroke(Path::circle(at, radius), kInk, 2.2);
        canvas.fill(Path::circle(at, radius), shaded(0xFFE6DA, shade));
        canvas.fill(Path::circle(at, radius * 0.45), 0x9A3A66);
    }
}

void paintRaisedArms(Canvas& canvas) {
    // For an arm that heads upwards, an `across` of 1 is its right edge. So 1 here and -1 for the
    // right arm both turn the suckers towards the body.
    paintArm(canvas,
             Limb({{{-70, 180}, 25},
                   {{-122, 90}, 22},
                   {{-104, 0}, 18},
                   {{-128, -76}, 14},
                   {{-112, -136}, 11},
                   {{-78, -146}, 7},
                   {{-70, -122}, 4},
                   {{-86, -116}, 1}}),
             1, 0.22);
    paintArm(canvas,
             Limb({{{70, 180}, 25},
                   {{124, 100}, 22},
                   {{110, 20}, 18},
                   {{128, -46}, 14},
                   {{102, -96}, 11},
                   {{100, -136}, 7},
                   {{124, -146}, 4},
                   {{130, -128}, 1}}),
             -1, 0.22);
}

void paintFrontArms(Canvas& canvas) {
    // The plain diving arms come first so that the curled ones lie over them. The roots of both
    // pairs are later covered by the mantle.
    onBothSides([&](double side) {
        const Limb diving({{{14 * side, 70}, 20}, {{22 * side, 130}, 20}, {{44 * side, 210}, 16}});
        hide(canvas, diving.outline(), shaded(kSkin, 0.3));
    });
    onBothSides([&](double side) {
        // Mirroring the joints turns the normals of the Limb round, so `side` is also passed as
        // the edge. That keeps the suckers on the outer rim of the curl on both sides.
        paintArm(canvas,
                 Limb({{{36 * side, 50}, 22},
                       {{56 * side, 110}, 21},
                       {{96 * side, 138}, 17},
                       {{130 * side, 112}, 13},
                       {{124 * side, 72}, 9},
                       {{98 * side, 68}, 6},
                       {{94 * side, 88}, 3.5},
                       {{108 * side, 92}, 1}}),
                 side, 0);
    });
}

void paintMantle(Canvas& canvas) {
    onBothSides([&](double side) {
        const Path fin = figure::spiked({{0, -170}, {48, -142}, {88, -96}, {50, -70}}, 0.1);
        hide(canvas, fin.scaled(side, 1), mix(kSkin, kUnderside, 0.3));
    });
    const Path mantle = Path::blob(symmetric(
        {{0, -160}, {38, -136}, {66, -84}, {64, -38}, {78, -4}, {68, 36}, {58, 80}, {30, 100}, {0, 106}}));
    hide(canvas, mantle, kSkin, [&] {
        canvas.fill(Paint::down(10, 110, {kUnderside, 0}, {kUnderside, 0.35}));
        // Made anew from the same number on each call, so no state is carried from one painting to
        // the next.
        Dice dice(5);
        for (int row = 0; row < 5; ++row) {
            onBothSides([&](double side) {
                // The base offset grows by 7 a row to follow the widening head: 16 from the middle
                // in row 0, 44 in row 4, plus the roll. Each side rolls for itself, so the spots
                // are not mirror images, and changing the order of rolls moves all later spots.
                const Point at{(16 + row * 7 + dice.between(0, 8)) * side, -128.0 + row * 18};
                const double radius = dice.between(3.5, 6.5);
                canvas.fill(Path::circle(at, radius * 2.4),
                            Paint::round(at, radius * 2.4, {kShallows, 0.6}, {kShallows, 0}));
                canvas.fill(Path::oval(at, radius * 0.8, radius), lit(kShallows, 0.6));
            });
        }
        canvas.fill(Path::blade({0, -146}, {0, -90}, {0, -34}, 12), Tone{shaded(kSkin, 0.6), 0.6});
        onBothSides([&](double side) {
            canvas.fill(Path::blade({16, -40}, {6, -22}, {6, -2}, 4).scaled(side, 1), kInk);
            canvas.fill(Path::blade({20, 22}, {48, 26}, {54, 56}, 4).scaled(side, 1), shaded(kSkin, 0.7));
        });
    });
}

// A round maw with teeth all about it.
void paintMaw(Canvas& canvas) {
    constexpr Point kMiddle{0, 60};
    constexpr int kTeeth = 12;
    hide(canvas, Path::oval(kMiddle, 42, 36), mix(kSkin, kUnderside, 0.55));
    const Path maw = Path::oval(kMiddle, 35, 29);
    throat(canvas, maw, [&] {
        for (int tooth = 0; tooth < kTeeth; ++tooth) {
            // The end of an arc on the unit circle serves as a direction, which saves a sine and
            // cosine. The half step puts the teeth between the axes.
            const Point out = Path::arc({}, 1, 0, (tooth + 0.5) / kTeeth).end();
            const Point rim{out.x * 38, out.y * 32};
            // Roots sit on an oval of 38 by 32, outside the opening of 35 by 29, so the clip hides
            // them. Every third tooth, from number 1 on, reaches deeper: its tip is at 0.3 of the
            // rim instead of 0.48.
            fang(canvas, kMiddle + rim, kMiddle + rim * (tooth % 3 == 1 ? 0.3 : 0.48), 14);
        }
    });
}

} // namespace

void paintKraken(Canvas& canvas) {
    paintRaisedArms(canvas);
    paintFrontArms(canvas);
    paintMantle(canvas);
    paintMaw(canvas);
    // Eye before brow on each side, since the brow has to cut across the top of the eye.
    onBothSides([&](double side) {
        eye(canvas, {39 * side, -4}, 25, side, 0xFFD22E);
        hide(canvas, Path::blade({8, 2}, {34, -26}, {84, -34}, 15, 0.55).scaled(side, 1),
             shaded(kSkin, 0.25));
    });
}

} // namespace content::beast
