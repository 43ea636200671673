/*
 * Paints the frames and grounds of wood, gold, water and paper, along with a chart, a ribbon, a
 * wave shape and lettered titles. Each piece is built from back to front, so the order of the
 * calls decides what covers what. Wide dark strokes go under narrow gold ones to leave a dark edge
 * on both sides. Whatever looks irregular comes from random numbers seeded by the size or by fixed
 * numbers, so that a piece keeps its look from one painting to the next.
 */
#include "content/kit/Frames.h"

#include <array>
#include <cmath>

#include "content/kit/Lettering.h"
#include "engine/base/Random.h"

namespace content {
namespace {

using namespace palette;

// Takes `by` from each side, so the width loses it twice: 100 wide shrunk by 4 starts 4 further
// right and is 92 wide. `by` must stay below half of the shorter side.
Rectangle shrunk(Rectangle area, double by) {
    return {area.x + by, area.y + by, area.width - 2 * by, area.height - 2 * by};
}

// The shape is drawn for the upper left corner in a square of 1 by 1. A factor of -1 flips it for
// the other corners, so it always grows from `at` towards the middle of the frame: at the lower
// right with size 60, the point (0.5, 0.5) lies 30 to the left and 30 above.
void cornerOrnament(Canvas& canvas, Point at, double size, bool isRight, bool isBottom) {
    const double x = isRight ? -1 : 1;
    const double y = isBottom ? -1 : 1;
    const auto put = [&](const Path& path) { return path.scaled(x * size, y * size).moved(at); };
    const Path plate = put(Path()
                               .move({0, 0})
                               .line({1, 0})
                               .curve({0.9, 0.25}, {0.55, 0.22}, {0.5, 0.5})
                               .curve({0.22, 0.55}, {0.25, 0.9}, {0, 1})
                               .close());
    golden(canvas, plate, {.outline = 1.2, .shadow = 0.5});
    const Point jewel = at + Point{0.24 * x, 0.24 * y} * size;
    solid(canvas, Path::circle(jewel, size * 0.13), kShallows, {.outline = 1, .shadow = 0, .gloss = 0.8});
}

} // namespace

void plank(Canvas& canvas, const Path& path, Color wood) {
    const Rectangle area = path.bounds();
    solid(canvas, path, wood, {.outline = 1.5, .shadow = 0.45, .gloss = 0.3, .depth = 0.45});
    canvas.inside(path, [&] {
        // The grain runs along the longer side; a square counts as lying.
        const bool isUpright = area.height > area.width;
        const double length = isUpright ? area.height : area.width;
        const double width = isUpright ? area.width : area.height;
        // The same grain for the same size, whatever was painted before.
        std::uint32_t seed = static_cast<std::uint32_t>(length * 31 + width);
        // The upper 24 bits of the state as a number from 0 up to but not including 1; the low
        // bits of such a generator repeat too soon. Each call moves the state on, so one more call
        // anywhere changes all the grain after it.
        const auto random = [&] { return (seed = seed * 1664525 + 1013904223, seed >> 8) / double(1 << 24); };
        // Lines lie 2.5 to 5.5 apart.
        for (double across = 2; across < width; across += 2.5 + random() * 3) {
            std::vector<Point> grain;
            // Starts 20 before the plank and ends at least 10 behind it, so the round ends of the
            // lines fall outside the clip.
            for (double along = -20; along < length + 40; along += 30) {
                // Wanders up to 1.3 to either side of the line's own place.
                const double drift = across + (random() - 0.5) * 2.6;
                grain.push_back(isUpright ? Point{area.x + drift, area.y + along}
                                          : Point{area.x + along, area.y + drift});
            }
            const bool isDark = random() < 0.65;
            canvas.stroke(Path::thread(grain), Tone{isDark ? kWoodDark : kWoodLight, 0.12 + random() * 0.2},
                          0.7 + random());
        }
    });
}

void panel(Canvas& canvas, Rectangle area, double rim) {
    // The measures hang on the rim, so corners and ornaments grow with it: a rim of 20 gives a
    // corner of 30 and ornaments of 52.
    const double corner = rim * 1.5;
    // Leaves 4 on each side for the shadow, which is painted first so that the plank covers its
    // middle.
    const Rectangle outer = shrunk(area, 4);
    const Rectangle inner = shrunk(outer, rim);
    canvas.shadow(Path::box(outer, corner), {.tone = {0x060A14, 0.6}, .blur = 5, .offset = {0, 1}});
    plank(canvas, Path::box(outer, corner));

    // The ground: lit from above like shallow water at night. The middle keeps one tone: frames stretch
    // there, and any other course of light would show where the parts meet.
    const Path ground = Path::box(inner, corner * 0.6);
    canvas.fill(ground, Paint::down(inner.y, inner.bottom(),
                                    {{0, 0x27607A}, {0.26, 0x163A50}, {0.74, 0x163A50}, {1, 0x0D2237}}));
    canvas.innerShadow(ground, {.tone = {0x020812, 0.8}, .blur = 14, .offset = {0, 5}});

    // Two fine gold lines: the rim's edge and an inlay around the ground.
    canvas.stroke(Path::box(inner, corner * 0.6), Tone{kInk, 0.9}, 4);
    // Half as wide as the dark line just below it, which therefore shows by 1 on either side.
    canvas.stroke(Path::box(inner, corner * 0.6), goldPaint(inner.y, inner.bottom()), 2);
    canvas.stroke(Path::box(shrunk(outer, 2), corner - 1), Tone{kGold, 0.55}, 1.2);
    canvas.stroke(Path::box(shrunk(inner, 7), corner * 0.4), Tone{kShallows, 0.28}, 1);

    // Larger than the rim, so that each ornament reaches over it onto the ground. They come last
    // to cover the corners of all the lines.
    const double size = rim * 2.6;
    for (bool isRight : {false, true}) {
        for (bool isBottom : {false, true})
            cornerOrnament(canvas, {isRight ? outer.right() : outer.x, isBottom ? outer.bottom() : outer.y},
                           size, isRight, isBottom);
    }
}

void hollow(Canvas& canvas, Rectangle area, double corner, Tone ground) {
    const Path path = Path::box(area, corner);
    canvas.fill(path, ground);
    canvas.innerShadow(path, {.tone = {0x000208, 0.7}, .blur = 6, .offset = {0, 3}});
    // A line lies half on each side of its path: moved in by 0.75, one of 1.5 ends exactly at the
    // area's edge. Dark above and light below make the ground look sunken under light from above.
    canvas.stroke(Path::box(shrunk(area, 0.75), corner),
                  Paint::down(area.y, area.bottom(), {0x061019, 0.8}, {0x9FD8DC, 0.45}), 1.5);
}

void parchment(Canvas& canvas, Rectangle area) {
    // Seeded by the size, so the same sheet has the same edge and fibres each time: 100 by 50
    // starts at 1350.
    std::uint32_t seed = static_cast<std::uint32_t>(area.width * 13 + area.height);
    const auto random = [&] { return (seed = seed * 1664525 + 1013904223, seed >> 8) / double(1 << 24); };
    // Edges wander a little, as torn paper does.
    std::vector<Point> edge;
    const Rectangle inner = shrunk(area, 4);
    const double step = 16;
    // From -1.5 to 1.5, across the edge only. As the inner box lies 4 within the area, the points
    // themselves stay at least 2.5 inside it.
    const auto wander = [&] { return random() * 3 - 1.5; };
    // The four loops go round clockwise: top, right, bottom, left. The outline joins the points in
    // this order, so a loop run the other way would make it cross itself. Each loop leaves its end
    // corner to the next one, which starts there.
    for (double x = inner.x; x < inner.right(); x += step)
        edge.push_back({x, inner.y + wander()});
    for (double y = inner.y; y < inner.bottom(); y += step)
        edge.push_back({inner.right() + wander(), y});
    for (double x = inner.right(); x > inner.x; x -= step)
        edge.push_back({x, inner.bottom() + wander()});
    for (double y = inner.bottom(); y > inner.y; y -= step)
        edge.push_back({inner.x + wander(), y});
    const Path sheet = Path::blob(edge, 0.8);
    canvas.shadow(sheet, {.tone = {0x140A08, 0.55}, .blur = 5, .offset = {0, 2}});
    // Painted before the fill, which covers the inner half and leaves a dark edge of 1.
    canvas.stroke(sheet, Tone{kWoodDark, 0.9}, 2);
    canvas.fill(sheet, Paint::down(inner.y, inner.bottom(), 0xFFF3D6, 0xECD3A2));
    canvas.innerShadow(sheet, {.tone = {0xA06A30, 0.55}, .blur = 12, .offset = {}});
    canvas.inside(sheet, [&] {
        // One fibre for every 260 square units, so the paper looks equally dense at any size: 300
        // by 200 gets 231.
        for (int i = 0; i < area.width * area.height / 260; ++i) {
            const Point at{area.x + random() * area.width, area.y + random() * area.height};
            canvas.stroke(Path::lines({at, at + Point{3 + random() * 9, random() * 2 - 1}}),
                          Tone{0x9A6A3A, 0.05 + random() * 0.09}, 0.8);
        }
    });
}

// Fills the whole canvas with borders of fixed width, so a larger canvas gets more ground and not
// thicker wood.
void speech(Canvas& canvas) {
    const Rectangle area = canvas.area();
    const Rectangle ground = shrunk(area, 8);
    solid(canvas, Path::box(shrunk(area, 3), 14), kWood, {.outline = 2, .shadow = 0.4, .depth = 0.3});
    canvas.stroke(Path::box(shrunk(area, 4.5), 13), Tone{kGold, 0.5}, 1);
    canvas.fill(Path::box(ground, 10), Paint::down(ground.y, ground.bottom(), 0x1D5068, kNight));
    canvas.innerShadow(Path::box(ground, 10), {.tone = {0x020812, 0.6}, .blur = 5, .offset = {0, 2}});
    canvas.stroke(Path::box(ground, 10), Tone{kInk, 0.9}, 3.5);
    // The dark line of 3.5 below this one shows by 0.75 on both sides.
    canvas.stroke(Path::box(ground, 10), goldPaint(ground.y, ground.bottom()), 2);
}

void seaChart(Canvas& canvas) {
    // All places below are in a chart of this size. Only the width sets the scale: 640 wide
    // doubles everything, and the chart is then 480 high, so a canvas of another shape is cut off
    // or left partly empty.
    constexpr Size kGround{320, 240};
    const auto isle = [&](Point at, double width, int capes, std::uint32_t seed) {
        // Each isle has a fixed seed of its own, so changing one coast leaves the others as they
        // are.
        engine::Random random(seed);
        std::vector<Point> coast;
        // Points at equal angles on a flat ellipse, each pushed in or out by its own random share.
        // Nine capes stand 40 degrees apart.
        for (int i = 0; i < capes; ++i)
            coast.push_back(at + Point{std::cos(i * 6.2832 / capes) * width,
                                       std::sin(i * 6.2832 / capes) * width * 0.62} *
                                     (0.75 + 0.5 * random.real()));
        const Path shape = Path::blob(coast);
        // Two lines around the isle like depth lines on a chart, the outer one fainter.
        canvas.stroke(shape.scaled(1.3, 1.36, at), Tone{kShallows, 0.35}, 0.9);
        canvas.stroke(shape.scaled(1.15, 1.18, at), Tone{kShallows, 0.6}, 0.9);
        canvas.fill(shape, Tone{kShallows, 0.3});
        canvas.stroke(shape, kFoam, 1.5);
        // Three mountains: the foot's place and half the foot's width, as shares of the isle's
        // width. For a width of 40 the first stands 12 left of and 4 below the middle, is 16 wide
        // and 10.4 high.
        for (const auto& [x, y, size] : {std::array{-0.3, 0.1, 0.2}, {0.3, 0.06, 0.18}, {-0.02, 0.16, 0.3}}) {
            const Point foot = at + Point{x, y} * width;
            const double half = size * width;
            canvas.stroke(Path::lines({foot - Point{half, 0}, foot - Point{half * 0.1, half * 1.3},
                                       foot + Point{half, 0}}),
                          kFoam, 1.2);
            // A short fainter line inside the right slope, for its shaded side.
            canvas.stroke(Path::lines({foot + Point{half * 0.2, -half * 0.7}, foot + Point{half * 0.4, 0}}),
                          Tone{kFoam, 0.6}, 1);
        }
    };
    canvas.placed({.scale = canvas.width() / kGround.width}, [&] {
        const Point rose{258, 168};
        // Sixteen rays, 22.5 degrees apart. They begin 46 from the middle, where the large star's
        // points end, and run past the chart's edge. Painted first, they lie beneath everything
        // else.
        for (int i = 0; i < 16; ++i)
            canvas.stroke(Path::lines({rose + Point{46, 0}, rose + Point{300, 0}}).turned(i / 16.0, rose),
                          Tone{kShallows, 0.22}, 0.8);
        isle({70, 72}, 40, 9, 3);
        isle({236, 54}, 27, 8, 8);
        isle({150, 190}, 34, 9, 5);
        // The route is a curve from `from` to `to`, pulled towards `over` without touching it.
        // Steps of 0.055 give 19 dots, the last at 0.99, just short of the cross.
        const Point from{104, 96}, over{176, 70}, to{186, 172};
        for (double t = 0; t <= 1; t += 0.055)
            canvas.fill(
                Path::circle(from * ((1 - t) * (1 - t)) + over * (2 * t * (1 - t)) + to * (t * t), 1.7),
                kGold);
        // Two strokes, an eighth and three eighths of a turn round, cross at right angles where
        // the route ends.
        for (double turn : {0.125, 0.375})
            canvas.stroke(Path::lines({to - Point{9, 0}, to + Point{9, 0}}).turned(turn, to), kCoral, 3);
        // A ship on its way.
        canvas.stroke(Path()
                          .move({166, 102})
                          .line({196, 102})
                          .bend({190, 113}, {180, 112})
                          .bend({170, 113}, {166, 102})
                          .close(),
                      kFoam, 1.4);
        canvas.stroke(Path().move({180, 100}).line({180, 74}).bend({197, 84}, {194, 98}).line({183, 98}),
                      kFoam, 1.4);
        canvas.stroke(Path().move({177, 80}).bend({165, 88}, {166, 98}).line({177, 98}).close(), kFoam, 1.4);
        for (double radius : {38.0, 30.0})
            canvas.stroke(Path::circle(rose, radius), Tone{kGold, 0.8}, 1.2);
        canvas.fill(Path::star(rose, 26, 4, 0.3, 0.125), Tone{kGold, 0.55});
        canvas.fill(Path::star(rose, 46, 4, 0.2), kGold);
        // Small waves: two humps side by side, 20 wide in all, with `at` at their left end.
        for (Point at : {Point{22, 140}, {128, 28}, {54, 196}, {214, 118}, {292, 98}})
            canvas.stroke(Path()
                              .move(at)
                              .bend(at + Point{5, -5}, at + Point{10, 0})
                              .bend(at + Point{15, -5}, at + Point{20, 0}),
                          kShallows, 1.3);
    });
}

void ribbon(Canvas& canvas, Rectangle area, Color color) {
    // For a height of 50 the fold is 27.5 and the drop 8. The band starts 27.5 in, while the tails
    // are 41.25 long and so reach 13.75 under it. The area must be wider than two folds and 8
    // more, or nothing is left for the gold line.
    const double fold = area.height * 0.55;
    const double drop = area.height * 0.16;
    for (bool isRight : {false, true}) {
        // The last point is the notch, halfway up the tail's outer end. Only the left tail is
        // drawn; the right one is its mirror image about the middle of the area.
        const Path tail = Path::polygon({{area.x, area.y + drop},
                                         {area.x + fold * 1.5, area.y + drop},
                                         {area.x + fold * 1.5, area.bottom()},
                                         {area.x, area.bottom()},
                                         {area.x + fold * 0.5, area.y + drop + (area.height - drop) / 2}});
        solid(canvas, isRight ? tail.mirrored(area.x + area.width / 2) : tail, shaded(color, 0.3),
              {.outline = 1.2});
    }
    // Painted after the tails to cover their inner ends. It stops one drop above the bottom, where
    // the tails begin one drop below the top, so they seem to hang behind it.
    const Path band = Path::box({area.x + fold, area.y, area.width - 2 * fold, area.height - drop}, 3);
    solid(canvas, band, color, {.outline = 1.5, .shadow = 0.6});
    const Rectangle inner{area.x + fold + 4, area.y + 4, area.width - 2 * fold - 8, area.height - drop - 8};
    canvas.stroke(Path::box(inner, 2), goldPaint(inner.y, inner.bottom()), 1.5);
}

Path waveCurl(Point at, double size, bool isMirrored) {
    // A wave that rises from the left, breaks, and rolls in on itself.
    Path path;
    // Drawn in a square of about 1 by 1 with its foot at 0.95: up the back, over the crest, into
    // the curl and out again, then down the front.
    path.move({0, 0.95})
        .curve({0.28, 0.95}, {0.3, 0.12}, {0.68, 0.08})
        .curve({0.96, 0.06}, {1.05, 0.4}, {0.86, 0.56})
        .curve({0.72, 0.66}, {0.54, 0.56}, {0.6, 0.4})
        .curve({0.63, 0.32}, {0.74, 0.32}, {0.75, 0.41})
        .curve({0.7, 0.38}, {0.66, 0.44}, {0.71, 0.48})
        .curve({0.78, 0.52}, {0.86, 0.42}, {0.82, 0.31})
        .curve({0.77, 0.17}, {0.58, 0.18}, {0.5, 0.38})
        .curve({0.42, 0.6}, {0.5, 0.82}, {0.74, 0.95})
        .close();
    // Mirroring throws the shape to the left of 0, and the extra `size` brings it back, so `at` is
    // the upper left corner either way. With size 40, a point at 0.68 goes to -27.2 and then to
    // 12.8.
    path = path.scaled(isMirrored ? -size : size, size);
    return path.moved(isMirrored ? at + Point{size, 0} : at);
}

Draw title(std::string text) {
    // The picture owns its text, so it can be kept and painted long after the caller's string is
    // gone.
    return [text = std::move(text)](Canvas& canvas) {
        // Taken from the canvas at each painting, so outline, spacing and colours keep their
        // proportions: a height of 100 gives letters of 72 and a gradient from -36 to 36.
        const double size = canvas.height() * 0.72;
        canvas.write(
            text, canvas.area(),
            {.size = size,
             .paint = Paint::down(-size * 0.5, size * 0.5, {{0, 0xFFFBE0}, {0.5, kGold}, {1, 0xE08A2A}}),
             .outline = {0x3A1C10, 1},
             .outlineWidth = size * 0.07,
             .shadowAlpha = 0.7,
             .spacing = size * 0.08});
    };
}

} // namespace content
