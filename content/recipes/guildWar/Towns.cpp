#include "content/recipes/guildWar/Towns.h"

#include <cmath>
#include <numbers>

#include "content/kit/Dice.h"
#include "content/kit/Frames.h"
#include "content/kit/Places.h"
#include "content/kit/Scenery.h"

namespace content::guildWar {

namespace {

using namespace palette;

constexpr Color kStone = 0xE2D2B4;
constexpr Relief kSmall{.outline = 1.5, .shadow = 0.25};

void wall(Canvas& canvas, Rectangle area, Color stone) {
    constexpr Size kBlock{14, 7};
    const Path shape = Path::box(area, 2);
    solid(canvas, shape, stone, kSmall);
    canvas.inside(shape, [&] {
        int course = 0;
        for (double y = area.y; y < area.y + area.height; y += kBlock.height, ++course) {
            for (double x = area.x - course % 2 * kBlock.width / 2; x < area.x + area.width;
                 x += kBlock.width)
                canvas.stroke(Path::box({x, y, kBlock.width, kBlock.height}), Tone{kWoodDark, 0.12}, 0.6);
        }
    });
}

void tower(Canvas& canvas, double x, double top, double half, Color roofs) {
    wall(canvas, {x - half, top, 2 * half, 120 - top}, kStone);
    canvas.fill(Path::box({x - 4, top + 8, 8, 13}, 4), kWoodDark);
    Path roof;
    roof.move({x - half - 8, top + 2})
        .bend({x - 5, top - 6}, {x, top - 1.5 * half})
        .bend({x + 5, top - 6}, {x + half + 8, top + 2})
        .close();
    solid(canvas, roof, roofs, kSmall);
}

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

void peak(Canvas& canvas, Point foot, double size) {
    solid(canvas,
          Path::polygon(
              {foot + Point{-size, 0}, foot + Point{-size * 0.1, -size * 1.1}, foot + Point{size, 0}}),
          0x8C8A7C, kSmall);
    canvas.fill(Path::polygon({foot + Point{-size * 0.1, -size * 1.1}, foot + Point{size, 0},
                               foot + Point{size * 0.2, 0}}),
                Tone{kNight, 0.25});
}

struct Island {
    Point middle;
    double width;
    double height;
    int peaks = 0;
};

void paintIslandsOfMap(Canvas& canvas, const std::vector<Island>& islands) {
    auto each = [&](const std::function<void(const Island&, const Path&)>& paint) {
        int seed = 0;
        for (const Island& island : islands)
            paint(island, coast(island.middle, island.width, island.height, ++seed));
    };
    each([&](const Island&, const Path& shape) { canvas.stroke(shape, Tone{kShallows, 0.3}, 64); });
    each([&](const Island&, const Path& shape) { canvas.stroke(shape, Tone{kShallows, 0.6}, 32); });
    each([&](const Island&, const Path& shape) { canvas.stroke(shape, Tone{kFoam, 0.9}, 9); });
    each([&](const Island&, const Path& shape) { canvas.fill(shape, 0xEED9A0); });
    each([&](const Island& island, const Path& shape) {
        canvas.fill(shape.scaled(0.84, 0.8, island.middle),
                    Paint::round(island.middle, island.width, lit(kLeaf, 0.2), mix(kLeaf, kLeafDark, 0.55)));
    });
    each([&](const Island& island, const Path&) {
        for (int index = 0; index < island.peaks; ++index)
            peak(canvas, island.middle + Point{(index - (island.peaks - 1) / 2.0) * 44, 8.0 + index % 2 * 20},
                 52 - index % 2 * 12);
        for (double side : {-0.72, 0.72})
            paintPalm(canvas, island.middle + Point{side * island.width, island.height * 0.2}, 52,
                      side * 0.15, kWood, kLeafDark);
    });
}

void map(Canvas& canvas) {
    canvas.fill(Paint::round({380, 340}, 900, kLagoon, kDeep));
    Dice dice(5);
    for (int wave = 0; wave < 150; ++wave) {
        const Point at{dice.between(0, 1100), dice.between(0, 850)};
        canvas.stroke(Path()
                          .move(at)
                          .bend(at + Point{8, -7}, at + Point{16, 0})
                          .bend(at + Point{24, -7}, at + Point{32, 0}),
                      Tone{kFoam, 0.22}, 2);
    }
    std::vector<Island> islands = {{{900, 170}, 130, 80, 3}, {{860, 520}, 150, 100, 4}, {{740, 760}, 70, 42},
                                   {{250, 770}, 90, 48, 1},  {{470, 70}, 56, 34},       {{400, 420}, 48, 28}};
    for (const Town& town : towns()) {
        const Point middle = town.place + Point{kTile.width / 2, 104};
        islands.push_back({middle, 128, 80});
        for (double share = 0; share < 1; share += 0.045) // The sea lanes meet in the middle.
            canvas.fill(Path::circle(middle + (Point{400, 420} - middle) * share, 3), Tone{kGoldLight, 0.7});
    }
    paintIslandsOfMap(canvas, islands);
    icon(canvas, Icon::Compass, {950, 700, 120, 120});
    icon(canvas, Icon::Fish, {690, 400, 46, 46});
    icon(canvas, Icon::Bottle, {60, 700, 44, 44});
}

void shore(Canvas& canvas, Hour hour, int seed) {
    const Scene scene{.hour = hour, .horizon = 0.55, .seed = seed};
    paintSky(canvas, canvas.area(), scene);
    paintIslands(canvas, canvas.area(), scene);
    paintSea(canvas, canvas.area(), scene);
    paintSand(canvas, canvas.area(), canvas.height() * 0.76, hour, seed);
}

void frame(Canvas& canvas) {
    const Path edge = Path::box({2, 2, canvas.width() - 4, canvas.height() - 4}, 12);
    canvas.cut(edge);
    canvas.stroke(edge, kGoldDeep, 4);
    canvas.stroke(edge, kGold, 1.5);
}

void siege(Canvas& canvas) {
    shore(canvas, Hour::Dusk, 4);
    canvas.placed({.at = {105, 18}, .scale = 1.4}, [&] { paintTown(canvas, kCrimson, Icon::Flag); });
    icon(canvas, Icon::Sword, {18, 116, 84, 84});
    icon(canvas, Icon::Shield, {358, 116, 84, 84});
    frame(canvas);
}

// What the defenders stand in front of.
void stronghold(Canvas& canvas) {
    canvas.placed({.at = {14, 0}, .scale = 3.4}, [&] { paintTown(canvas, kLagoon, Icon::Shield); });
}

void lair(Canvas& canvas) {
    paintPlace(canvas, canvas.area(), Place::Ship, {.hour = Hour::Dusk, .seed = 3});
    canvas.fill(Paint::down(380, 760, Tone{kNight, 0.1}, Tone{kNight, 0.7}));
    parchment(canvas, {24, 596, 592, 214});
    canvas.placed({.at = {520, 636}, .turns = 0.04}, [&] {
        canvas.stroke(Path::box({-56, -4, 112, 54}, 8), Tone{kCrimson, 0.8}, 4);
        canvas.write("通缉", {-52, -2, 104, 50}, {.size = 36, .paint = Tone{kCrimson, 0.8}});
    });
}

const Recipe kRecipe{[](Plan& plan) {
    plan.picture("texture/trade/city.png", {1100, 850}, map);
    plan.picture("texture/trade/bg2.png", {460, 220}, siege);
    plan.picture("texture/trade/stronghold.png", {640, 450}, stronghold);
    plan.picture("texture/trade/rewardTaskBg.png", {640, 960}, lair);
    int index = 0;
    for (const Town& town : towns()) {
        plan.picture("texture/trade/city/t_" + town.id + ".png", {520, 150}, [town, index](Canvas& canvas) {
            shore(canvas, static_cast<Hour>(index % 3), index + 1);
            canvas.placed({.at = {20, 10}}, [&] { paintTown(canvas, town.roofs, town.sign); });
            hollow(canvas, {226, 22, 276, 106}, 12, {kNight, 0.7});
            frame(canvas);
        });
        ++index;
    }
}};

} // namespace

const std::vector<Town>& towns() {
    static const std::vector<Town> kTowns = {{"1", "贝壳城", {110, 240}, kCoral, Icon::Shell},
                                             {"2", "珍珠城", {400, 500}, kViolet, Icon::Pearl},
                                             {"3", "灯塔城", {500, 200}, kCrimson, Icon::Compass},
                                             {"4", "椰影城", {180, 100}, kLagoon, Icon::Fruit},
                                             {"5", "星砂城", {80, 450}, kGold, Icon::Starfish}};
    return kTowns;
}

void paintTown(Canvas& canvas, Color roofs, Icon sign) {
    canvas.fill(Path::oval({90, 120}, 84, 9), Tone{kNight, 0.3});
    tower(canvas, 90, 40, 24, roofs);
    for (double x = 46; x < 130; x += 16)
        solid(canvas, Path::box({x, 72, 10, 12}, 1), kStone, kSmall);
    wall(canvas, {34, 80, 112, 41}, shaded(kStone, 0.1));
    tower(canvas, 32, 64, 16, roofs);
    tower(canvas, 148, 64, 16, roofs);
    canvas.inside(Path::box({0, 0, 180, 121}), [&] {
        plank(canvas, Path::box({76, 94, 28, 44}, 14), kWoodDark);
    });
    golden(canvas, Path::circle({90, 66}, 18), kSmall);
    icon(canvas, sign, {76, 52, 28, 28});
}

} // namespace content::guildWar
