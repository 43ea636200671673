/*
 * Paints the two full-screen pictures of the start, the splash with its logo and notices and the
 * maker's mark. Both use fixed coordinates for a screen of 640 by 960, so a change of kScreen
 * means going through the numbers in both. They are stored as plain pictures and not in an atlas.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Frames.h"
#include "content/kit/Lettering.h"
#include "content/kit/Logo.h"
#include "content/kit/Scenery.h"

namespace content {
namespace {

using namespace palette;

constexpr Size kScreen{640, 960};

// What the player sees while the program wakes up.
void splash(Canvas& canvas) {
    const Rectangle area = canvas.area();
    // The sun stands behind the logo, which shows it.
    const Scene scene{.hour = Hour::Dawn, .horizon = 0.56, .seed = 14, .sun = Point{0.5, 0.6}};
    paintSky(canvas, area, scene);
    paintIslands(canvas, area, scene);
    paintSea(canvas, area, scene);
    paintSand(canvas, area, 850, Hour::Dawn, 2);
    paintPalm(canvas, {52, 920}, 500, 0.14, 0xA87850, 0x4F9A52);
    paintPalm(canvas, {604, 930}, 400, -0.14, 0xA87850, 0x4F9A52);
    paintLogo(canvas, {30, 190, 580, 310});
    // The two notices come after the sand and the palms, so that nothing covers them. Their rows
    // are 26 apart and end at y 936.
    canvas.write("抵制不良游戏，拒绝盗版游戏", {0, 886, 640, 24},
                 {.size = 17, .face = Lettering::Face::Sans, .isBold = false, .outlineWidth = 1.5});
    canvas.write("适度游戏益脑，沉迷游戏伤身", {0, 912, 640, 24},
                 {.size = 17, .face = Lettering::Face::Sans, .isBold = false, .outlineWidth = 1.5});
}

// The maker's mark: a quiet night sea.
void maker(Canvas& canvas) {
    canvas.fill(Paint::round({320, 430}, 700, 0x1B4A66, 0x081626));
    // Each row lies 36 lower and 10 further left than the one before and covers part of it. The
    // colour moves from foam towards lagoon by 0, 0.4 and 0.8.
    for (int row = 0; row < 3; ++row) {
        for (int i = 0; i < 3; ++i)
            canvas.fill(waveCurl({176.0 + i * 96 - row * 10, 330.0 + row * 36}, 110),
                        mix(kFoam, kLagoon, row * 0.4));
    }
    canvas.write(
        "ZARNU", {0, 540, 640, 70},
        {.size = 58, .paint = goldPaint(-28, 28), .outline = {kInk, 1}, .outlineWidth = 2.5, .spacing = 14});
    canvas.write("与你一起出海", {0, 612, 640, 34},
                 {.size = 24, .paint = kFoam, .isBold = false, .spacing = 6});
}

const Recipe kRecipe{[](Plan& plan) {
    plan.plainPicture("Default.png", kScreen, splash);
    plan.plainPicture("platform_logo.png", kScreen, maker);
}};

} // namespace
} // namespace content
