#include "content/kit/Logo.h"

#include "content/kit/Frames.h"
#include "content/kit/Lettering.h"
#include "content/kit/Scenery.h"

namespace content {
namespace {

using namespace palette;

constexpr Size kGround{560, 300};

void name(Canvas& canvas, const char* letter, Point at, double size) {
    const Lettering style{.size = size};
    Path path = letters(letter, style);
    const Rectangle ink = path.bounds();
    path = path.moved({at.x - ink.x - ink.width / 2, at.y - ink.y - ink.height / 2});
    canvas.shadow(path, {.tone = {0x1A0C20, 0.8}, .blur = 7, .offset = {0, 7}});
    canvas.stroke(path, 0x2E1418, size * 0.17);
    canvas.stroke(path, goldPaint(at.y - size / 2, at.y + size / 2), size * 0.11);
    canvas.stroke(path, 0x7A2416, size * 0.035);
    canvas.fill(path, Paint::down(at.y - size / 2, at.y + size / 2,
                                  {{0, 0xFFFFFF}, {0.45, 0xFFF0B8}, {0.52, 0xFFC24A}, {1, 0xF0702A}}));
}

} // namespace

void paintLogo(Canvas& canvas, Rectangle area) {
    canvas.placed({.at = {area.x, area.y}, .scale = area.width / kGround.width}, [&] {
        // The sun behind the island, half sunk into the waves.
        canvas.fill(Path::circle({280, 138}, 150),
                    Paint::round({280, 138}, 150,
                                 {{0, {0xFFE9A8, 0.9}}, {0.72, {0xFFB35A, 0.35}}, {1, {0xFFB35A, 0}}}));
        const Path sun = Path::circle({280, 128}, 104);
        canvas.stroke(sun, Tone{kInk, 0.7}, 10);
        canvas.stroke(sun, goldPaint(20, 236), 6);
        canvas.fill(sun, Paint::down(24, 232, {{0, 0xFFE9A0}, {0.5, 0xFF9A5A}, {1, 0xD0486A}}));
        canvas.inside(sun, [&] {
            paintPalm(canvas, {214, 212}, 132, 0.14, 0x5A2E30, 0x35524A);
            paintPalm(canvas, {350, 214}, 112, -0.16, 0x5A2E30, 0x35524A);
        });
        for (int row = 0; row < 2; ++row) {
            for (int i = 0; i < 8; ++i) {
                const bool isMirrored = i >= 4;
                const Point at{104.0 + i * 46 + row * 8 - (isMirrored ? 12 : 0), 172.0 + row * 22};
                const Path curl = waveCurl(at, 62, isMirrored);
                canvas.stroke(curl, Tone{kInk, 0.8}, 3);
                canvas.fill(curl, Paint::down(at.y, at.y + 60, mix(kFoam, kShallows, row * 0.4),
                                              row ? kDeep : kLagoon));
            }
        }
        name(canvas, "奇", {96, 132}, 122);
        name(canvas, "尔", {216, 146}, 116);
        name(canvas, "群", {342, 146}, 116);
        name(canvas, "岛", {464, 132}, 122);
        ribbon(canvas, {132, 222, 296, 58}, kCrimson);
        canvas.write("海岛冒险物语", {176, 222, 208, 49},
                     {.size = 29, .outline = {0x4A1010, 0.9}, .outlineWidth = 1.6, .spacing = 4});
        sparkle(canvas, {58, 74}, 22);
        sparkle(canvas, {500, 86}, 26);
        sparkle(canvas, {386, 98}, 14);
    });
}

} // namespace content
