/*
 * Plans six figures of light for the equipment screen: a line that runs round the sockets, an aura
 * in three colours, a flash in two lengths and the great fire of an upgrade. Each function
 * registers its pictures, makes an armature and keys its bones; the recipe at the end chooses file
 * names, colours and lengths. Places come from kSlots and kRing, less the point where the figure
 * stands, so bones are measured from the figure's own origin. The flash and the fire share
 * addSparks, which uses a picture named spark.
 */
#include <cmath>
#include <numbers>

#include "content/kit/Palette.h"
#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"
#include "content/recipes/things/Slots.h"

// The animations of the equipment screen.
namespace content::things {
namespace {

using namespace palette;

// The name serves both as the name of the bar's picture and as the file name of the aura; line is
// the name of the armature. They are used letter for letter, so a change here renames the output.
struct Hue {
    const char* name;
    const char* line;
    Color color;
};
constexpr Hue kHues[] = {
    {"green", "green_line", 0x8BE052}, {"blue", "bluie_line", 0x4FB4FF}, {"purple", "purple_line", 0xC77BFF}};

// The origins of the line figure and of the fire, in the coordinates of kSlots. A figure shown
// elsewhere would miss the sockets.
constexpr Point kLinesPos{322, 502};
constexpr Point kFirePos{320, 440};
constexpr Color kFire = 0xFF9A3C;

// Counts from the right, not from the top: 0 turns give {radius, 0} and a quarter gives {0,
// radius}.
Point onCircle(double turns, double radius) {
    return Point{std::cos(2 * std::numbers::pi * turns), std::sin(2 * std::numbers::pi * turns)} * radius;
}

// Light runs from socket to socket, once round, and stays.
void lines(FigurePlan& figure) {
    constexpr double kBar = 140;
    constexpr double kClearOfSocket = 62;
    constexpr double kSecondsEach = 0.13;
    for (const Hue& hue : kHues) {
        // The colour is copied into the painter, so it does not depend on the loop's reference.
        // The bar fades to nothing at its upper and lower edge and is brightest at half its
        // height.
        figure.picture(hue.name, {kBar, 22}, [color = hue.color](Canvas& canvas) {
            canvas.fill(Paint::down(
                0, 22, {{0, {color, 0}}, {0.4, color}, {0.5, kFoam}, {0.6, color}, {1, {color, 0}}}));
        });
        ArmaturePlan& ring = figure.armature(hue.line);
        ring.animation("light", 1);
        for (int i = 0; i < 6; ++i) {
            const Point from = kSlots[kRing[i]];
            // The remainder leads from the sixth socket back to the first and closes the ring.
            const Point way = kSlots[kRing[(i + 1) % 6]] - from;
            const double length = std::hypot(way.x, way.y);
            const std::string name = "bar" + std::to_string(i);
            // The bar starts 62 from the socket's middle, on the way to the next one. With the
            // pivot at its left end it grows forwards from there instead of to both sides.
            ring.bone({.name = name,
                       .picture = hue.name,
                       .at = from + way * (kClearOfSocket / length) - kLinesPos,
                       .turn = std::atan2(way.y, way.x) * 180 / std::numbers::pi,
                       .pivot = {0, 0.5}});
            // The full scale fills the gap between two sockets: at a distance of 264 it is (264 -
            // 124) / 140 = 1. Sockets must be more than 124 apart, or the scale would drop to zero
            // or below. The bars follow each other without a pause, and the sixth is done at 0.78
            // seconds, within the one second of the animation.
            ring.keys(name, {{.at = kSecondsEach * i, .scaleX = 0},
                             {.at = kSecondsEach * (i + 1), .scaleX = (length - 2 * kClearOfSocket) / kBar}});
        }
    }
}

// Breathes behind the card.
void aura(FigurePlan& figure, Color color) {
    constexpr double kSeconds = 4;
    figure.picture("glow", {240, 240}, glow(color));
    figure.picture("rays", {260, 260}, rays(color));
    ArmaturePlan& light = figure.armature("aura");
    // Painted at half size and doubled here, so the glow comes out 480 wide and the rays 520.
    light.bone({.name = "glow", .picture = "glow", .at = {0, -40}, .scale = 2});
    light.bone({.name = "rays", .picture = "rays", .at = {0, -40}, .scale = 2});
    light.animation("breathe", kSeconds, 0);
    // The alpha comes back to 0.6 at the end, so the breath joins on to its own beginning.
    light.keys("glow",
               {{.at = 0, .alpha = 0.6}, {.at = kSeconds / 2, .alpha = 1}, {.at = kSeconds, .alpha = 0.6}});
    light.keys("rays", {{.at = 0, .turn = 0}, {.at = kSeconds, .turn = 60}});
}

void addSparks(ArmaturePlan& armature, int count, double start, double reach) {
    for (int i = 0; i < count; ++i) {
        const std::string name = "spark" + std::to_string(i);
        // Sparks with odd numbers fly the full reach and the others 0.7 of it, which makes two
        // rings: 100 and 70 for the flash.
        const Point far = onCircle((i + 0.3) / count, reach * (i % 2 ? 1 : 0.7));
        // The bone itself is transparent, which keeps the spark out of sight before its first key
        // at start.
        armature.bone({.name = name, .picture = "spark", .alpha = 0});
        armature.keys(name, {{.at = start, .x = 0, .y = 0, .scale = 1.3, .alpha = 0},
                             {.at = start + 0.05, .alpha = 1, .ease = "easeOut"},
                             {.at = start + 0.6, .x = far.x, .y = far.y, .scale = 0.4, .alpha = 0}});
    }
}

// On one socket: a flash that lasts so long, and a ring that spreads.
void flash(FigurePlan& figure, Color color, double seconds) {
    figure.picture("glow", {180, 180}, glow(color));
    figure.picture("ring", {180, 180}, ripple(color));
    figure.picture("spark", {32, 32}, spark(kGoldLight));
    ArmaturePlan& burst = figure.armature("flash");
    burst.bone({.name = "glow", .picture = "glow"});
    burst.bone({.name = "ring", .picture = "ring"});
    burst.animation("flash", seconds);
    // The glow stays until 0.4 seconds before the end. The keys are in order as long as seconds is
    // above 0.6, and the ring and the sparks need 0.7 to finish.
    burst.keys("glow", {{.at = 0, .scale = 0.4, .alpha = 0, .ease = "easeOut"},
                        {.at = 0.2, .scale = 1.2, .alpha = 1},
                        {.at = seconds - 0.4, .scale = 1, .alpha = 1},
                        {.at = seconds, .scale = 0.6, .alpha = 0}});
    burst.keys("ring", {{.at = 0.1, .scale = 0.3, .alpha = 1, .ease = "easeOut"},
                        {.at = 0.7, .scale = 1.3, .alpha = 0}});
    addSparks(burst, 8, 0.1, 100);
}

// The six pieces melt into the card, which goes up in light; in time with the fanfare.
void fire(FigurePlan& figure) {
    // The moment on which the whole animation turns: the pieces have arrived, and rays, ring and
    // sparks break out around it.
    constexpr double kBurst = 2.2;
    constexpr double kSeconds = 2.9;
    figure.picture("glow", {220, 220}, glow(kFire));
    figure.picture("core", {220, 220}, glow(kGoldLight));
    figure.picture("rays", {300, 300}, rays(kGold));
    figure.picture("ring", {260, 260}, ripple(kGoldLight));
    figure.picture("spark", {44, 44}, spark(kGoldLight));
    ArmaturePlan& forge = figure.armature("fire");
    forge.animation("burn", kSeconds);
    for (const char* name : {"glow", "rays", "ring"})
        forge.bone({.name = name, .picture = name, .alpha = 0});
    forge.keys("glow", {{.at = 0.6, .scale = 0.5, .alpha = 0},
                        {.at = kBurst, .scale = 2.6, .alpha = 1},
                        {.at = kSeconds, .scale = 3, .alpha = 0}});
    forge.keys("rays", {{.at = kBurst - 0.1, .turn = 0, .scale = 0.4, .alpha = 0, .ease = "easeOut"},
                        {.at = kBurst + 0.2, .turn = 12, .scale = 2.4, .alpha = 1},
                        {.at = kSeconds, .turn = 30, .scale = 2.7, .alpha = 0}});
    forge.keys("ring", {{.at = kBurst, .scale = 0.3, .alpha = 0},
                        {.at = kBurst + 0.05, .alpha = 1, .ease = "easeOut"},
                        {.at = kSeconds, .scale = 2.6, .alpha = 0}});
    for (int i = 0; i < 6; ++i) {
        const std::string name = "piece" + std::to_string(i);
        const Point from = kSlots[kRing[i]] - kFirePos;
        // The pieces set off 0.18 seconds apart and fly for 0.6: the first arrives at 1.1 and the
        // sixth at 2.0, before the burst at 2.2. Later starts must keep start + 0.6 below kBurst +
        // 0.1, or the keys fall out of order.
        const double start = 0.5 + 0.18 * i;
        forge.bone({.name = name, .picture = "core", .alpha = 0});
        // A piece lights up on its socket, gathers speed towards the origin, waits there with the
        // others, swells just after the burst and fades.
        forge.keys(name, {{.at = start - 0.2, .x = from.x, .y = from.y, .scale = 0.6, .alpha = 0},
                          {.at = start, .x = from.x, .y = from.y, .scale = 0.6, .alpha = 1, .ease = "easeIn"},
                          {.at = start + 0.6, .x = 0, .y = 0, .scale = 0.6, .alpha = 1},
                          {.at = kBurst + 0.1, .scale = 1.6, .alpha = 1},
                          {.at = kSeconds, .scale = 1, .alpha = 0}});
    }
    // These sparks end at 2.2 + 0.6 = 2.8 seconds, just inside the 2.9 of the animation.
    addSparks(forge, 18, kBurst, 290);
}

const Recipe kRecipe{[](Plan& plan) {
    const std::string folder = "texture/animations/equip/";
    planFigure(plan, folder + "nian", lines);
    for (const Hue& hue : kHues)
        planFigure(plan, folder + hue.name, [color = hue.color](FigurePlan& figure) { aura(figure, color); });
    planFigure(plan, folder + "use", [](FigurePlan& figure) { flash(figure, kGoldLight, 0.8); });
    // With 2.6 seconds the glow begins to fade at 2.2, the same time as the burst in fire, so the
    // two match when they are started together.
    planFigure(plan, folder + "upgrate1", [](FigurePlan& figure) { flash(figure, kFire, 2.6); });
    planFigure(plan, folder + "upgrate2", fire);
}};

} // namespace
} // namespace content::things
