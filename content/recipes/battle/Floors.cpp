/*
 * Paints the floors of the battle scenes and the things that stand on them. Everything starts at
 * kHorizon: onFloor turns a place on the floor into a point of the picture, and the stone and
 * plank floors are tiled with patches made from it. strew chooses places and sizes from back to
 * front and leaves the painting to its caller. The standing things take the point where they touch
 * the ground and build upwards from it, with negative y. Chance comes from seeded dice, so the
 * order of the draws shapes the result.
 */
#include "content/recipes/battle/Floors.h"

#include <cmath>

#include "content/kit/Dice.h"
#include "content/kit/Frames.h"

namespace content::battle {
namespace {

using namespace palette;

// A place on the floor: `across` is -1 to 1 at the far edge of the picture, `depth` 0 there and 1 in front.
Point onFloor(const Canvas& canvas, double across, double depth) {
    // Squeezes the far part of the floor: half the depth gives 0.5 * 0.725 = 0.36 of the height,
    // while 0 and 1 stay where they are.
    const double near = depth * (0.45 + 0.55 * depth);
    // Lines of equal `across` fan out from the middle, 2.1 times as wide in front as at the far
    // edge. In a width of 640, an `across` of 0.5 lies at 480 far away and at 656 in front,
    // outside the picture.
    return {canvas.width() / 2 * (1 + across * (1 + 1.1 * near)), kHorizon + floorOf(canvas).height * near};
}

Path patch(const Canvas& canvas, double left, double right, double far, double near) {
    // The corners go round the patch. In another order the outline would cross itself.
    return Path::polygon({onFloor(canvas, left, far), onFloor(canvas, right, far),
                          onFloor(canvas, right, near), onFloor(canvas, left, near)});
}

void shadowAtFoot(Canvas& canvas, Point foot, double size) {
    canvas.fill(Path::oval(foot + Point{size * 0.1, 0}, size * 0.62, size * 0.16), Tone{0x1A1430, 0.3});
}

} // namespace

Rectangle floorOf(const Canvas& canvas) {
    return {0, kHorizon, canvas.width(), canvas.height() - kHorizon};
}

void earth(Canvas& canvas, Color far, Color near, int seed) {
    Dice dice(seed);
    std::vector<Point> edge;
    // Eleven points from -20 to 660 make an uneven edge about the horizon. They overshoot the
    // sides, so the curve's ends stay out of sight.
    for (int i = 0; i <= 10; ++i)
        edge.push_back({-20 + 68.0 * i, kHorizon + dice.between(-12, 6)});
    // The edge ends on the right, so the outline goes down there first and returns along the
    // bottom.
    const Path ground = Path::thread(edge).line({660, canvas.height()}).line({-20, canvas.height()}).close();
    canvas.fill(ground, Paint::down(kHorizon, canvas.height(), far, near));
    canvas.inside(ground, [&] {
        // The clip keeps the flat spots from spilling over the edge into the scene behind.
        strew(canvas, 70, seed, [&](Point at, double size) {
            canvas.fill(Path::oval(at, size * dice.between(30, 90), size * dice.between(5, 14)),
                        Tone{dice.chance(0.5) ? lit(far, 0.35) : shaded(near, 0.35), 0.16});
        });
    });
}

void flagstones(Canvas& canvas, Color stone, int seed) {
    constexpr int kRows = 13;
    constexpr double kWidth = 0.25;
    Dice dice(seed);
    // This dark ground is what shows between the slabs, which are drawn slightly smaller than
    // their cells.
    canvas.fill(Path::box(floorOf(canvas)), shaded(stone, 0.6));
    for (int row = 0; row < kRows; ++row) {
        // Odd rows move by half a slab, 0.125, so the joints do not line up. Starting at -1.25
        // covers the left edge even after that shift, and the last slab of either kind ends beyond
        // 1.
        for (double left = -1.25 + kWidth / 2 * (row % 2); left < 1.1; left += kWidth) {
            const Path slab = patch(canvas, left + 0.005, left + kWidth - 0.005, (row + 0.03) / kRows,
                                    (row + 0.97) / kRows);
            const Color color = mix(shaded(stone, 0.22), lit(stone, 0.14), dice.between(0, 1));
            const Rectangle box = slab.bounds();
            canvas.fill(slab, Paint::down(box.y, box.bottom(),
                                          {{0, lit(color, 0.3)}, {0.12, color}, {1, shaded(color, 0.12)}}));
            // About one slab in six gets a crack. It is drawn from the slab's own box, so its
            // height shrinks with the distance.
            if (dice.chance(0.16)) {
                const Point at{box.x + box.width * 0.4, box.y};
                canvas.stroke(
                    Path::lines({at, at + Point{9, box.height * 0.3}, at + Point{2, box.height * 0.5},
                                 at + Point{16, box.height * 0.8}}),
                    Tone{kInk, 0.35}, 1.4);
            }
        }
    }
}

void deck(Canvas& canvas, Color wood) {
    constexpr double kWidth = 0.11;
    Dice dice(9);
    canvas.fill(Path::box(floorOf(canvas)), shaded(wood, 0.7));
    for (double left = -1.05; left < 1; left += kWidth) {
        // Each row of planks begins up to 0.3 behind the far edge, which staggers the joints.
        // Planks are 0.34 apart, so even the shortest first one keeps 0.038 of its length.
        for (double far = -dice.between(0, 0.3); far < 1; far += 0.34) {
            // A negative depth would land above the horizon, so the first plank is cut off there.
            const double from = std::max(0.0, far + 0.002);
            const Color color = mix(shaded(wood, 0.25), lit(wood, 0.12), dice.between(0, 1));
            canvas.fill(patch(canvas, left + 0.004, left + kWidth - 0.004, from, far + 0.338), color);
            for (int grain = 0; grain < 3; ++grain) {
                // One `across` serves both ends, so the grain follows the perspective of its
                // plank.
                const double across = left + dice.between(0.015, kWidth - 0.015);
                canvas.stroke(
                    Path::lines({onFloor(canvas, across, from), onFloor(canvas, across, far + 0.33)}),
                    Tone{kWoodDark, 0.2}, 1.2);
            }
            for (double nail : {0.03, 0.08})
                canvas.fill(Path::circle(onFloor(canvas, left + nail, from + 0.015), 1.8), Tone{kInk, 0.6});
        }
    }
}

void strew(Canvas& canvas, int count, int seed, const std::function<void(Point at, double size)>& paint) {
    // The shift by 40 gives a different run of numbers from the caller's own dice, as earth passes
    // the seed it uses itself.
    Dice dice(seed + 40);
    for (int i = 0; i < count; ++i) {
        // Steps evenly from back to front, so later things cover the ones behind. With a count of
        // 70 the sizes go from about 0.51 to 1.29. A count of zero paints nothing.
        const double near = (i + 0.5) / count;
        paint({dice.between(0, canvas.width()), kHorizon + 16 + floorOf(canvas).height * near},
              0.5 + 0.8 * near);
    }
}

void rock(Canvas& canvas, Point foot, double size, Color color) {
    shadowAtFoot(canvas, foot, size);
    const Path lump =
        Path::blob({{-0.5, 0}, {-0.44, -0.36}, {-0.1, -0.62}, {0.3, -0.5}, {0.52, -0.08}, {0, 0.06}}, 0.5);
    // The lump is drawn around the origin at size 1, so it is scaled before it is moved. Its own
    // shadow is off because the one at the foot replaces it.
    solid(canvas, lump.scaled(size, size).moved(foot), color, {.outline = 1.5, .shadow = 0});
}

void tuft(Canvas& canvas, Point foot, double size, Color color) {
    // The outer blades come first and the upright one last, in front of them.
    for (double lean : {-0.9, 0.85, -0.45, 0.4, 0.0}) {
        // The more a blade leans, the lower its tip: 0.595 of the size at -0.9, the full size at
        // 0.
        const Point tip = foot + Point{lean * size * 0.8, -size * (1 - 0.45 * std::abs(lean))};
        canvas.fill(Path::blade(foot, foot + Point{lean * size * 0.15, -size * 0.8}, tip, size * 0.2),
                    Paint::line(foot, tip, {{0, shaded(color, 0.45)}, {1, lit(color, 0.2)}}));
    }
}

void crystal(Canvas& canvas, Point foot, double size, Color color) {
    shine(canvas, foot - Point{0, size * 0.4}, size * 1.3, {color, 0.45});
    // The tallest spike comes last and stands in front. The first pair names its type, which the
    // bare braces after it rely on.
    for (const auto& [turn, share] : {std::pair{-0.08, 0.65}, {0.09, 0.55}, {0.01, 1.0}}) {
        const Path spike = Path::polygon({{-0.12, 0}, {-0.17, -0.7}, {0, -1}, {0.17, -0.7}, {0.12, 0}});
        solid(canvas, spike.scaled(size * share, size * share).turned(turn).moved(foot), color,
              {.outline = 1.5, .shadow = 0, .gloss = 0.8});
    }
}

void brazier(Canvas& canvas, Point foot, double size, Color flame) {
    shadowAtFoot(canvas, foot, size * 0.6);
    shine(canvas, foot - Point{0, size * 0.9}, size * 1.7, {flame, 0.45});
    // The shapes inside are drawn for a size of 100 with the foot at the origin. The shadow and
    // the glow are outside and take the real size.
    canvas.placed({.at = foot, .scale = size / 100}, [&] {
        const Path fire = Path::blob({{0, -140}, {10, -112}, {24, -92}, {0, -66}, {-24, -88}, {-14, -108}});
        canvas.fill(fire, Paint::down(-140, -70, flame, lit(flame, 0.5)));
        // The inner flame shrinks towards a point near the fire's base, so it stays low in the
        // outer one.
        canvas.fill(fire.scaled(0.5, 0.6, {0, -72}), lit(flame, 0.9));
        solid(canvas, Path::polygon({{-8, -60}, {8, -60}, {10, -12}, {24, 0}, {-24, 0}, {-10, -12}}),
              0x5A5260);
        // Last, so that the bowl hides the bottom of the flames and the top of the stand.
        golden(canvas,
               Path().move({-36, -80}).line({36, -80}).curve({30, -48}, {-30, -48}, {-36, -80}).close());
    });
}

void barrel(Canvas& canvas, Point foot, double size) {
    shadowAtFoot(canvas, foot, size * 0.8);
    canvas.placed({.at = foot, .scale = size / 100}, [&] {
        const Path body = Path()
                              .move({-32, -92})
                              .bend({-50, -46}, {-32, 0})
                              .bend({0, 12}, {32, 0})
                              .bend({50, -46}, {32, -92})
                              .close();
        solid(canvas, body, kWood);
        // The hoops lie 22 above and below the middle at -46, where the bulging sides are about 39
        // from the axis.
        for (double y : {-68.0, -24.0})
            canvas.stroke(Path().move({-39, y}).bend({0, y + 14}, {39, y}), 0x4A4E5C, 7);
        // The lid follows the body and covers its straight upper edge.
        solid(canvas, Path::oval({0, -92}, 32, 10), kWoodLight, {.outline = 2, .shadow = 0});
    });
}

void shine(Canvas& canvas, Point at, double radius, Tone tone) {
    // Fades to the same colour without opacity, so the circle shows no edge.
    canvas.fill(Path::circle(at, radius), Paint::round(at, radius, tone, {tone.color, 0}));
}

} // namespace content::battle
