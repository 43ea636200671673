/*
 * Paints one background of 640 by 960: a house with two roofs on a beach at dusk, between palms
 * and banners. The order of calls decides what covers what: sky, islands, sea and sand, then the
 * light on the ground, the palms, the house, the banners and a final darkening. The house is laid
 * out about kMiddle, partly in fixed coordinates, so moving one part means moving its neighbours
 * too.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Frames.h"
#include "content/kit/Icons.h"
#include "content/kit/Scenery.h"

namespace content::guild {
namespace {

using namespace palette;

constexpr double kMiddle = 320;
constexpr Color kStone = 0xB9A48C;

// Tiles between two eaves that swing up at their ends.
void roof(Canvas& canvas, double top, double bottom, double halfTop, double halfBottom) {
    // The tips of the eaves lie 16 above the lower edge, which is what swings them up. For the
    // lower roof, with bottom 488 and halfBottom 236, they are at (84, 472) and (556, 472).
    const Point left{kMiddle - halfBottom, bottom - 16};
    const Point right{kMiddle + halfBottom, bottom - 16};
    Path shape;
    shape.move({kMiddle - halfTop, top})
        .line({kMiddle + halfTop, top})
        .bend({kMiddle + halfTop + 20, bottom - 14}, right)
        .bend({right.x - 10, bottom + 2}, {right.x - 40, bottom})
        .line({left.x + 40, bottom})
        .bend({left.x + 10, bottom + 2}, left)
        .bend({kMiddle - halfTop - 20, bottom - 14}, {kMiddle - halfTop, top})
        .close();
    solid(canvas, shape, kLagoon, {.outline = 2.5, .shadow = 0.6});
    // The ribs are straight while the sides of the roof curve inwards, so the outer ones need the
    // clipping. They fan out: on the lower roof, share 0.5 runs from x = 390 to 438.
    canvas.inside(shape, [&] {
        for (double share = -1; share <= 1; share += 1.0 / 12) {
            canvas.stroke(
                Path::lines({{kMiddle + share * halfTop, top}, {kMiddle + share * halfBottom, bottom}}),
                Tone{kNight, 0.35}, 2);
        }
    });
    golden(canvas, Path::box({kMiddle - halfTop - 8, top - 6, 2 * halfTop + 16, 10}, 5), {.outline = 1.5});
}

void window(Canvas& canvas, Rectangle area) {
    const Path pane = Path::box(area, 6);
    canvas.fill(pane, Paint::down(area.y, area.y + area.height, kGoldLight, Color{0xF5A23C}));
    const Point middle{area.x + area.width / 2, area.y + area.height / 2};
    canvas.stroke(Path::lines({{middle.x, area.y}, {middle.x, area.y + area.height}}), kWoodDark, 2);
    canvas.stroke(Path::lines({{area.x, middle.y}, {area.x + area.width, middle.y}}), kWoodDark, 2);
    canvas.stroke(pane, kWoodDark, 3);
}

void banner(Canvas& canvas, double x) {
    solid(canvas, Path::box({x - 3, 400, 6, 215}, 3), kWoodDark, {.outline = 1});
    solid(canvas, Path::polygon({{x - 25, 416}, {x + 25, 416}, {x + 25, 530}, {x, 510}, {x - 25, 530}}),
          kCrimson, {.outline = 2});
    golden(canvas, Path::box({x - 30, 410, 60, 8}, 4), {.outline = 1});
    golden(canvas, Path::star({x, 458}, 17), {.outline = 1});
    golden(canvas, Path::circle({x, 398}, 7), {.outline = 1});
}

void house(Canvas& canvas) {
    // The upper storey comes first, because the lower roof, 430 to 488, has to cover the foot of
    // its wall, which ends at 446. That roof also hides the top of the lower wall, which begins at
    // 470.
    plank(canvas, Path::box({215, 366, 210, 80}), kWoodLight);
    for (double x : {232.0, 368.0})
        window(canvas, {x, 388, 40, 30});
    roof(canvas, 322, 378, 78, 160);
    plank(canvas, Path::box({135, 470, 370, 124}), kWoodLight);
    for (double x : {166.0, 416.0})
        window(canvas, {x, 512, 58, 46});
    const Path door = Path::box({280, 502, 80, 110}, 30);
    canvas.fill(door, Paint::round({kMiddle, 580}, 90, kGoldLight, Color{0xE07B2C}));
    canvas.stroke(door, kWoodDark, 5);
    for (double x : {130.0, 244.0, 380.0, 494.0})
        solid(canvas, Path::box({x, 476, 16, 118}, 3), kCrimson, {.outline = 1.5});
    roof(canvas, 430, 488, 140, 236);
    golden(canvas, Path::circle({kMiddle, 420}, 36), {.outline = 2});
    solid(canvas, Path::circle({kMiddle, 420}, 29), kDeep, {.outline = 1, .shadow = 0});
    icon(canvas, Icon::Guild, {kMiddle - 25, 395, 50, 50});
    // The lanterns hang on the centre lines of the two inner pillars: 244 + 8 = 252 and 380 + 8 =
    // 388.
    for (double x : {252.0, 388.0})
        paintLantern(canvas, {x, 512}, 15);
    // A step is 13 high but the next lies only 12 lower, so they overlap by 1 and leave no gap.
    // The steps also cover the foot of the door, which reaches down to 612.
    for (int step = 0; step < 3; ++step) {
        const double half = 200 + 16.0 * step;
        solid(canvas, Path::box({kMiddle - half, 590 + 12.0 * step, 2 * half, 13}, 4), kStone,
              {.outline = 1.5});
    }
}

void hall(Canvas& canvas) {
    const Scene scene{.hour = Hour::Dusk, .horizon = 0.5, .seed = 7};
    paintSky(canvas, canvas.area(), scene);
    paintIslands(canvas, canvas.area(), scene);
    paintSea(canvas, canvas.area(), scene);
    paintSand(canvas, canvas.area(), 565, scene.hour, scene.seed);
    // The light begins at 620, behind the lowest step, 614 to 627, so the house hides its upper
    // edge.
    canvas.fill(Path::polygon({{270, 620}, {370, 620}, {520, 960}, {120, 960}}),
                Paint::down(620, 960, Tone{kGoldLight, 0.45}, Tone{kGold, 0}));
    paintPalm(canvas, {14, 640}, 300, 0.12, kWoodDark, kLeafDark);
    paintPalm(canvas, {628, 650}, 290, -0.12, kWoodDark, kLeafDark);
    house(canvas);
    banner(canvas, 66);
    banner(canvas, 574);
    // Starts from nothing at 640, below the house, so no edge shows where the darkening begins.
    canvas.fill(Paint::down(640, 960, Tone{kNight, 0}, Tone{kNight, 0.55}));
}

const Recipe kRecipe{[](Plan& plan) { plan.picture("texture/trade/bg.png", {640, 960}, hall); }};

} // namespace
} // namespace content::guild
