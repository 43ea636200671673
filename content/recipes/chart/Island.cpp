/*
 * Paints one chart page: an island grown around the spots of a world and the road between them.
 * The road is laid out first, patches of land are strewn along it, and shoreOf turns those same
 * patches into outlines of different widths for shallows, foam, cliff, sand and meadow. Props are
 * then set where land, road and spots leave room. A single Dice runs through these steps, so
 * adding, dropping or reordering a draw changes whatever is drawn after it.
 */
#include <algorithm>
#include <cmath>
#include <numbers>

#include "content/kit/Dice.h"
#include "content/kit/Palette.h"
#include "content/kit/Scenery.h"
#include "content/kit/Solid.h"
#include "content/recipes/chart/Worlds.h"

namespace content::chart {

namespace {

using namespace palette;

enum class Prop { Palm, Hut, Peak, Tree, Crystal, Lantern, Snag };

// The colors and props of one kind of island. The tables below fill it by position, so the order
// of the fields must not change without them.
struct Climate {
    Color seaAbove, seaBelow, shallows, sand, cliff, grass, rock, road;
    std::vector<Prop> props; // The more often one is named, the more there are of it.
};

const Climate kSunny[] = {
    {0x2B93A8,
     0x175C80,
     0x7FE0D2,
     0xF4DFA6,
     0xB98A52,
     0x7DBE52,
     0x9A8F80,
     0xFFF3CF,
     {Prop::Palm, Prop::Palm, Prop::Palm, Prop::Tree, Prop::Tree, Prop::Hut}},
    {0x3F86A6,
     0x1B476B,
     0x86CFD0,
     0xDCD2AE,
     0x85715A,
     0x5C9E62,
     0x8794A6,
     0xF6E6C2,
     {Prop::Peak, Prop::Peak, Prop::Tree, Prop::Tree, Prop::Tree}},
};
const Climate kDark[] = {
    {0x272456,
     0x101733,
     0x4F5FB0,
     0x7D7396,
     0x3A3054,
     0x40456E,
     0x5D5680,
     0xC9B8FF,
     {Prop::Snag, Prop::Snag, Prop::Peak, Prop::Crystal, Prop::Lantern}},
    {0x3A1B46,
     0x170F2B,
     0x8A3F8E,
     0x80607C,
     0x3D2340,
     0x50335E,
     0x6A4A72,
     0xFFC0D8,
     {Prop::Peak, Prop::Peak, Prop::Crystal, Prop::Crystal, Prop::Snag, Prop::Lantern}},
};

constexpr double kTitleRoom = 100; // No prop stands above it.
// Measured from the middle of a spot to a point 16 above the prop's foot, as is the room beside
// the road.
constexpr double kSpotRoom = 58;
constexpr double kRoadRoom = 22;

// One rounded piece of land. It keeps a seed instead of an outline, so that shoreOf can rebuild
// the same ragged shape at a different width.
struct Patch {
    Point middle;
    double radius;
    int seed;
};

double distance(Point a, Point b) {
    return std::hypot(a.x - b.x, a.y - b.y);
}

// Points along a road that sways from spot to spot.
std::vector<Point> roadOf(const World& world) {
    std::vector<Point> road;
    // Joins each spot to the one before it; a world with fewer than two spots has no road.
    for (std::size_t i = 1; i < world.spots.size(); ++i) {
        const Point from = world.spots[i - 1].middle;
        const Point way = world.spots[i].middle - from;
        // A vector across the way, 0.12 of its length, that changes sides with each stretch. Two
        // spots 100 apart give a bow of 12 at the halfway point.
        const Point aside = Point{-way.y, way.x} * (i % 2 ? 0.12 : -0.12);
        // One point for about 15 of distance: 100 gives 6. Spots closer than 15 give 0, and then
        // the loop is skipped and nothing is divided by zero.
        const int steps = static_cast<int>(std::hypot(way.x, way.y) / 15);
        for (int step = 0; step < steps; ++step) {
            // Runs from 0 to just short of 1, because the next stretch begins with the spot where
            // this one ends. The sine is zero at the start, so the road leaves from the spot
            // itself.
            const double share = static_cast<double>(step) / steps;
            road.push_back(from + way * share + aside * std::sin(share * std::numbers::pi));
        }
    }
    return road;
}

// Puts one patch under each spot, slightly lower than its middle, and one near every second point
// of the road. These lie about 30 apart with radii of at least 38, so they overlap into one body
// of land.
std::vector<Patch> landAlong(const World& world, const std::vector<Point>& road, Dice& dice) {
    std::vector<Patch> land;
    for (const Spot& spot : world.spots)
        land.push_back({spot.middle + Point{0, 10}, dice.between(56, 68), dice.below(9999)});
    for (std::size_t i = 0; i < road.size(); i += 2) {
        const Point off{dice.between(-34, 34), dice.between(-26, 26)};
        land.push_back({road[i] + off, dice.between(38, 66), dice.below(9999)});
    }
    return land;
}

// Builds the outline of the land, widened by `more` or narrowed if it is negative. The patches go
// into one path, so a translucent fill does not darken where they overlap.
Path shoreOf(const std::vector<Patch>& land, double more) {
    constexpr int kCorners = 9;
    Path shore;
    for (const Patch& patch : land) {
        // Starting again from the patch's seed gives the same bumps on each call, and so the bands
        // around the island run side by side.
        Dice dice(patch.seed);
        std::vector<Point> points;
        for (int i = 0; i < kCorners; ++i) {
            const double angle = 2 * std::numbers::pi * i / kCorners;
            // `more` is added after the shaking, so it shifts each corner evenly. Even the
            // smallest patch, 38 * 0.85 = 32.3, stays well above zero with the meadow's -7.
            const double radius = patch.radius * dice.between(0.85, 1.15) + more;
            points.push_back(patch.middle + Point{std::cos(angle), std::sin(angle) * 0.82} * radius);
        }
        shore.add(Path::blob(points));
    }
    return shore;
}

void paintWater(Canvas& canvas, const Climate& climate, Dice& dice) {
    canvas.fill(
        Paint::line({0, 0}, {kPage.width, kPage.height}, {{0, climate.seaAbove}, {1, climate.seaBelow}}));
    for (double at = 46; at < kPage.height; at += 92) {
        canvas.stroke(Path::lines({{at, 0}, {at, kPage.height}}), Tone{kFoam, 0.09}, 1);
        canvas.stroke(Path::lines({{0, at}, {kPage.width, at}}), Tone{kFoam, 0.09}, 1);
    }
    for (int i = 0; i < 90; ++i) {
        const Point at{dice.between(0, kPage.width), dice.between(0, kPage.height)};
        const Path wave = Path()
                              .move(at)
                              .bend(at + Point{6, 5}, at + Point{11, -2})
                              .bend(at + Point{16, 5}, at + Point{22, 0});
        canvas.stroke(wave, Tone{kFoam, dice.between(0.12, 0.35)}, 1.6);
    }
}

// Works from the outside in, each band covering the middle of the one before: shallows at 34, foam
// at 15, cliff and sand at 10, meadow at -7.
void paintLand(Canvas& canvas, const std::vector<Patch>& land, const Climate& climate, Dice& dice) {
    const Point down{0, 7};
    canvas.layer({.alpha = 0.7, .blur = 14},
                 [&] { canvas.fill(shoreOf(land, 34).moved(down), climate.shallows); });
    canvas.fill(shoreOf(land, 15).moved(down), Tone{mix(kFoam, climate.shallows, 0.4), 0.85});
    // The same outline as the sand but 7 lower, so the cliff shows only as a strip beneath the
    // shore.
    canvas.fill(shoreOf(land, 10).moved(down), climate.cliff);
    canvas.fill(shoreOf(land, 10),
                Paint::down(0, kPage.height, lit(climate.sand, 0.15), shaded(climate.sand, 0.1)));
    const Path meadow = shoreOf(land, -7).moved({0, -4});
    // A dark copy 5 below the meadow gives the turf its thickness.
    canvas.fill(meadow.moved({0, 5}), shaded(climate.grass, 0.45));
    canvas.fill(meadow, Paint::line({0, 0}, {kPage.width, kPage.height},
                                    {{0, lit(climate.grass, 0.25)}, {1, shaded(climate.grass, 0.15)}}));
    canvas.inside(meadow, [&] {
        // Strokes are thrown over the whole page and the clip keeps those on the meadow. One in
        // five also gets a pale patch beneath it.
        for (int i = 0; i < 420; ++i) {
            const Point at{dice.between(0, kPage.width), dice.between(0, kPage.height)};
            if (i % 5 == 0)
                canvas.fill(Path::oval(at, 26, 12), Tone{lit(climate.grass, 0.5), 0.16});
            canvas.stroke(Path::lines({at + Point{-3, -4}, at, at + Point{2, -5}}),
                          Tone{shaded(climate.grass, 0.5), 0.4}, 1.2);
        }
    });
}

// The outline is drawn for a height of 1 with its foot at 0, then scaled and moved, so `at` is the
// foot. Snow and shade are drawn past its edges and cut to it.
void paintPeak(Canvas& canvas, Point at, double size, Color rock) {
    const Path peak =
        Path::polygon(
            {{-0.6, 0}, {-0.28, -0.55}, {-0.16, -0.5}, {0.02, -1}, {0.3, -0.5}, {0.62, 0}, {0, 0.1}})
            .scaled(size, size)
            .moved(at);
    solid(canvas, peak, rock, {.outline = 1.2, .shadow = 0.3});
    canvas.inside(peak, [&] {
        canvas.fill(Path::circle(at + Point{0, -size}, size * 0.36), Tone{lit(rock, 0.8), 0.9});
        canvas.fill(Path::polygon({{0.02, -1}, {0.1, -0.5}, {-0.02, -0.3}, {0.08, 0.2}, {1, 0}})
                        .scaled(size, size)
                        .moved(at),
                    Tone{kNight, 0.28});
    });
}

void paintTree(Canvas& canvas, Point at, double size, Color grass) {
    solid(canvas, Path::box({at.x - 2.5, at.y - size * 0.3, 5, size * 0.3}), kWood,
          {.outline = 1, .shadow = 0.3});
    // The top of the crown comes first and the two lower ones overlap it. The tree reaches 0.62 +
    // 0.23 = 0.85 of the size above its foot.
    for (Point crown : {Point{0, -0.62}, {-0.18, -0.38}, {0.18, -0.36}})
        solid(canvas, Path::circle(at + crown * size, size * 0.23), mix(grass, kLeafDark, 0.55),
              {.outline = 1, .shadow = 0.2});
}

void paintCrystal(Canvas& canvas, Point at, double size) {
    const Point heart = at - Point{0, size * 0.3};
    canvas.fill(Path::circle(heart, size * 0.8),
                Paint::round(heart, size * 0.8, {0xC79BFF, 0.5}, {kViolet, 0}));
    const Path shard = Path::polygon({{-0.08, 0}, {-0.12, -0.55}, {0, -0.75}, {0.12, -0.55}, {0.08, 0}});
    // The upright shard comes last and so stands before the two leaning ones, which are 0.68 as
    // long. Comparing with 0 is exact here, as the value is written in the list.
    for (double turn : {-0.08, 0.09, 0.0}) {
        const double length = size * (turn == 0 ? 1 : 0.68);
        solid(canvas, shard.scaled(size, length).turned(turn).moved(at), 0xB381F5,
              {.outline = 1, .shadow = 0, .gloss = 0.7});
    }
}

void paintSnag(Canvas& canvas, Point at, double size) {
    constexpr Color kBark = 0x1D1730;
    const auto branch = [&](Point from, Point over, Point to, double width) {
        canvas.fill(Path::blade(at + from * size, at + over * size, at + to * size, width, 0.15), kBark);
    };
    canvas.fill(Path::oval(at, size * 0.22, 3), Tone{kNight, 0.4});
    branch({0, 0.05}, {-0.12, -0.5}, {0.08, -1}, 8);
    branch({-0.03, -0.3}, {-0.35, -0.4}, {-0.38, -0.78}, 5);
    branch({-0.03, -0.42}, {0.3, -0.5}, {0.38, -0.82}, 4);
}

void paintProp(Canvas& canvas, Prop prop, Point at, const Climate& climate, Dice& dice) {
    // Drawn before the kind is looked at, so a lantern uses up this draw too although its size is
    // fixed.
    const double size = dice.between(38, 54);
    switch (prop) {
        case Prop::Palm:
            // The palm is painted 170 high at the origin and shrunk as a whole, which thins its
            // lines as well. Size 38 makes the scale 0.2 and the palm 34 high.
            return canvas.placed({.at = at, .scale = size / 190}, [&] {
                paintPalm(canvas, {}, 170, dice.between(-0.2, 0.2), kWood, 0x2F8446);
            });
        case Prop::Hut:
            return paintHut(canvas, at, size, Hour::Noon);
        case Prop::Peak:
            return paintPeak(canvas, at, size * 1.1, climate.rock);
        case Prop::Tree:
            return paintTree(canvas, at, size * 0.85, climate.grass);
        case Prop::Crystal:
            return paintCrystal(canvas, at, size * 0.8);
        case Prop::Lantern:
            canvas.stroke(Path::lines({at, at - Point{0, 26}}), kInk, 2.5);
            return paintLantern(canvas, at - Point{0, 28}, 9, 0x6FE8C8);
        case Prop::Snag:
            return paintSnag(canvas, at, size);
    }
}

// Well inside the land, clear of the road, the spots and one another; those behind come first.
std::vector<Point> placesForProps(const World& world, const std::vector<Patch>& land,
                                  const std::vector<Point>& road, Dice& dice) {
    std::vector<Point> places;
    // Makes 900 tries and drops those that fit nowhere, so a crowded island ends up with fewer
    // props but the loop still ends.
    for (int i = 0; i < 900; ++i) {
        const Point at{dice.between(20, kPage.width - 20), dice.between(kTitleRoom, kPage.height - 10)};
        // The room around spots and road is measured from the prop's body, 16 above its foot,
        // because that is what would cover them.
        const Point body = at - Point{0, 16};
        if (std::ranges::any_of(
                land, [&](const Patch& patch) { return distance(at, patch.middle) < patch.radius * 0.76; }) &&
            std::ranges::none_of(world.spots,
                                 [&](const Spot& spot) { return distance(body, spot.middle) < kSpotRoom; }) &&
            std::ranges::none_of(road, [&](Point step) { return distance(body, step) < kRoadRoom; }) &&
            std::ranges::none_of(places, [&](Point other) { return distance(at, other) < 29; }))
            places.push_back(at);
    }
    std::ranges::sort(places, {}, &Point::y);
    return places;
}

void paintRose(Canvas& canvas, Point at) {
    canvas.layer({.alpha = 0.75}, [&] {
        canvas.stroke(Path::circle(at, 23), kGoldLight, 1.5);
        golden(canvas, Path::star(at, 24, 4, 0.3, -0.125), {.outline = 0.8, .shadow = 0});
        golden(canvas, Path::star(at, 36, 4, 0.22), {.outline = 0.8, .shadow = 0.2});
    });
}

} // namespace

void paintWorld(Canvas& canvas, const World& world, Mood mood) {
    // Odd worlds take the first climate of their mood and even ones the second: 1, 2, 3 give 0, 1,
    // 0. Numbers must start at 1, since 0 would give the index -1.
    const Climate& climate = (mood == Mood::Sunny ? kSunny : kDark)[(world.number - 1) % 2];
    // Number and mood together make the seed, so a world looks the same at each bake and differs
    // between moods.
    Dice dice(world.number * 7 + static_cast<int>(mood));
    const std::vector<Point> road = roadOf(world);
    const std::vector<Patch> land = landAlong(world, road, dice);
    paintWater(canvas, climate, dice);
    paintRose(canvas, {kPage.width - 48, 50});
    paintLand(canvas, land, climate, dice);
    // The road goes over the finished land but under the props. Each dot has a dark one 2 lower as
    // its shadow.
    for (Point step : road) {
        canvas.fill(Path::oval(step + Point{0, 2}, 5, 4), Tone{kInk, 0.45});
        canvas.fill(Path::oval(step, 4.6, 3.6), climate.road);
    }
    for (Point at : placesForProps(world, land, road, dice))
        paintProp(canvas, climate.props[dice.below(static_cast<int>(climate.props.size()))], at, climate,
                  dice);
    // Comes last so that the shade along the page's edges also falls on land and props.
    canvas.innerShadow(Path::box(canvas.area()), {.tone = {kNight, 0.6}, .blur = 14, .offset = {2, 4}});
}

} // namespace content::chart
