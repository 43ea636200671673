/*
 * Plans one animated news banner for each row of a table. kRecipe holds the function that walks
 * the table; for each row, fill() first declares the pictures, then the bones that show them, then
 * the keys that move the bones. These stages are tied together by name strings, so a picture or
 * bone must be renamed wherever it is mentioned.
 */
#include "content/kit/Icons.h"
#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"

namespace content {
namespace {

using namespace palette;

// The band behind the news, and who brings them at its left end.
struct Banner {
    const char* folder;
    Rectangle band;
    Color cloth;
    Icon herald;
};
constexpr Banner kBanners[] = {
    {"texture/animations/laba", {-262, -36, 516, 56}, kDeep, Icon::Beetle},
    {"texture/animations/trade_laba", {-246, -30, 432, 60}, 0x6E1F2A, Icon::Guild},
    {"texture/animations/gm_laba", {-300, -30, 556, 60}, 0x3E2470, Icon::Crown},
};
// The spark's last key follows this length, but the other keys have fixed times up to 0.9. A
// shorter animation needs new times for them.
constexpr double kSeconds = 1.2;

Draw band(Color cloth) {
    // Captures the colour by value, because the drawing may run after band() has returned. The box
    // keeps 4 units free at the sides, 3 above and 6 below, so 516 by 56 gives a box of 508 by 47.
    return [=](Canvas& canvas) {
        const Path edge = Path::box({4, 3, canvas.width() - 8, canvas.height() - 9}, 22);
        solid(canvas, edge, cloth, {.outline = 2.5, .shadow = 0.6, .gloss = 0.15});
        canvas.stroke(edge, goldPaint(0, canvas.height()), 2.5);
    };
}

void fill(FigurePlan& figure, const Banner& look) {
    const Rectangle& area = look.band;
    // Puts the herald 24 units in from the left end, at mid height: (-238, -8) for the first band.
    const Point heraldAt{area.x + 24, area.y + area.height / 2};
    figure.picture("band", {area.width, area.height}, band(look.cloth));
    figure.picture("herald", {60, 60}, picture(look.herald));
    figure.picture("glow", {96, 96}, glow(kGold));
    figure.picture("ring", {84, 84}, ripple(kGoldLight, 0.06));
    figure.picture("spark", {30, 30}, spark(kGoldLight));

    ArmaturePlan& banner = figure.armature("banner");
    banner.bone({.name = "band", .picture = "band", .at = {area.x + area.width / 2, heraldAt.y}});
    // The three share one centre, so glow and ring stay round the herald while it moves.
    for (const char* part : {"glow", "ring", "herald"})
        banner.bone({.name = part, .picture = part, .at = heraldAt});
    banner.bone({.name = "spark", .picture = "spark", .at = {area.x + area.width - 14, area.y + 12}});
    banner.animation("call", kSeconds, 0);
    // The herald swells and tilts within 0.2 seconds, is back at rest by 0.6 and stays still for
    // the remainder.
    banner.keys("herald", {{.at = 0, .turn = 0, .scale = 1, .ease = "easeOut"},
                           {.at = 0.2, .turn = -8, .scale = 1.12, .ease = "easeOutBack"},
                           {.at = 0.6, .turn = 0, .scale = 1}});
    banner.keys("ring", {{.at = 0, .scale = 0.5, .alpha = 1, .ease = "easeOut"},
                         {.at = 0.9, .scale = 1.1, .alpha = 0}});
    // The spark ends at the scale it started with, so its size does not jump if the animation is
    // repeated.
    banner.keys("spark", {{.at = 0, .turn = 0, .scale = 0.3},
                          {.at = 0.6, .scale = 1},
                          {.at = kSeconds, .turn = 90, .scale = 0.3}});
}

const Recipe kRecipe{[](Plan& plan) {
    // Capturing look by reference is sound because the table has static storage and outlives the
    // plan.
    for (const Banner& look : kBanners)
        planFigure(plan, look.folder, [&look](FigurePlan& figure) { fill(figure, look); });
}};

} // namespace
} // namespace content
