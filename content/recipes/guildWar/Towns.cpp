/*
 * Paints the pictures of the guild war: a sea map, a small siege scene, the tall siege field, the
 * lair and one card for each town. The recipe at the end ties a path and a size to a painter that
 * gets a canvas. Both the map and the cards read the table in towns(), and paintTown() draws in
 * the units of one tile, which callers move and scale. Painting runs from back to front, so the
 * order of calls decides what covers what. Scattered details start from seeds set here.
 */
#include "content/recipes/guildWar/Towns.h"

#include <cmath>
#include <numbers>

#include "content/kit/Dice.h"
#include "content/kit/Frames.h"
#include "content/kit/Places.h"
#include "content/kit/Scenery.h"
#include "content/recipes/battle/Floors.h"

namespace content::guildWar {

namespace {

using namespace palette;

constexpr Color kStone = 0xE2D2B4;
constexpr Relief kSmall{.outline = 1.5, .shadow = 0.25};

// The courses are clipped to the wall's shape, so blocks may run past its edges on each side.
void wall(Canvas& canvas, Rectangle area, Color stone) {
    constexpr Size kBlock{14, 7};
    const Path shape = Path::box(area, 2);
    solid(canvas, shape, stone, kSmall);
    canvas.inside(shape, [&] {
        int course = 0;
        for (double y = area.y; y < area.y + area.height; y += kBlock.height, ++course) {
            // Odd courses start half a block further left: course % 2 * 14 / 2 gives 0 or 7. This
            // staggers the joints.
            for (double x = area.x - course % 2 * kBlock.width / 2; x < area.x + area.width;
                 x += kBlock.width)
                canvas.stroke(Path::box({x, y, kBlock.width, kBlock.height}), Tone{kWoodDark, 0.12}, 0.6);
        }
    });
}

// `x` is the tower's middle and `half` is half its width. The foot stands at y = 120 whatever the
// arguments, so a smaller `top` makes a taller tower, and `top` must stay below 120.
void tower(Canvas& canvas, double x, double top, double half, Color roofs) {
    wall(canvas, {x - half, top, 2 * half, 120 - top}, kStone);
    canvas.fill(Path::box({x - 4, top + 8, 8, 13}, 4), kWoodDark);
    // The eaves reach 8 past the wall on each side and the tip rises 1.5 * half above `top`. With
    // top 40 and half 24 the tip is at y = 4, just within a tile.
    Path roof;
    roof.move({x - half - 8, top + 2})
        .bend({x - 5, top - 6}, {x, top - 1.5 * half})
        .bend({x + 5, top - 6}, {x + half + 8, top + 2})
        .close();
    solid(canvas, roof, roofs, kSmall);
}

// Goes once round an ellipse in 13 steps and pulls each point to between 0.84 and 1.1 of its
// distance. `width` and `height` are distances from the middle, so a width of 130 gives land about
// 260 across.
Path coast(Point middle, double width, double height, int seed) {
    constexpr int kCapes = 13;
    Dice dice(seed);
    std::vector<Point> points;
    for (int cape = 0; cape < kCapes; ++cape) {
        const double angle = 2 * std::numbers::pi * cape / kCapes;
        const double reach = dice.between(0.84, 1.1);
        points.push_back(middle + Point{std::cos(angle) * width * reach, std::sin(angle) * height * reach});
    }
    return Path::blob(points);
}

// `foot` is the middle of the base and `size` half its length. The summit lies 1.1 * size up and a
// little to the left.
void peak(Canvas& canvas, Point foot, double size) {
    solid(canvas,
          Path::polygon(
              {foot + Point{-size, 0}, foot + Point{-size * 0.1, -size * 1.1}, foot + Point{size, 0}}),
          0x8C8A7C, kSmall);
    // The shaded face shares the summit and the right corner with the mountain, so both must
    // change together.
    canvas.fill(Path::polygon({foot + Point{-size * 0.1, -size * 1.1}, foot + Point{size, 0},
                               foot + Point{size * 0.2, 0}}),
                Tone{kNight, 0.25});
}

// Sizes count from the middle to the shore, as coast() takes them. Without `peaks` the island
// stays flat.
struct Island {
    Point middle;
    double width;
    double height;
    int peaks = 0;
};

// Each layer is painted for the whole list before the next begins. Done island by island, the
// shallows of one would run over the sand of its neighbour.
void paintIslandsOfMap(Canvas& canvas, const std::vector<Island>& islands) {
    auto each = [&](const std::function<void(const Island&, const Path&)>& paint) {
        // The count starts anew in each pass, so an island gets the same seed, and thus the same
        // coast, in each layer. The seed is its position in the list: an island put in earlier
        // reshapes those after it.
        int seed = 0;
        for (const Island& island : islands)
            paint(island, coast(island.middle, island.width, island.height, ++seed));
    };
    // The strokes go from wide to narrow, 64, 32 and 9, so each leaves a rim of the one before.
    // The sand then covers what falls inside the coast.
    each([&](const Island&, const Path& shape) { canvas.stroke(shape, Tone{kShallows, 0.3}, 64); });
    each([&](const Island&, const Path& shape) { canvas.stroke(shape, Tone{kShallows, 0.6}, 32); });
    each([&](const Island&, const Path& shape) { canvas.stroke(shape, Tone{kFoam, 0.9}, 9); });
    each([&](const Island&, const Path& shape) { canvas.fill(shape, 0xEED9A0); });
    each([&](const Island& island, const Path& shape) {
        // Shrinking the shape about the island's own middle leaves a beach round the green.
        canvas.fill(shape.scaled(0.84, 0.8, island.middle),
                    Paint::round(island.middle, island.width, lit(kLeaf, 0.2), mix(kLeaf, kLeafDark, 0.55)));
    });
    each([&](const Island& island, const Path&) {
        // The row is centred: three peaks stand at -44, 0 and 44. Odd ones are 20 lower and have
        // size 40 instead of 52. Dividing by 2.0 keeps the half for an even count, so two peaks
        // stand at -22 and 22.
        for (int index = 0; index < island.peaks; ++index)
            peak(canvas, island.middle + Point{(index - (island.peaks - 1) / 2.0) * 44, 8.0 + index % 2 * 20},
                 52 - index % 2 * 12);
        // The sign of `side` sets both the place and the lean, so the two palms mirror each other.
        for (double side : {-0.72, 0.72})
            paintPalm(canvas, island.middle + Point{side * island.width, island.height * 0.2}, 52,
                      side * 0.15, kWood, kLeafDark);
    });
}

void map(Canvas& canvas) {
    canvas.fill(Paint::round({380, 340}, 900, kLagoon, kDeep));
    Dice dice(5);
    for (int wave = 0; wave < 150; ++wave) {
        // Braces evaluate from left to right, so x takes its number from the dice before y.
        const Point at{dice.between(0, 1100), dice.between(0, 850)};
        canvas.stroke(Path()
                          .move(at)
                          .bend(at + Point{8, -7}, at + Point{16, 0})
                          .bend(at + Point{24, -7}, at + Point{32, 0}),
                      Tone{kFoam, 0.22}, 2);
    }
    // Where the fourth number is left out, `peaks` is 0. The last island lies at the point where
    // the lanes meet.
    std::vector<Island> islands = {{{900, 170}, 130, 80, 3}, {{860, 520}, 150, 100, 4}, {{740, 760}, 70, 42},
                                   {{250, 770}, 90, 48, 1},  {{470, 70}, 56, 34},       {{400, 420}, 48, 28}};
    for (const Town& town : towns()) {
        // A town's place is a corner, so this finds the ground under it: (110, 240) becomes (200,
        // 344).
        const Point middle = town.place + Point{kTile.width / 2, 104};
        islands.push_back({middle, 128, 80});
        // Steps of 0.045 give 23 dots, the last at 0.99 of the way. They are painted before the
        // islands, which then cover the ends of each lane.
        for (double share = 0; share < 1; share += 0.045) // The sea lanes meet in the middle.
            canvas.fill(Path::circle(middle + (Point{400, 420} - middle) * share, 3), Tone{kGoldLight, 0.7});
    }
    paintIslandsOfMap(canvas, islands);
    icon(canvas, Icon::Compass, {950, 700, 120, 120});
    icon(canvas, Icon::Fish, {690, 400, 46, 46});
    icon(canvas, Icon::Bottle, {60, 700, 44, 44});
}

// The sand comes last and starts at 0.76 of the height, below the horizon at 0.55, so a strip of
// sea stays between. On a card 150 high the sand starts at 114.
void shore(Canvas& canvas, Hour hour, int seed) {
    const Scene scene{.hour = hour, .horizon = 0.55, .seed = seed};
    paintSky(canvas, canvas.area(), scene);
    paintIslands(canvas, canvas.area(), scene);
    paintSea(canvas, canvas.area(), scene);
    paintSand(canvas, canvas.area(), canvas.height() * 0.76, hour, seed);
}

// Both callers do this last, so the gold lies over the whole scene. The thin bright line runs
// along the middle of the wide dark one.
void frame(Canvas& canvas) {
    const Path edge = Path::box({2, 2, canvas.width() - 4, canvas.height() - 4}, 12);
    canvas.cut(edge);
    canvas.stroke(edge, kGoldDeep, 4);
    canvas.stroke(edge, kGold, 1.5);
}

void siege(Canvas& canvas) {
    shore(canvas, Hour::Dusk, 4);
    // At 1.4 the tile is 252 by 182, which fits between the sword, ending at x = 102, and the
    // shield, starting at 358.
    canvas.placed({.at = {105, 18}, .scale = 1.4}, [&] { paintTown(canvas, kCrimson, Icon::Flag); });
    icon(canvas, Icon::Sword, {18, 116, 84, 84});
    icon(canvas, Icon::Shield, {358, 116, 84, 84});
    frame(canvas);
}

// The shape is drawn with its foot at (0, 0) and its cloth 104 high, then scaled by size / 100. A
// size of 108 gives cloth about 112 high, with the pole and flag above it.
void tent(Canvas& canvas, Point foot, double size, Color color) {
    constexpr int kStrips = 7;
    canvas.placed({.at = foot, .scale = size / 100}, [&] {
        canvas.shadow(Path::oval({10, 2}, 74, 9), {.tone = {kNight, 0.6}, .blur = 6, .offset = {}});
        const Path cloth = Path()
                               .move({-66, 0})
                               .bend({-22, -30}, {0, -104})
                               .bend({22, -30}, {66, 0})
                               .bend({0, 12}, {-66, 0})
                               .close();
        solid(canvas, cloth, color, {.outline = 2, .shadow = 0});
        canvas.inside(cloth, [&] {
            // Of the seven strips, 1, 3 and 5 turn pale, so both outer ones keep the tent's own
            // colour. The strips fan out from the top and end below the hem, where the clip cuts
            // them.
            for (int i = 1; i < kStrips; i += 2)
                canvas.fill(
                    Path::polygon(
                        {{0, -104}, {-66 + 132.0 * i / kStrips, 12}, {-66 + 132.0 * (i + 1) / kStrips, 12}}),
                    Tone{kParchment, 0.85});
            canvas.fill(Path::polygon({{0, -104}, {14, 14}, {80, 14}}), Tone{0x2A1238, 0.3});
        });
        canvas.fill(Path::polygon({{0, -58}, {-15, 7}, {15, 7}}), 0x3A1E2A);
        canvas.stroke(Path::lines({{0, -100}, {0, -132}}), kWoodDark, 3.5);
        solid(canvas, Path::polygon({{2, -132}, {34, -122}, {2, -111}}), kCrimson, kSmall);
    });
}

// Sharpened stakes across a beam.
void barricade(Canvas& canvas, Point foot, double width) {
    canvas.shadow(Path::oval(foot, width * 0.54, 7), {.tone = {kNight, 0.6}, .blur = 5, .offset = {}});
    // Each step sets two stakes that cross, one leaning each way. A width of 150 gives six pairs,
    // from -63 to 67.
    for (double x = -width / 2 + 12; x < width / 2; x += 26) {
        for (double lean : {-0.07, 0.07})
            plank(canvas,
                  Path::polygon({{-5, 0}, {5, 0}, {5, -52}, {0, -64}, {-5, -52}})
                      .turned(lean)
                      .moved(foot + Point{x, 2}),
                  lean < 0 ? kWood : 0x9A6238);
    }
    plank(canvas, Path::box({foot.x - width / 2, foot.y - 32, width, 11}, 5), 0xA87044);
}

// The city's wall behind the defenders, a bridge over its moat, and the camp of those who attack. What is
// written over it must stay readable, so the wall is plain where names stand.
void siegeField(Canvas& canvas) {
    // The picture falls into bands: sky, wall, moat and shore. The gate, tents and fires stand at
    // fixed numbers, so moving a band means moving them by hand.
    constexpr double kWallTop = 76;
    constexpr double kMoat = 470;
    constexpr double kShore = 556;
    const Rectangle area = canvas.area();
    paintSky(canvas, area, {.hour = Hour::Dusk, .horizon = 0.22, .seed = 9, .sun = Point{0.5, 0.3}});
    // These stand behind the wall painted below, which hides their feet at y = 236. Doubling puts
    // the tower at 90 in the picture's middle, 2 * 90 + 140 = 320.
    canvas.placed({.at = {140, -4}, .scale = 2}, [&] {
        for (double x : {24.0, 156.0})
            tower(canvas, x, 42, 13, kLagoon);
        tower(canvas, 90, 38, 20, kLagoon);
    });
    // Battlements reach 13 below the top of the wall, which is painted next and hides their lower
    // ends.
    for (double x = -14; x < area.width; x += 46)
        solid(canvas, Path::box({x, kWallTop - 17, 28, 30}, 3), 0xB89C98, kSmall);
    // Three times 220 by 132 is 660 by 396, so the wall's sides fall outside the picture. The
    // blocks grow to 42 by 21, which keeps the pattern calm.
    canvas.placed({.at = {-10, kWallTop}, .scale = 3}, [&] { wall(canvas, {0, 0, 220, 132}, 0xB89C98); });
    // This dims the wall towards its foot. The banners and the gate come later and keep their
    // colours.
    canvas.layer({.blend = Blend::Multiply}, [&] {
        canvas.fill(Path::box({0, kWallTop, area.width, kMoat - kWallTop}),
                    Paint::down(kWallTop, kMoat, 0xC8B4CC, 0x6A5A84));
    });
    for (double x : {215.0, 425.0}) {
        solid(canvas,
              Path::polygon(
                  {{x - 24, kWallTop + 8}, {x + 24, kWallTop + 8}, {x + 24, 170}, {x, 188}, {x - 24, 170}}),
              kLagoon, kSmall);
        icon(canvas, Icon::Shield, {x - 19, kWallTop + 26, 38, 38});
    }

    // The gate's box would reach down to 548 with round corners. Clipping at the moat leaves them
    // off, so that only its top is an arch.
    canvas.inside(Path::box({0, 0, area.width, kMoat}), [&] {
        solid(canvas, Path::box({236, 308, 168, 240}, 84), 0x7A6A84);
        // Four planks of 34 fill the door's width of 136, and the inner clip gives them its arch.
        for (double x = 252; x < 388; x += 34) {
            canvas.inside(Path::box({252, 324, 136, 240}, 68), [&] {
                plank(canvas, Path::box({x, 324, 34, 240}), 0x74462E);
            });
        }
        for (double x : {308.0, 332.0})
            golden(canvas, Path::circle({x, 410}, 8), {.outline = 2});
    });

    // The water goes 20 past the shore line, because the edge of the ground dips below it.
    canvas.fill(Path::box({0, kMoat, area.width, kShore - kMoat + 20}),
                Paint::down(kMoat, kShore, 0x24345E, 0x4A86A0));
    for (int i = 0; i < 34; ++i) {
        // Remainders scatter the glints without dice: i = 5 gives 685 % 640 = 45 across and 265 %
        // 70 = 55 down. The factor 1.0 makes the value a double, which braces would not do by
        // themselves.
        const Point at{i * 137 % 640 * 1.0, kMoat + 12 + i * 53 % 70};
        canvas.fill(Path::blade(at, at + Point{16, -3}, at + Point{34.0 + i % 5 * 7, 0}, 3, 0.5),
                    Tone{0xFFD9A8, 0.4});
    }
    // The sides and the bottom lie outside the picture, so the foam drawn round this shape shows
    // along the shore only.
    const Path ground = Path::thread({{-10, kShore + 8},
                                      {110, kShore},
                                      {230, kShore + 12},
                                      {410, kShore + 12},
                                      {530, kShore - 2},
                                      {650, kShore + 8}})
                            .line({650, 970})
                            .line({-10, 970})
                            .close();
    canvas.stroke(ground, Tone{kFoam, 0.55}, 7);
    canvas.fill(ground, Paint::down(kShore, 960, 0xD0A070, 0x8A5C50));
    // At the shore the road is 168 wide, as wide as the gate, and it spreads to 420 at the bottom.
    const Path road = Path()
                          .move({236, kShore})
                          .bend({222, 720}, {110, 970})
                          .line({530, 970})
                          .bend({418, 720}, {404, kShore})
                          .close();
    canvas.layer({.alpha = 0.55, .blur = 10},
                 [&] { canvas.fill(road, Paint::down(kShore, 960, 0xF0CC98, 0xC08C68)); });
    Dice dice(4);
    for (int i = 0; i < 60; ++i) {
        // 0 is far and 1 is near: the spots move from y = 580 to 960 and grow from 4 by 1.5 to 20
        // by 4.5.
        const double near = dice.between(0, 1);
        canvas.fill(
            Path::oval({dice.between(0, 640), kShore + 24 + near * 380}, 4 + near * 16, 1.5 + near * 3),
            Tone{dice.chance(0.5) ? 0xFFE2B4u : 0x6A4048u, 0.25});
    }
    bool isLight = false;
    for (double y = kMoat - 8; y < kShore + 14; y += 12) { // The bridge leads to the gate.
        // Planks widen towards the viewer, from about 64 to 85 on each side of the middle. The
        // first starts 8 above the moat and so covers the foot of the door.
        const double half = 66 + (y - kMoat) * 0.22;
        plank(canvas, Path::box({320 - half, y, 2 * half, 12}, 2),
              (isLight = !isLight) ? 0x9A6238 : 0x87532F);
    }
    for (const auto& [x, size] : {std::pair{92.0, 108.0}, {560.0, 118.0}})
        tent(canvas, {x, 762}, size, kCrimson);
    barricade(canvas, {104, 608}, 150);
    barricade(canvas, {540, 608}, 150);
    battle::brazier(canvas, {200, 700}, 74, 0xFF8A30);
    battle::brazier(canvas, {440, 700}, 74, 0xFF8A30);
    battle::barrel(canvas, {30, 846}, 66);
    battle::barrel(canvas, {78, 862}, 72);
    battle::rock(canvas, {604, 846}, 60, 0x8A7A84);
    for (Point foot : {Point{22, 930}, {618, 934}, {556, 872}})
        battle::tuft(canvas, foot, 46, 0x6E8A4A);
    // Multiplying by white changes nothing, so the middle stays as painted while the edges darken.
    // It must come last to reach everything.
    canvas.layer({.blend = Blend::Multiply}, [&] {
        canvas.fill(Paint::round({320, 560}, 660, {{0, 0xFFFFFF}, {0.55, 0xF4E8EE}, {1, 0x7E6A94}}));
    });
}

void lair(Canvas& canvas) {
    paintPlace(canvas, canvas.area(), Place::Ship, {.hour = Hour::Dusk, .seed = 3});
    // Only the scene is toned, with no change at the white stop, y = 528. The parchment is painted
    // afterwards and stays bright.
    canvas.layer({.blend = Blend::Multiply}, [&] {
        canvas.fill(Paint::down(0, 960, {{0, 0x9484AC}, {0.3, 0xD4C6DE}, {0.55, 0xFFFFFF}, {1, 0x7A6684}}));
    });
    parchment(canvas, {24, 596, 592, 214});
    canvas.placed({.at = {520, 636}, .turns = 0.04}, [&] {
        canvas.stroke(Path::box({-56, -4, 112, 54}, 8), Tone{kCrimson, 0.8}, 4);
        canvas.write("通缉", {-52, -2, 104, 50}, {.size = 36, .paint = Tone{kCrimson, 0.8}});
    });
}

const Recipe kRecipe{[](Plan& plan) {
    plan.picture("texture/trade/city.png", {1100, 850}, map);
    plan.picture("texture/trade/bg2.png", {460, 220}, siege);
    plan.picture("texture/trade/stronghold.png", {640, 960}, siegeField);
    plan.picture("texture/trade/rewardTaskBg.png", {640, 960}, lair);
    int index = 0;
    for (const Town& town : towns()) {
        // The painter holds copies of the town and the index, so it does not depend on the loop's
        // variables.
        plan.picture("texture/trade/city/t_" + town.id + ".png", {520, 150}, [town, index](Canvas& canvas) {
            // The index picks the hour in turn, 0, 1, 2, 0, 1 for five towns, so the order of the
            // values in Hour matters here.
            shore(canvas, static_cast<Hour>(index % 3), index + 1);
            canvas.placed({.at = {20, 10}}, [&] { paintTown(canvas, town.roofs, town.sign); });
            hollow(canvas, {226, 22, 276, 106}, 12, {kNight, 0.7});
            frame(canvas);
        });
        ++index;
    }
}};

} // namespace

// The table is built on the first call, so it is ready even for a recipe set up before main(). Its
// order sets each card's hour and seed and each island's coast; the id becomes part of the file
// name.
const std::vector<Town>& towns() {
    static const std::vector<Town> kTowns = {{"1", "贝壳城", {110, 240}, kCoral, Icon::Shell},
                                             {"2", "珍珠城", {400, 500}, kViolet, Icon::Pearl},
                                             {"3", "灯塔城", {500, 200}, kCrimson, Icon::Compass},
                                             {"4", "椰影城", {180, 100}, kLagoon, Icon::Fruit},
                                             {"5", "星砂城", {80, 450}, kGold, Icon::Starfish}};
    return kTowns;
}

// The great tower goes first, so that the wall hides its lower part. The side towers come after
// the wall and cover its ends.
void paintTown(Canvas& canvas, Color roofs, Icon sign) {
    canvas.fill(Path::oval({90, 120}, 84, 9), Tone{kNight, 0.3});
    tower(canvas, 90, 40, 24, roofs);
    // Six battlements, from 46 to 126. They reach down to 84, and the wall from 80 on hides their
    // feet.
    for (double x = 46; x < 130; x += 16)
        solid(canvas, Path::box({x, 72, 10, 12}, 1), kStone, kSmall);
    wall(canvas, {34, 80, 112, 41}, shaded(kStone, 0.1));
    tower(canvas, 32, 64, 16, roofs);
    tower(canvas, 148, 64, 16, roofs);
    // As in siegeField(), the clip at the foot of the wall cuts off the gate's lower round
    // corners.
    canvas.inside(Path::box({0, 0, 180, 121}), [&] {
        plank(canvas, Path::box({76, 94, 28, 44}, 14), kWoodDark);
    });
    golden(canvas, Path::circle({90, 66}, 18), kSmall);
    icon(canvas, sign, {76, 52, 28, 28});
}

} // namespace content::guildWar
