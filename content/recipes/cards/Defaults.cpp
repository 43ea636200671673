/*
 * Draws one card back at two sizes, as the default card and the default head. Nearly all measures
 * are shares of the width or height, which lets the same function serve 320 by 420 and 104 by 104.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Frames.h"
#include "content/kit/Icons.h"

namespace content {
namespace {

using namespace palette;

// A card's back: what stands in until its picture has come.
void back(Canvas& canvas) {
    const Rectangle area = canvas.area();
    const double rim = area.width * 0.035;
    const Path ground =
        Path::box({rim, rim, area.width - 2 * rim, area.height - 2 * rim}, area.width * 0.04 + 5);
    canvas.fill(ground,
                Paint::round({area.width * 0.4, area.height * 0.35}, area.height * 0.7, 0x2A7088, 0x0D2034));
    canvas.inside(ground, [&] {
        const double size = area.width * 0.19;
        // Starts one row above the top so that the pattern has no bare edge. Row -1 counts as odd
        // too, since -1 % 2 is -1 and not zero, and is shifted by half a wave.
        for (int row = -1; row * size * 0.62 < area.height + size; ++row) {
            for (double x = row % 2 ? -size * 0.5 : 0; x < area.width; x += size)
                canvas.fill(waveCurl({x, row * size * 0.62}, size * 0.92), Tone{kShallows, 0.13});
        }
    });
    // The ink is 3 wider than the gold laid over it, which leaves a dark line of 1.5 on either
    // side.
    canvas.stroke(ground, kInk, rim + 3);
    canvas.stroke(ground, goldPaint(0, area.height), rim);
    const double side = area.width * 0.52;
    const Rectangle middle{(area.width - side) / 2, (area.height - side) / 2, side, side};
    canvas.fill(Path::circle({area.width / 2, area.height / 2}, side * 0.8),
                Paint::round({area.width / 2, area.height / 2}, side * 0.8, {0xFFF0B4, 0.4}, {0xFFF0B4, 0}));
    icon(canvas, Icon::Compass, middle);
}

const Recipe kRecipe{[](Plan& plan) {
    plan.picture("texture/cards/default.png", {320, 420}, back);
    plan.picture("texture/cards/default_head.png", {104, 104}, back);
}};

} // namespace
} // namespace content
