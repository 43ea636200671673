/*
 * Paints trees, bushes, grasses, flowers and corals, again from the foot at (0, 0) upwards. A few
 * shared builders do the work: a crown of leaves, a fan of blades and a forking coral take colors
 * and sizes, and the list at the end turns them into different plants. Irregular shapes come from
 * dice seeded with a size or a count, not with the board, so the seed does not depend on where a
 * plant stands.
 */
#include <cmath>

#include "content/boards/Props.h"
#include "content/kit/Scenery.h"

namespace content::boards {
namespace {

using namespace palette;

constexpr Color kBark = 0x9A6A40;
constexpr Color kPetal = 0xF7A8B8;

// Leaves in a heap: one outline around all of it, lighter towards the light.
void crown(Canvas& canvas, Point middle, Size half, Color leaf) {
    // The half width is the seed, so the tree and the blossom, both 74 wide, start from the same
    // one and the bush from another.
    Dice dice(static_cast<unsigned>(half.width));
    Path heap = Path::oval(middle, half.width * 0.75, half.height * 0.75);
    // Eleven steps of 0.571 radians close the circle. For the tree the circles sit up to 50.3
    // sideways with a radius of at most 25.5, so the crown reaches about 76 from its middle and
    // stays within the prop's half width of 82.
    for (int i = 0; i < 11; ++i) {
        const double turn = i * 0.571;
        heap.add(
            Path::circle(middle + Point{std::cos(turn) * half.width, std::sin(turn) * half.height} * 0.68,
                         half.height * dice.between(0.32, 0.44)));
    }
    part(canvas, heap, shaded(leaf, 0.18));
    // Tufts may stick out of the heap; the clip keeps the silhouette smooth.
    canvas.inside(heap, [&] {
        for (int i = 0; i < 46; ++i) {
            const Point at{dice.between(-0.85, 0.75), dice.between(-0.9, 0.55)};
            const Point place = middle + Point{at.x * half.width, at.y * half.height};
            const Path tuft = Path::oval(place, half.height * 0.22, half.height * 0.15);
            // The shade lies 1 right and 3 down, under its own tuft, so that only a dark lower rim
            // stays visible.
            canvas.fill(tuft.moved({1, 3}), Tone{shaded(leaf, 0.45), 0.45});
            // Tufts grow lighter towards the upper left: at (-0.85, -0.9) the share is 0.422. At
            // (0.75, 0.55) it would be -0.06, hence the floor at 0.
            canvas.fill(tuft, lit(leaf, std::max(0.0, 0.14 - 0.12 * at.x - 0.2 * at.y)));
        }
    });
}

void broadTree(Canvas& canvas, Color leaf) {
    footShadow(canvas, 58);
    part(canvas,
         Path()
             .move({-24, 4})
             .bend({-8, -14}, {-10, -80})
             .line({10, -80})
             .bend({8, -14}, {26, 4})
             .bend({8, -4}, {0, 7})
             .bend({-8, -4}, {-24, 4})
             .close(),
         shaded(kBark, 0.2));
    // Painted after the trunk, whose top at -80 lies inside the crown, so the leaves cover the
    // joint.
    crown(canvas, {0, -104}, {74, 58}, leaf);
}

// Fans `count` blades out from near the foot, alternating left and right. The count is also the
// seed of the dice.
void blades(Canvas& canvas, int count, double height, double spread, double width, Color leaf) {
    Dice dice(count);
    for (int i = 0; i < count; ++i) {
        // From the outside in, so that the upright ones stand in front.
        const double side = (i % 2 ? 1 : -1) * (1 - static_cast<double>(i) / count);
        // Outer blades are shorter: at side -1 only 0.4 of the height is left, before the dice
        // take off up to 15 percent. With a count of 7, side runs -1, 0.857, -0.714 and so on to
        // -0.143.
        const Point tip{side * spread, -height * (1 - 0.6 * side * side) * dice.between(0.85, 1)};
        const Path blade = Path::blade({side * 6, 2}, {tip.x * 0.3, tip.y * 1.05}, tip, width);
        canvas.stroke(blade, Tone{shaded(leaf, 0.65), 0.8}, 1.4);
        canvas.fill(blade, Paint::down(-height, 0, lit(leaf, 0.35), shaded(leaf, 0.15)));
    }
}

void pine(Canvas& canvas, const Land& land) {
    footShadow(canvas, 42);
    part(canvas, Path::box({-7, -40, 14, 43}, 4), shaded(kBark, 0.25));
    // Tiers go from the bottom up, each narrower, lighter and painted over the one below. Tier 0
    // spans -28 to -84 with half width 52, tier 3 spans -115 to -171 with 22. A tier is 56 high
    // but the step is 29, so they overlap by 27 and leave no gap.
    for (int tier = 0; tier < 4; ++tier) {
        const double half = 52 - tier * 10;
        const double y = -28 - tier * 29;
        part(canvas,
             Path()
                 .move({0, y - 56})
                 .bend({half * 0.35, y - 18}, {half, y})
                 .bend({half * 0.6, y + 9}, {half * 0.35, y + 3})
                 .bend({0, y + 14}, {-half * 0.35, y + 3})
                 .bend({-half * 0.6, y + 9}, {-half, y})
                 .bend({-half * 0.35, y - 18}, {0, y - 56})
                 .close(),
             lit(shaded(land.leaf, 0.22), tier * 0.06));
    }
}

void flowers(Canvas& canvas, const Land& land) {
    blades(canvas, 6, 22, 24, 6, land.leaf);
    for (const auto& [at, color] :
         {std::pair<Point, Color>{{-17, -18}, kCoral}, {{2, -28}, kParchment}, {{18, -15}, kPetal}}) {
        // The petals are gathered in one path. The dark stroke goes under the fill, which hides
        // the lines between petals and leaves an edge around the flower.
        Path petals;
        for (int i = 0; i < 5; ++i)
            petals.add(Path::circle(at + Point{0, -4.5}, 3.6).turned(i / 5.0, at));
        canvas.stroke(petals, shaded(color, 0.6), 1.5);
        canvas.fill(petals, color);
        canvas.fill(Path::circle(at, 2.6), kGold);
    }
}

void reeds(Canvas& canvas, const Land& land) {
    blades(canvas, 7, 62, 24, 6, lit(land.leaf, 0.2));
    for (Point top : {Point{-11, -72}, {10, -62}}) {
        // Stems start at 0.3 of their top's x, so they lean outwards; the head is painted
        // afterwards and covers the upper end.
        canvas.stroke(Path::lines({{top.x * 0.3, 0}, top}), shaded(land.leaf, 0.3), 2);
        part(canvas, Path::box({top.x - 3.5, top.y - 4, 7, 20}, 3.5), kWood);
    }
}

void lily(Canvas& canvas, const Land& land) {
    for (const auto& [at, half] : {std::pair<Point, double>{{-14, -8}, 24}, {{22, 4}, 16}}) {
        // The arc is closed through its center and flattened before it is moved, so that
        // flattening does not shift the leaf.
        part(canvas, Path::arc({}, half, 0.16, 1.08).line({}).close().scaled(1, 0.55).moved(at),
             lit(land.leaf, 0.25));
    }
    // Outer petals first, the upright one last and in front. It is also the tallest: x = 0 ends at
    // -28, x = 11 at -20.3. All of them rise from the larger leaf.
    for (double x : {-11.0, 11.0, -5.0, 5.0, 0.0})
        part(canvas, Path::blade({-14, -9}, {-14 + x, -14}, {-14 + x * 1.2, -28 + std::abs(x) * 0.7}, 8),
             kPetal);
}

void mushroom(Canvas& canvas, const Land& land) {
    // Caps glow blue only in the land named "cave"; other lands get coral ones.
    const Color cap = land.name == "cave" ? 0x55D6E8 : kCoral;
    footShadow(canvas, 24);
    for (const auto& [x, size] : {std::pair{-8.0, 1.0}, {17.0, 0.62}}) {
        canvas.placed({.at = {x, 2}, .scale = size}, [&] {
            part(canvas, Path::box({-6, -26, 12, 26}, 5), kParchment);
            part(canvas,
                 Path()
                     .move({-22, -22})
                     .curve({-20, -50}, {20, -50}, {22, -22})
                     .bend({0, -15}, {-22, -22})
                     .close(),
                 cap);
            for (Point dot : {Point{-10, -29}, {2, -36}, {11, -27}})
                canvas.fill(Path::oval(dot, 3.6, 2.6), kFoam);
        });
    }
}

// Adds one twig and then two shorter ones at its end, until no forks are left: 3 forks make 1 + 2
// + 4 + 8 = 15 twigs, 4 make 31. Turn 0 points straight up, and each side bends away from its
// parent's direction. The dice are passed by reference, so that every twig continues the same
// sequence.
void branch(Path& twigs, Point from, double turn, double length, int forks, Dice& dice) {
    const Point to = from + Point{std::sin(turn), -std::cos(turn)} * length;
    twigs.move(from).line(to);
    for (int side = -1; forks > 0 && side <= 1; side += 2)
        branch(twigs, to, turn + side * dice.between(0.35, 0.65), length * dice.between(0.7, 0.9), forks - 1,
               dice);
}

void coralOf(Canvas& canvas, Color color, int forks, double width) {
    Dice dice(forks);
    Path twigs;
    branch(twigs, {}, 0, 26, forks, dice);
    footShadow(canvas, 30);
    // The same twigs are stroked three times. The first stroke is 2.4 wider and leaves a dark edge
    // of 1.2 on both sides; the last is a quarter as wide and shifted left as a highlight.
    // Stroking twig by twig would draw edges across the forks.
    canvas.stroke(twigs, shaded(color, 0.7), width + 2.4);
    canvas.stroke(twigs, Paint::down(-80, 0, lit(color, 0.35), shaded(color, 0.15)), width);
    canvas.stroke(twigs.moved({-width * 0.18, -1}), Tone{kFoam, 0.35}, width * 0.25);
}

} // namespace

const std::vector<Prop>& plants() {
    // The half width and height have to enclose what the painter draws, as the builders do not
    // know them. The pine, for instance, reaches 171 and is listed with 176.
    static const std::vector<Prop> kPlants = {
        {"palm", [](Canvas& c, const Land& land) { paintPalm(c, {}, 150, 0.08, kBark, land.leaf); }, 96, 205,
         40},
        {"leaner",
         [](Canvas& c, const Land& land) { paintPalm(c, {}, 112, -0.26, kBark, lit(land.leaf, 0.1)); }, 100,
         160, 36},
        {"tree", [](Canvas& c, const Land& land) { broadTree(c, land.leaf); }, 82, 172, 44},
        {"blossom", [](Canvas& c, const Land&) { broadTree(c, kPetal); }, 82, 172, 48},
        {"bush",
         [](Canvas& c, const Land& land) {
             footShadow(c, 38);
             crown(c, {0, -22}, {40, 27}, lit(land.leaf, 0.08));
         },
         50, 56, 32},
        {"pine", pine, 58, 176, 36},
        {"tuft", [](Canvas& c, const Land& land) { blades(c, 7, 26, 20, 6, lit(land.leaf, 0.15)); }, 26, 32,
         18},
        {"fern", [](Canvas& c, const Land& land) { blades(c, 9, 62, 50, 17, lit(land.leaf, 0.12)); }, 56, 70,
         32},
        {"flowers", flowers, 30, 40, 20},
        {"reeds", reeds, 30, 80, 22},
        {"lily", lily, 42, 32, 50},
        {"mushroom", mushroom, 36, 46, 28},
        {"coral", [](Canvas& c, const Land&) { coralOf(c, kCoral, 3, 9); }, 58, 90, 40},
        {"fan", [](Canvas& c, const Land&) { coralOf(c, kViolet, 4, 5); }, 64, 100, 42},
    };
    return kPlants;
}

} // namespace content::boards
