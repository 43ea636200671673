/*
 * Describes the glows that accompany a card's growth, from a short flash on a frame to the long
 * show of an evolution. Each function registers its pictures, adds bones from the lowest to the
 * highest and then keys their movement over seconds. The pictures come mostly from the painters in
 * Lights, with shiningBox() for the card and frame shapes. The recipe at the end gives each figure
 * its folder, and breakPoint() is planned once per colour.
 */
#include <cmath>
#include <numbers>

#include "content/kit/Palette.h"
#include "content/kit/Solid.h"
#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"

// The light effects that play when a card grows.
namespace content {
namespace {

using namespace palette;

constexpr Color kWarm = 0xFFD76A;
constexpr Color kRose = 0xFF8AD0; // Gold light turns grey on the altar's violet.
// The order counts: the first colour becomes the folder color1, the last color5.
constexpr Color kBreakColors[] = {0x6FD23C, 0x3CA4FF, 0xB865FF, 0xFFC61A, 0xFB4A40};
// A card on its slot, from the slot's position.
constexpr Size kCard{240, 315};
constexpr double kCardY = -15;

// The margin is the room left around the box for its glow. With 30, the light stroke is 21 wide,
// so it reaches 10.5 beyond the edge before the blur of 10. A picture 60 larger than the card
// therefore shows a box of exactly the card's size.
Draw shiningBox(double margin, double fill) {
    return [=](Canvas& canvas) {
        const Path box =
            Path::box({margin, margin, canvas.width() - 2 * margin, canvas.height() - 2 * margin}, 16);
        canvas.layer({.blur = margin / 3}, [&] { canvas.stroke(box, kWarm, margin * 0.7); });
        canvas.fill(box, Tone{0xFFFBE6, fill});
        canvas.stroke(box, 0xFFFBE6, 4);
    };
}

// A point on a circle around 0, 0, with y pointing down: 0 turns is straight up, 0.25 to the right
// and 0.5 straight below. The angle grows clockwise.
Point around(double radius, double turns) {
    return Point{std::sin(2 * std::numbers::pi * turns), -std::cos(2 * std::numbers::pi * turns)} * radius;
}

void frameLight(FigurePlan& figure) {
    figure.picture("frame", {164, 164}, shiningBox(24, 0.55));
    ArmaturePlan& light = figure.armature("frame_light");
    light.bone({.name = "frame", .picture = "frame", .at = {0, -4}});
    light.animation("shine", 0.6);
    // Shrinks onto the frame while it appears, then swells a little as it fades.
    light.keys("frame", {{.at = 0, .scale = 1.25, .alpha = 0, .ease = "easeOut"},
                         {.at = 0.2, .scale = 1, .alpha = 1},
                         {.at = 0.6, .scale = 1.08, .alpha = 0}});
}

// Closes in on the card, with sparks that come from below.
void circleLight(FigurePlan& figure) {
    constexpr int kSparks = 9;
    figure.picture("ring", {420, 420}, ripple(kWarm, 0.07));
    figure.picture("glow", {280, 280}, glow(kWarm));
    figure.picture("spark", {56, 56}, spark(kWarm));
    ArmaturePlan& light = figure.armature("circle_light");
    light.bone({.name = "glow", .picture = "glow", .scale = 2.2});
    light.bone({.name = "ring", .picture = "ring"});
    // Keys join the latest animation, so this comes before any of them. The sparks' bones may
    // still be added afterwards, since bones belong to the armature.
    light.animation("gather", 1);
    light.keys("glow", {{.at = 0, .alpha = 0}, {.at = 0.5, .alpha = 1}, {.at = 1, .alpha = 0}});
    light.keys("ring", {{.at = 0, .scale = 1.45, .alpha = 0},
                        {.at = 0.15, .scale = 1.4, .alpha = 1, .ease = "easeIn"},
                        {.at = 0.6, .scale = 0.6, .alpha = 0.8},
                        {.at = 0.7, .scale = 0.5, .alpha = 0}});
    for (int i = 0; i < kSparks; ++i) {
        const std::string name = "spark" + std::to_string(i);
        // The middle spark, i = 4, starts straight below at 0.5 turns. The others go 0.1 further
        // to each side, from 0.1 to 0.9 turns, which leaves the top free.
        const Point from = around(260, 0.5 + (i - kSparks / 2) * 0.1);
        light.bone({.name = name, .picture = "spark"});
        light.keys(name, {{.at = 0, .x = from.x, .y = from.y, .alpha = 0},
                          {.at = 0.12, .x = from.x, .y = from.y, .alpha = 1, .ease = "easeIn"},
                          {.at = 0.6, .x = 0, .y = 0, .alpha = 1},
                          {.at = 0.62, .alpha = 0}});
    }
}

void fightLight(FigurePlan& figure) {
    figure.picture("rays", {400, 400}, rays(kWarm, 16));
    ArmaturePlan& light = figure.armature("fight_light");
    light.bone({.name = "rays", .picture = "rays"});
    light.animation("shine", 1.3);
    // The turn keeps a nearly even pace of 30 to 32 degrees a second through all keys, while the
    // size jumps up in the first quarter second and then hardly grows.
    light.keys("rays", {{.at = 0, .turn = 0, .scale = 0.5, .alpha = 0},
                        {.at = 0.25, .turn = 8, .scale = 1.15, .alpha = 1},
                        {.at = 0.9, .turn = 28, .scale = 1.2, .alpha = 1},
                        {.at = 1.3, .turn = 40, .scale = 1.3, .alpha = 0}});
}

// The card flashes, and streaks rise over it.
void stripLight(FigurePlan& figure) {
    constexpr int kStreaks = 7;
    figure.picture("card", {kCard.width + 60, kCard.height + 60}, shiningBox(30, 0.5));
    figure.picture("streak", {170, 18}, streak(kWarm));
    ArmaturePlan& light = figure.armature("strip_light");
    light.bone({.name = "card", .picture = "card", .at = {0, kCardY}});
    light.animation("rise", 0.9);
    light.keys("card", {{.at = 0, .alpha = 0}, {.at = 0.1, .alpha = 1}, {.at = 0.7, .alpha = 0}});
    for (int i = 0; i < kStreaks; ++i) {
        const std::string name = "streak" + std::to_string(i);
        // Scatters the starts, so the streaks do not rise in a row from left to right. The steps
        // for i = 0 to 6 are 0, 3, 6, 2, 5, 1, 4, all different because 7 is no multiple of 3. The
        // latest starts at 0.3 and ends at 0.85, within the 0.9 seconds; more streaks need that
        // checked again.
        const double start = 0.05 * (i * 3 % kStreaks);
        // The streak is brightest at its right end, and a turn of -90 points that end upwards. The
        // columns stand 34 apart, from -102 to 102, inside the card's half width of 120.
        light.bone({.name = name,
                    .picture = "streak",
                    .at = {34.0 * (i - kStreaks / 2), 0},
                    .turn = -90,
                    .alpha = 0});
        light.keys(name, {{.at = start, .y = 90, .alpha = 0},
                          {.at = start + 0.2, .y = -10, .alpha = 1},
                          {.at = start + 0.55, .y = -180, .alpha = 0}});
    }
}

void breakPoint(FigurePlan& figure, Color color) {
    figure.picture("rays", {136, 136}, rays(color));
    figure.picture("stone", {88, 88}, [color](Canvas& canvas) {
        golden(canvas, Path::circle({44, 44}, 38), {.outline = 2, .shadow = 0});
        // Smaller than the golden disc by 7, which stays visible as a rim. The light sits up and
        // to the left, on the side where the spark bone is placed.
        canvas.fill(Path::circle({44, 44}, 31),
                    Paint::ball({44, 44}, 31, {34, 30},
                                {{0, lit(color, 0.7)}, {0.5, color}, {1, shaded(color, 0.55)}}));
    });
    figure.picture("spark", {30, 30}, spark(color));
    ArmaturePlan& point = figure.armature("point");
    point.bone({.name = "rays", .picture = "rays", .scale = 1.15});
    point.bone({.name = "stone", .picture = "stone"});
    point.bone({.name = "spark", .picture = "spark", .at = {-20, -22}});
    point.animation("shine", 3, 0);
    // Twelve rays stand 30 degrees apart and alternate between long and short, so the pattern
    // repeats every 60 degrees. Ending there makes the endless loop seamless; another count of
    // rays needs another angle. The spark below likewise ends on the alpha it began with.
    point.keys("rays", {{.at = 0, .turn = 0}, {.at = 3, .turn = 60}});
    point.keys("spark", {{.at = 0, .alpha = 0.2}, {.at = 1.5, .alpha = 1}, {.at = 3, .alpha = 0.2}});
}

// The five stones circle into the card, which has turned to light; the new one comes out of the burst.
void evolution(FigurePlan& figure) {
    constexpr double kBurst = 2.2; // Where its sound has the drum.
    constexpr double kEnd = 3.6;
    constexpr int kSteps = 16;
    constexpr int kSparks = 14;
    constexpr Color kStones[] = {0xFFD23A, 0x6FD23C, 0x3CA4FF, 0xFB4A40, 0xD89A5A};
    figure.picture("card", {kCard.width + 60, kCard.height + 60}, shiningBox(30, 1));
    figure.picture("rays", {400, 400}, rays(kRose, 16));
    figure.picture("glow", {400, 400}, glow(0xFF8AD8, 0.8));
    figure.picture("spark", {56, 56}, spark(kWarm));
    figure.picture("ring", {300, 300}, ripple(kWarm));
    ArmaturePlan& show = figure.armature("xinga");
    show.bone({.name = "rays", .picture = "rays"});
    show.bone({.name = "glow", .picture = "glow", .at = {0, kCardY}});
    show.bone({.name = "card", .picture = "card", .at = {0, kCardY}});
    show.bone({.name = "ring", .picture = "ring", .alpha = 0});
    show.animation("evolve", kEnd);
    // Names moments for whoever plays the figure. The label "show" falls on the burst, so it moves
    // along with kBurst.
    show.label("icon", 0.02);
    show.label("hide", 0.04);
    show.label("show", kBurst);
    show.keys("rays", {{.at = 0, .turn = 0, .scale = 0.6, .alpha = 0},
                       {.at = kBurst, .turn = 70, .scale = 1.5, .alpha = 0.8},
                       {.at = kBurst + 0.2, .turn = 80, .scale = 2.4, .alpha = 1},
                       {.at = kEnd - 0.5, .turn = 105, .scale = 2.3, .alpha = 0.9},
                       {.at = kEnd, .turn = 115, .scale = 2.2, .alpha = 0}});
    // Draws in to 0.8 until just before the burst, jumps to 1.05 within 0.1 seconds, then spreads
    // and fades.
    show.keys("card", {{.at = 0, .scale = 1, .alpha = 1, .ease = "easeIn"},
                       {.at = kBurst - 0.1, .scale = 0.8, .alpha = 1},
                       {.at = kBurst, .scale = 1.05, .alpha = 1, .ease = "easeOut"},
                       {.at = kBurst + 0.6, .scale = 1.5, .alpha = 0}});
    show.keys("ring", {{.at = 0, .scale = 0.6, .alpha = 0},
                       {.at = kBurst - 0.02, .scale = 0.6, .alpha = 0},
                       {.at = kBurst, .scale = 0.8, .alpha = 1, .ease = "easeOut"},
                       {.at = kBurst + 0.8, .scale = 3.2, .alpha = 0}});
    show.keys("glow", {{.at = 0, .scale = 0.8, .alpha = 0},
                       {.at = kBurst, .scale = 1.2, .alpha = 0.8},
                       {.at = kBurst + 0.2, .scale = 1.9, .alpha = 1},
                       {.at = kEnd, .scale = 1.5, .alpha = 0}});
    for (int i = 0; i < kSparks; ++i) { // They fly from the burst to all sides.
        const std::string name = "spark" + std::to_string(i);
        const double turns = static_cast<double>(i) / kSparks;
        // Every second spark flies to 330, the others to 250, so the burst has no even edge.
        const Point far = around(i % 2 ? 330 : 250, turns);
        show.bone({.name = name, .picture = "spark", .alpha = 0});
        show.keys(name, {{.at = 0, .x = 0, .y = 0, .scale = 1.4, .alpha = 0},
                         {.at = kBurst, .x = 0, .y = 0, .scale = 1.4, .alpha = 1, .ease = "easeOut"},
                         {.at = kEnd - 0.2, .x = far.x, .y = far.y, .scale = 0.7, .alpha = 1},
                         {.at = kEnd, .alpha = 0}});
    }
    for (int i = 0; i < std::ssize(kStones); ++i) {
        const std::string name = "stone" + std::to_string(i);
        figure.picture(name, {150, 150}, glow(kStones[i]));
        show.bone({.name = name, .picture = name});
        std::vector<Key> way;
        // Keys hold only x and y, so the spiral is sampled in 17 points. Halfway, at 1.1 seconds,
        // a stone is still 223 from the middle and has made 0.2 of a turn; by the burst it is at 0
        // after 0.8 of a turn. Both powers of share make it start slowly and rush in at the end.
        for (int step = 0; step <= kSteps; ++step) {
            const double share = static_cast<double>(step) / kSteps;
            const Point at = around(255 * (1 - std::pow(share, 3)), i / 5.0 + share * share * 0.8);
            // The height of the card is added so that the stones meet in its middle. Alpha drops
            // to 0 at the last step alone, which spreads the fade over the final 0.14 seconds.
            way.push_back(
                {.at = kBurst * share, .x = at.x, .y = at.y + kCardY, .alpha = step < kSteps ? 1 : 0});
        }
        show.keys(name, way);
    }
}

const Recipe kRecipe{[](Plan& plan) {
    const std::string folder = "texture/animations/upgrade/";
    planFigure(plan, folder + "frame_light", frameLight);
    planFigure(plan, folder + "circle_light", circleLight);
    planFigure(plan, folder + "fight_light", fightLight);
    planFigure(plan, folder + "strip_light", stripLight);
    for (int value = 1; Color color : kBreakColors) {
        planFigure(plan, folder + "break_point/color" + std::to_string(value++),
                   [color](FigurePlan& figure) { breakPoint(figure, color); });
    }
    planFigure(plan, "texture/animations/evolve", evolution);
}};

} // namespace
} // namespace content
