/*
 * Paints single things to set into a landscape: palm, lantern, sail, boat and hut. They don't
 * depend on each other, and nothing is rolled, so the same arguments give the same shapes. Nearly
 * all measures are shares of one size, counted from an anchor that differs: the palm's foot, the
 * lantern's middle, the boat's upper left corner, the ground under the hut. Within each thing the
 * order of the calls is the order of depth, with later shapes covering earlier ones.
 */
#include <algorithm>
#include <cmath>

#include "content/kit/Frames.h"
#include "content/kit/Scenery.h"

namespace content {
namespace {

using namespace palette;

// One leaf of a palm: a rib that arches and hangs, with leaflets on both sides.
void paintFrond(Canvas& canvas, Point top, double turn, double reach, Color leaf) {
    const Point along{std::cos(turn * 6.2832), std::sin(turn * 6.2832)};
    // The tip is pulled down and the bow pushed up, so the rib rises first and then hangs. With a
    // reach of 100 and a turn of 0 the tip lies 100 to the right and 40 below `top`, the bow 62 to
    // the right and 22 above.
    const Point tip = top + Point{along.x * reach, along.y * reach * 0.55 + reach * 0.4};
    const Point bow = top + Point{along.x * reach * 0.62, along.y * reach * 0.9 - reach * 0.22};
    for (int side : {1, -1}) {
        const Color green = side > 0 ? shaded(leaf, 0.3) : lit(leaf, 0.14);
        for (double t = 0.06; t < 1; t += 0.045) {
            // A point on the quadratic curve from `top` over `bow` to `tip`, the same one that the
            // rib follows at the end, so the leaflets sit on it.
            const Point at = top * ((1 - t) * (1 - t)) + bow * (2 * t * (1 - t)) + tip * (t * t);
            // The curve's direction at `t`. Its length doesn't matter, as the next line brings it
            // to 1; the lower bound there avoids a division by zero.
            Point run = (bow - top) * (1 - t) + (tip - bow) * t;
            run = run * (1 / std::max(1e-6, std::hypot(run.x, run.y)));
            // Turns the direction by a right angle. Fronds that run to the left flip the sign, so
            // that side 1, the shaded one, hangs below the rib on both halves of the crown.
            const Point out = Point{-run.y, run.x} * (run.x < 0 ? -side : side);
            // Leaflets are longest around the middle of the rib: about 0.14 of the reach at its
            // start, 0.33 halfway and 0.18 near the tip.
            const double length = reach * 0.3 * (0.35 + std::sin(t * 2.9) * 0.75);
            const Point end = at + (run * 0.75 + out * 0.55 + Point{0, 0.35}) * length;
            canvas.fill(Path::blade(at, at + (run * 0.45 + out * 0.4) * length, end, reach * 0.05, 0.35),
                        mix(green, shaded(leaf, 0.5), t * 0.35));
        }
    }
    // Drawn last, to cover the roots of the leaflets.
    canvas.stroke(Path().move(top).bend(bow, tip), lit(leaf, 0.3), reach * 0.012);
}

} // namespace

void paintPalm(Canvas& canvas, Point root, double height, double lean, Color trunk, Color leaf) {
    const Point top = root + Point{lean * height, -height};
    // The bow goes to the other side than the lean, so the trunk swings out before it rises. With
    // a height of 200 and a lean of 0.2 the top lies 40 to the right, and the bow 12 to the left
    // at half height.
    const Point over = root + Point{-lean * height * 0.3, -height * 0.5};
    const double width = height * 0.034;
    canvas.shadow(Path::oval(root + Point{width * 1.6, width * 0.4}, width * 4.4, width * 0.7),
                  {.tone = {kNight, 0.5}, .blur = width * 0.4, .offset = {}});
    // Up the left side, across the top and down the right: 3.4 widths at the foot, one at the top.
    // The last bend rounds the foot.
    const Path stem = Path()
                          .move(root + Point{-width * 1.7, width * 0.4})
                          .bend(over + Point{-width * 0.5, 0}, top - Point{width * 0.5, 0})
                          .line(top + Point{width * 0.5, 0})
                          .bend(over + Point{width * 1.1, 0}, root + Point{width * 1.7, width * 0.4})
                          .bend(root + Point{0, width * 1.1}, root + Point{-width * 1.7, width * 0.4})
                          .close();
    canvas.fill(stem, lit(trunk, 0.26));
    canvas.inside(stem, [&] {
        // The side that turns away from the light, wherever the trunk leans.
        canvas.layer({.alpha = 0.8, .blur = width * 0.35}, [&] {
            canvas.stroke(Path()
                              .move(root + Point{width * 1.5, width})
                              .bend(over + Point{width * 0.95, 0}, top + Point{width * 0.5, 0}),
                          shaded(trunk, 0.55), width * 1.8);
        });
        // Rings along the trunk's middle curve. Each is four widths long, more than the trunk, and
        // sags in the middle; the clip cuts it to the stem, so it fits at every height.
        for (double t = 0.02; t < 1; t += 0.035) {
            const Point at = root * ((1 - t) * (1 - t)) + over * (2 * t * (1 - t)) + top * (t * t);
            canvas.stroke(Path()
                              .move(at - Point{width * 2, -1})
                              .bend(at + Point{0, width * 0.7}, at + Point{width * 2, -1}),
                          Tone{shaded(trunk, 0.6), 0.45}, height * 0.004 + 0.4);
        }
    });
    // The fixed 14 gives small palms a fuller crown: a height of 100 has a reach of 50, a height
    // of 400 only 158.
    const double reach = height * 0.36 + 14;
    // The order decides which frond covers which: the last two lie on top of the others, one on
    // each side.
    for (double turn : {-0.02, 0.52, -0.12, 0.62, -0.3, -0.2, -0.39, -0.47, -0.05, 0.57})
        paintFrond(canvas, top, turn, reach, leaf);
    // Offsets are shares of the height. The nuts come after the fronds, so they hang in front of
    // where the leaves meet.
    for (Point at : {Point{-0.014, 0.016}, {0.016, 0.02}, {0.001, 0.032}}) {
        const Point nut = top + at * height;
        canvas.fill(Path::circle(nut, height * 0.017),
                    Paint::ball(nut, height * 0.02, nut - Point{0.006, 0.008} * height,
                                {{0, mix(trunk, 0xD99A5C, 0.7)}, {1, shaded(trunk, 0.6)}}));
    }
}

// `at` is the middle of the paper body; the cord above it and the tassel below reach further out,
// to 1.5 and 1.15 times the size.
void paintLantern(Canvas& canvas, Point at, double size, Color color, double reach) {
    // The glow comes first, so it lights what is already on the canvas and leaves the lantern's
    // own colours alone. Surroundings painted later get no light.
    canvas.fill(
        Path::circle(at, size * reach),
        Paint::round(at, size * reach, {{0, {0xFFD98A, 0.55}}, {0.4, {0xFFB765, 0.18}}, {1, {0xFFB765, 0}}}));
    // Runs down to the middle; the body then hides its lower part.
    canvas.stroke(Path::lines({at - Point{0, size * 1.5}, at}), kInk, size * 0.07);
    const Path body = Path::oval(at, size * 0.72, size * 0.62);
    canvas.fill(
        body,
        Paint::ball(
            at, size * 0.8, at + Point{0, size * 0.12},
            {{0, 0xFFF3BE}, {0.35, mix(color, 0xFFD27A, 0.55)}, {0.8, color}, {1, shaded(color, 0.35)}}));
    canvas.inside(body, [&] {
        for (double x : {-0.45, -0.17, 0.17, 0.45})
            canvas.stroke(Path::oval(at, std::abs(x) * size * 1.15, size * 0.62),
                          Tone{shaded(color, 0.5), 0.3}, size * 0.035);
    });
    // The bands overlap the body's upper and lower rims at 0.62. The lower one ends at 0.54 + 0.12
    // = 0.66, just where the tassel starts.
    for (double y : {-0.64, 0.54})
        canvas.fill(Path::box({at.x - size * 0.3, at.y + y * size, size * 0.6, size * 0.12}, size * 0.03),
                    goldPaint(at.y + y * size, at.y + (y + 0.12) * size));
    canvas.stroke(Path::lines({at + Point{0, size * 0.66}, at + Point{0, size * 1.15}}), kCrimson,
                  size * 0.1);
}

// Cloth between its yard and the lower edge of the area, swollen by the wind.
void paintSail(Canvas& canvas, Rectangle area, Hour hour) {
    constexpr int kStripes = 7;
    const bool isDark = hour >= Hour::Dusk;
    const Color cream = isDark ? 0xF0CDBA : 0xFFF3DC;
    const Color red = isDark ? 0xC2525A : 0xDD5A48;
    // A point of the cloth by its shares of width and height.
    const auto at = [&](double x, double y) {
        const double belly = std::sin(y * 2.4) * 0.09;
        return Point{area.x + area.width * (0.5 + (x - 0.5) * (0.92 + belly) + belly * 0.3),
                     area.y + area.height * (y * (0.88 + 0.12 * std::sin((1 - x) * 3.1416)))};
    };
    // Walks down the left edge, along the bottom and up the right. The polygon closes the top with
    // a straight line, which fits because the cloth is straight at y 0.
    const auto between = [&](double left, double right, double top, double bottom) {
        std::vector<Point> edge;
        for (int i = 0; i <= 8; ++i)
            edge.push_back(at(left, top + (bottom - top) * i / 8));
        for (int i = 1; i < 8; ++i)
            edge.push_back(at(left + (right - left) * i / 8, bottom));
        for (int i = 8; i >= 0; --i)
            edge.push_back(at(right, top + (bottom - top) * i / 8));
        return Path::polygon(edge);
    };
    const double line = area.width * 0.006 + 0.6;
    const Path cloth = between(0, 1, 0, 1);
    canvas.shadow(cloth, {.tone = {kNight, 0.4}, .blur = line * 5, .offset = {line * 3, line * 4}});
    // Each strip is a fiftieth too wide, so no gap shows at the seams; the next strip covers the
    // surplus. With seven strips both outer ones are red.
    for (int i = 0; i < kStripes; ++i)
        canvas.fill(between(i / double(kStripes), (i + 1.02) / kStripes, 0, 1), i % 2 ? cream : red);
    canvas.inside(cloth, [&] {
        // Each strip bulges between its seams; the belly of the sail is lit, its foot lies in shadow.
        for (int i = 0; i < kStripes; ++i) {
            const double x = i / double(kStripes);
            // The last 35 hundredths of each strip are darkened, up to the next seam.
            canvas.fill(between(x + 0.65 / kStripes, x + 1.0 / kStripes, 0, 1), Tone{0x3A1830, 0.13});
            canvas.stroke(Path::thread({at(x, 0), at(x, 0.25), at(x, 0.5), at(x, 0.75), at(x, 1)}),
                          Tone{0x4A1E2C, 0.35}, line * 0.7);
        }
        const Point belly = at(0.36, 0.4);
        // Fills without a path, so the clip to the cloth is what bounds it. Both colours have an
        // alpha of 0 where the light changes into shadow, between 0.45 and 0.5, so the change of
        // hue can't be seen.
        canvas.fill(Paint::round(
            belly, area.width * 0.62,
            {{0, {0xFFF6D8, 0.34}}, {0.45, {0xFFF6D8, 0}}, {0.5, {0x2A1238, 0}}, {1, {0x2A1238, 0.5}}}));
        // Ties to reef it by.
        for (double y : {0.2, 0.38}) {
            canvas.stroke(Path::thread({at(0, y), at(0.25, y), at(0.5, y), at(0.75, y), at(1, y)}),
                          Tone{0x4A1E2C, 0.3}, line * 0.8);
            for (int i = 0; i < kStripes; ++i) {
                const Point knot = at((i + 0.5) / kStripes, y);
                canvas.stroke(Path::lines({knot, knot + Point{line * 1.2, area.height * 0.05}}),
                              Tone{0xF6E2BC, 0.9}, line);
            }
        }
    });
    canvas.stroke(cloth, kInk, line * 0.7);
    // The sheet hangs from the lower right corner, which lies at 0.88 of the height, down to 1.48,
    // so it needs room below and to the right of the area.
    canvas.stroke(Path::lines({at(1, 1), at(1, 1) + Point{area.width * 0.12, area.height * 0.6}}), 0x7A5A44,
                  line);
    // The yard sticks out of the area by one beam at the top and the sides, and its lower third
    // covers the cloth's upper edge. For a height of 200 that is 9 units.
    const double beam = area.height * 0.035 + 2;
    plank(canvas, Path::box({area.x - beam, area.y - beam, area.width + beam * 2, beam * 1.5}, beam * 0.6),
          isDark ? 0x7E4E36 : 0x9A6238);
}

void paintBoat(Canvas& canvas, Point at, double size) {
    // All numbers inside are on a grid of 100 by 100, so a size of 50 halves them.
    canvas.placed({.at = at, .scale = size / 100}, [&] {
        canvas.fill(Path::oval({50, 92}, 46, 5), Tone{0x134A66, 0.4});
        canvas.stroke(Path::lines({{48, 4}, {48, 72}}), kWoodDark, 3);
        // This sail ends at 46 and the other begins at 51, which leaves the mast visible between
        // them.
        solid(canvas, Path().move({46, 8}).curve({14, 26}, {12, 48}, {16, 62}).line({46, 60}).close(),
              0xFFF6E2, {.outline = 1.4, .shadow = 0.2});
        solid(canvas, Path().move({51, 14}).curve({86, 30}, {88, 50}, {82, 62}).line({51, 60}).close(),
              kCoral, {.outline = 1.4, .shadow = 0.2});
        solid(canvas,
              Path()
                  .move({6, 68})
                  .curve({34, 76}, {66, 76}, {98, 64})
                  .curve({92, 88}, {80, 93}, {50, 93})
                  .curve({22, 93}, {12, 86}, {6, 68})
                  .close(),
              kWood, {.outline = 1.4, .shadow = 0.2});
        canvas.stroke(Path().move({10, 74}).curve({34, 81}, {68, 80}, {94, 71}), kGold, 2.4);
        solid(canvas, Path::polygon({{48, 4}, {66, 9}, {48, 15}}), kCrimson, {.outline = 1, .shadow = 0});
    });
}

void paintHut(Canvas& canvas, Point at, double size, Hour hour) {
    const bool isDark = hour >= Hour::Dusk;
    const Color wall = isDark ? 0x6B4638 : 0xB98455;
    const Color roof = isDark ? 0x8E5F46 : 0xE0B06A;
    canvas.shadow(Path::oval(at + Point{size * 0.06, size * 0.03}, size * 0.5, size * 0.035),
                  {.tone = {kNight, 0.55}, .blur = size * 0.02, .offset = {}});
    // The posts reach 0.04 above the floor, where the wall painted next hides their ends, and 0.04
    // below `at` into the ground's shadow.
    for (double x : {-0.3, 0.3})
        canvas.fill(Path::box({at.x + x * size - size * 0.02, at.y - size * 0.12, size * 0.04, size * 0.16}),
                    shaded(wall, 0.4));
    // The floor lies at -0.46 + 0.38 = -0.08, so the hut stands raised above the ground.
    const Rectangle body{at.x - size * 0.36, at.y - size * 0.46, size * 0.72, size * 0.38};
    canvas.fill(Path::box(body),
                Paint::line({body.x, 0}, {body.right(), 0}, {{0, lit(wall, 0.15)}, {1, shaded(wall, 0.35)}}));
    for (double x = body.x; x < body.right(); x += size * 0.055)
        canvas.stroke(Path::lines({{x, body.y}, {x, body.bottom()}}), Tone{shaded(wall, 0.6), 0.35},
                      size * 0.008);
    const Color window = isDark ? 0xFFD98A : 0x5A3B2A;
    for (double x : {-0.22, 0.1})
        canvas.fill(Path::box({at.x + x * size, at.y - size * 0.36, size * 0.13, size * 0.15}, size * 0.02),
                    window);
    // Lamplight spills over wall and windows, but comes before the thatch, so the roof stays dark.
    if (isDark)
        canvas.fill(
            Path::circle(at - Point{size * 0.1, size * 0.28}, size * 0.5),
            Paint::round(at - Point{size * 0.1, size * 0.28}, size * 0.5, {0xFFC46A, 0.4}, {0xFFC46A, 0}));
    // The eaves reach 0.54 to each side and the wall only 0.36. The lower edge sags to about -0.33
    // in the middle, which hides the wall's top and a strip of the windows.
    const Path thatch =
        Path()
            .move(at + Point{-0.54, -0.38} * size)
            .curve(at + Point{-0.36, -0.5} * size, at + Point{-0.2, -0.8} * size, at + Point{0, -0.92} * size)
            .curve(at + Point{0.2, -0.8} * size, at + Point{0.36, -0.5} * size,
                   at + Point{0.54, -0.38} * size)
            .bend(at + Point{0, -0.28} * size, at + Point{-0.54, -0.38} * size)
            .close();
    canvas.shadow(thatch, {.blur = size * 0.04, .offset = {0, size * 0.04}});
    canvas.fill(thatch, Paint::line(at + Point{-0.5, -0.8} * size, at + Point{0.5, -0.4} * size,
                                    {{0, lit(roof, 0.3)}, {0.5, roof}, {1, shaded(roof, 0.45)}}));
    canvas.inside(thatch, [&] {
        for (int i = 0; i < 26; ++i) {
            // Runs from -1 to 1. The straws start close together at the ridge, within 0.05, and
            // fan out to 0.58, past the eaves; the clip trims them to the thatch.
            const double x = (i - 12.5) / 12.5;
            canvas.stroke(Path()
                              .move(at + Point{x * 0.05, -0.92} * size)
                              .bend(at + Point{x * 0.28, -0.62} * size, at + Point{x * 0.58, -0.33} * size),
                          Tone{shaded(roof, i % 2 ? 0.6 : 0.3), 0.35}, size * 0.01);
        }
    });
}

} // namespace content
