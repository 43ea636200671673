/*
 * Paints the backgrounds of scenes, back to front, largely in shares of the area. `paintPlace`
 * picks one painter from a table. Four of them start with `bay` and put their foreground over it;
 * `jungle` and `grotto` fill the area with a gradient of their own. Chance comes from `Dice`
 * started with the scene's seed, so adding or reordering a throw changes what later throws are
 * used for.
 */
#include "content/kit/Places.h"

#include <cmath>

#include "content/kit/Dice.h"
#include "content/kit/Frames.h"

namespace content {
namespace {

using namespace palette;

// Relies on the order of `Hour`: `Dusk` and whatever is declared after it count as dark.
bool isDark(const Scene& scene) {
    return scene.hour >= Hour::Dusk;
}

void bay(Canvas& canvas, Rectangle area, const Scene& scene) {
    paintSky(canvas, area, scene);
    paintIslands(canvas, area, scene);
    paintSea(canvas, area, scene);
}

void beach(Canvas& canvas, Rectangle area, const Scene& scene) {
    bay(canvas, area, scene);
    Dice dice(scene.seed);
    const bool isLeft = dice.chance(0.5);
    // Side and lean go together: the palm stands at 0.08 of the width with a lean of 0.08, or at
    // 0.92 with the lean reversed.
    const double x = area.x + area.width * (isLeft ? 0.08 : 0.92);
    paintPalm(canvas, {x, area.y + area.height * 0.8}, area.height * dice.between(0.54, 0.68),
              isLeft ? 0.08 : -0.08, isDark(scene) ? 0x6A4644 : 0xA87850,
              isDark(scene) ? 0x2F7264 : 0x4AA052);
    // Painted after the palm and from the height at which its foot stands, so the order decides
    // which covers the other.
    paintSand(canvas, area, area.y + area.height * 0.8, scene.hour, scene.seed);
}

void village(Canvas& canvas, Rectangle area, const Scene& scene) {
    bay(canvas, area, scene);
    // The sand begins a little above this line and the huts stand a little below it: in an area
    // 400 high, sand from 284, huts at 308 and 304.
    const double ground = area.y + area.height * 0.74;
    paintSand(canvas, area, ground - area.height * 0.03, scene.hour, scene.seed);
    paintHut(canvas, {area.x + area.width * 0.12, ground + 12}, area.width * 0.52, scene.hour);
    paintHut(canvas, {area.x + area.width * 0.92, ground + 8}, area.width * 0.44, scene.hour);
    const Path rope = Path()
                          .move({area.x, area.y + area.height * 0.16})
                          .bend({area.x + area.width / 2, area.y + area.height * 0.32},
                                {area.right(), area.y + area.height * 0.12});
    canvas.stroke(rope, Tone{kInk, 0.8}, 1.6);
    // The lanterns hang 0.04 to 0.06 of the height below the rope: at 0.32 of the width the rope
    // is at 0.226 and the lantern at 0.27. Whoever moves the rope has to move them as well.
    for (const auto& [x, y] : {std::pair{0.12, 0.235}, {0.32, 0.27}, {0.7, 0.255}, {0.9, 0.21}})
        paintLantern(canvas, {area.x + area.width * x, area.y + area.height * y}, area.width * 0.045);
}

void jungle(Canvas& canvas, Rectangle area, const Scene& scene) {
    Dice dice(scene.seed);
    const Color deep = isDark(scene) ? 0x0E2E3A : 0x1C5A44;
    const Color light = isDark(scene) ? 0x4AA89A : 0xD6F08A;
    canvas.fill(Path::box(area),
                Paint::round({area.x + area.width * 0.4, area.y + area.height * 0.3}, area.height * 0.8,
                             {{0, light}, {0.35, mix(light, deep, 0.55)}, {1, deep}}));
    // Shafts of light slant to the left and widen from 0.09 of the width at the top to 0.24 at the
    // bottom.
    for (int i = 0; i < 5; ++i) {
        const double x = area.x + area.width * (0.05 + i * 0.22);
        canvas.fill(Path::polygon({{x, area.y},
                                   {x + area.width * 0.09, area.y},
                                   {x - area.width * 0.1, area.bottom()},
                                   {x - area.width * 0.34, area.bottom()}}),
                    Tone{0xFFFBD0, 0.13});
    }
    // Leaves from all sides, the nearer the darker.
    for (int row = 0; row < 3; ++row) {
        const Color leaf = mix(mix(light, deep, 0.5), shaded(deep, 0.35), row / 2.0);
        for (int i = 0; i < 15; ++i) {
            // A leaf strays by up to 0.3 of its share of the circle, so neighbours keep at least
            // 0.4 of a share between them.
            const double turn = (i + dice.between(-0.3, 0.3)) / 15;
            const Point middle{area.x + area.width / 2, area.y + area.height * 0.46};
            // Roots lie on an oval larger than the area: at turn 0 the root is at 1.36 of the
            // width. Nearer rows stand slightly further in but have shorter leaves, which keeps
            // the middle open.
            const Point root{middle.x + std::cos(turn * 6.2832) * area.width * (0.86 - row * 0.02),
                             middle.y + std::sin(turn * 6.2832) * area.height * (0.72 - row * 0.02)};
            const double length = area.width * dice.between(0.42, 0.6) * (1 - row * 0.16);
            const Point inward{(middle.x - root.x), (middle.y - root.y)};
            const Point along = inward * (length / std::hypot(inward.x, inward.y));
            const Point side{-along.y * dice.between(-0.4, 0.4), along.x * 0.25};
            const Path blade =
                Path::blade(root, root + along * 0.55 + side, root + along, length * 0.34, 0.5);
            canvas.fill(blade,
                        Paint::line(root, root + along, {{0, shaded(leaf, 0.4)}, {1, lit(leaf, 0.12)}}));
            // The vein uses the same three points as the blade and so runs along its middle.
            canvas.stroke(Path().move(root).bend(root + along * 0.55 + side, root + along),
                          Tone{lit(leaf, 0.35), 0.5}, 1.3);
        }
    }
    for (int i = 0; i < 16; ++i) {
        // Values in braces are worked out from left to right, so x is thrown before y. As
        // arguments of a call their order would be open, and one seed could give different
        // pictures.
        const Point at{area.x + dice.between(0, area.width), area.y + dice.between(0.1, 0.8) * area.height};
        canvas.fill(Path::circle(at, 6), Paint::round(at, 6, {0xFFF8B0, 0.8}, {0xFFF8B0, 0}));
    }
}

void ship(Canvas& canvas, Rectangle area, const Scene& scene) {
    bay(canvas, area, scene);
    const double rail = area.y + area.height * 0.62;
    // Shrouds run up to the right.
    for (int i = 0; i < 4; ++i)
        canvas.stroke(Path::lines({{area.x + area.width * (0.72 + i * 0.1), rail},
                                   {area.x + area.width * (0.94 + i * 0.02), area.y}}),
                      kWoodDark, 2.4);
    // Left ends follow the first shroud, which climbs from 0.72 to 0.94 of the width: halfway up,
    // a rung starts at 0.83. Right ends lie past the area's edge.
    for (int i = 0; i < 8; ++i) {
        const double t = i / 8.0;
        canvas.stroke(Path::lines({{area.x + area.width * (0.72 + t * 0.22), rail - t * (rail - area.y)},
                                   {area.x + area.width * (1.02 + t * 0.02), rail - t * (rail - area.y)}}),
                      kWoodDark, 2);
    }
    paintSail(canvas,
              {area.x - area.width * 0.2, area.y + area.height * 0.03, area.width * 0.82, area.height * 0.44},
              scene.hour);
    const double board = area.height * 0.085;
    // Four boards run from 0.77 to 1.11 of the height, so the deck reaches past the bottom; the
    // extra 10 on each side keeps the boards' ends outside.
    for (int i = 0; i < 4; ++i)
        plank(canvas, Path::box({area.x - 10, rail + area.height * 0.15 + i * board, area.width + 20, board}),
              i % 2 ? 0x8E5834 : 0x9E6640);
    // Posts are 0.16 high but the deck starts 0.15 below the rail, so their feet overlap it. The
    // handrail comes last to go over their tops.
    for (double x = 0.04; x < 1; x += 0.115)
        plank(canvas, Path::box({area.x + area.width * x, rail, area.width * 0.035, area.height * 0.16}, 3),
              0x8A5431);
    plank(canvas, Path::box({area.x - 10, rail - 5, area.width + 20, area.height * 0.04}, 4), 0xB0733F);
}

void grotto(Canvas& canvas, Rectangle area, const Scene& scene) {
    Dice dice(scene.seed);
    // Odd seeds glow turquoise, even ones violet.
    const Color glow = scene.seed % 2 ? 0x5CE0E8 : 0xB48CFF;
    canvas.fill(Path::box(area),
                Paint::round({area.x + area.width / 2, area.y + area.height * 0.4}, area.height * 0.72,
                             {{0, lit(glow, 0.5)}, {0.3, mix(glow, 0x2A3A78, 0.55)}, {1, 0x101430}}));
    // The second layer is darker and reaches about 0.66 as far, so the first shows behind it.
    for (int row = 0; row < 2; ++row) {
        const Color rock = row ? 0x1A1C40 : mix(0x2E3468, glow, 0.15);
        for (bool isBottom : {false, true}) {
            std::vector<Point> edge{{area.x - 20, isBottom ? area.bottom() + 20 : area.y - 20}};
            for (int i = 0; i <= 12; ++i) {
                const double x = i / 12.0;
                // Rock reaches far in at the sides and little in the middle, and every second
                // point is pulled back to form teeth. In the first layer, before chance, the first
                // point reaches 0.44 * 0.55 = 0.24, the second 0.36 and the middle one 0.055.
                const double reach = (0.1 + 0.34 * std::pow(std::abs(x - 0.5) * 2, 1.5)) * (1 - row * 0.34) *
                                     dice.between(0.6, 1.25) * (i % 2 ? 1 : 0.55);
                edge.push_back({area.x + area.width * x, isBottom ? area.bottom() - reach * area.height * 0.9
                                                                  : area.y + reach * area.height});
            }
            edge.push_back({area.right() + 20, edge.front().y});
            canvas.fill(Path::polygon(edge), Paint::down(area.y, area.bottom(), lit(rock, 0.08), rock));
        }
    }
    for (int i = 0; i < 9; ++i) {
        const bool isLeft = i % 2;
        const Point root{area.x + area.width * (isLeft ? dice.between(-0.02, 0.2) : dice.between(0.8, 1.02)),
                         area.y + area.height * dice.between(0.55, 0.9)};
        const double height = area.height * dice.between(0.09, 0.2);
        const double width = height * 0.3;
        const double lean = (isLeft ? 0.05 : -0.05) * dice.between(0.2, 1.6);
        const Path crystal =
            Path::polygon({root + Point{-width / 2, 0}, root + Point{-width * 0.6, -height * 0.7},
                           root + Point{0, -height}, root + Point{width * 0.6, -height * 0.7},
                           root + Point{width / 2, 0}})
                .turned(lean, root);
        canvas.fill(Path::circle(root - Point{0, height / 2}, height),
                    Paint::round(root - Point{0, height / 2}, height, {glow, 0.35}, {glow, 0}));
        canvas.fill(crystal, Paint::down(root.y - height, root.y, lit(glow, 0.7), mix(glow, 0x3A3A90, 0.5)));
        // Shades the right half. It must turn by the same lean about the same root, or it would
        // slip off the crystal.
        canvas.fill(Path::polygon({root, root + Point{0, -height * 0.96},
                                   root + Point{width * 0.6, -height * 0.7}, root + Point{width / 2, 0}})
                        .turned(lean, root),
                    Tone{0x20206A, 0.35});
        canvas.stroke(crystal, Tone{kInk, 0.5}, 1.3);
    }
}

void temple(Canvas& canvas, Rectangle area, const Scene& scene) {
    bay(canvas, area, scene);
    const Color stone = isDark(scene) ? 0x6E6A88 : 0xCFC3A4;
    // The tones run across the block's own width, light on the left, so narrow and wide blocks are
    // shaded alike.
    const auto block = [&](Rectangle part, double corner) {
        canvas.shadow(Path::box(part, corner), {.blur = 6});
        canvas.fill(Path::box(part, corner),
                    Paint::line({part.x, 0}, {part.right(), 0},
                                {{0, lit(stone, 0.3)}, {0.4, stone}, {1, shaded(stone, 0.42)}}));
        canvas.stroke(Path::box(part, corner), Tone{kInk, 0.5}, 1.5);
    };
    const double floor = area.y + area.height * 0.78;
    block({area.x - 10, floor, area.width + 20, area.height * 0.3}, 0);
    // Slabs grow towards the viewer, and their joints run to where he looks.
    double top = floor;
    for (int row = 0; top < area.bottom(); ++row) {
        // Heights of 0.022, 0.036, 0.05 and so on fill the 0.22 below the floor line in five rows.
        const double height = area.height * (0.022 + row * 0.014);
        const double middle = area.x + area.width / 2;
        const double slab = area.width * (0.17 + row * 0.03);
        canvas.stroke(Path::lines({{area.x, top}, {area.right(), top}}), Tone{kInk, 0.3}, 1.5);
        canvas.stroke(Path::lines({{area.x, top + 1.5}, {area.right(), top + 1.5}}),
                      Tone{lit(stone, 0.5), 0.4}, 1);
        // Rows are shifted by half a slab in turn. A joint's lower end lies 1.08 times as far from
        // the middle as its upper one, so the joint at 0 stays upright.
        for (double across = row % 2 ? -5.0 : -5.5; across < 6; ++across)
            canvas.stroke(
                Path::lines({{middle + across * slab, top}, {middle + across * slab * 1.08, top + height}}),
                Tone{kInk, 0.3}, 1.5);
        top += height;
    }
    for (double x : {0.02, 0.8}) {
        const Rectangle column{area.x + area.width * x, area.y + area.height * 0.12, area.width * 0.18,
                               floor - area.y - area.height * 0.12};
        block(column, 3);
        for (double groove : {0.25, 0.5, 0.75})
            canvas.stroke(Path::lines({{column.x + column.width * groove, column.y + 16},
                                       {column.x + column.width * groove, column.bottom() - 12}}),
                          Tone{shaded(stone, 0.6), 0.4}, 2.4);
        // Capital and base stand out 7 on both sides. They follow the grooves because the base has
        // to cover their lower ends.
        block({column.x - 7, column.y - 4, column.width + 14, 18}, 4);
        block({column.x - 7, column.bottom() - 14, column.width + 14, 18}, 4);
        // `i * 17 % 50` gives 0, 17, 34, 1 and 18: uneven lengths for the leaves that do not
        // depend on the seed.
        for (int i = 0; i < 5; ++i)
            canvas.fill(Path::blade({column.x + i * column.width * 0.24, column.y - 2},
                                    {column.x + i * column.width * 0.24 + 5, column.y + 30},
                                    {column.x + i * column.width * 0.22, column.y + 40 + i * 17 % 50}, 9),
                        isDark(scene) ? 0x2F6A5C : 0x5AA04A);
    }
    const Rectangle lintel{area.x - 10, area.y - 10, area.width + 20, area.height * 0.13};
    block(lintel, 0);
    // Curls have a fixed size and distance, so a wider lintel gets more of them.
    for (double x = area.x + 8; x < area.right(); x += 44)
        canvas.fill(waveCurl({x, area.y + area.height * 0.015}, 34), Tone{shaded(stone, 0.5), 0.45});
}

} // namespace

void paintPlace(Canvas& canvas, Rectangle area, Place place, const Scene& scene) {
    using Painter = void (*)(Canvas&, Rectangle, const Scene&);
    // Indexed by the number of the place, so the order must match `Place`, and a new place needs
    // its painter at the same position.
    static const Painter kPainters[] = {beach, village, jungle, ship, grotto, temple};
    kPainters[static_cast<int>(place)](canvas, area, scene);
}

} // namespace content
