/*
 * Paints the logo on a ground 560 wide that is scaled to the area. Each layer goes over the ones
 * before: glow, sun with palms, sea, curling waves, the four characters, ribbon and sparkles.
 * `name` builds one character from a shadow, ever narrower strokes and a filling.
 */
#include "content/kit/Logo.h"

#include <array>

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
    // The path is moved by its measured ink, so that the visible character has its middle on `at`.
    path = path.moved({at.x - ink.x - ink.width / 2, at.y - ink.y - ink.height / 2});
    canvas.shadow(path, {.tone = {0x1A0C20, 0.8}, .blur = 7, .offset = {0, 7}});
    // Strokes are centred on the outline, so the widest has to come first. At size 100 the dark
    // rim reaches 8.5 out, the gold 5.5 and the red 1.75.
    canvas.stroke(path, 0x2E1418, size * 0.17);
    canvas.stroke(path, goldPaint(at.y - size / 2, at.y + size / 2), size * 0.11);
    canvas.stroke(path, 0x7A2416, size * 0.035);
    canvas.fill(path, Paint::down(at.y - size / 2, at.y + size / 2,
                                  {{0, 0xFFFFFF}, {0.45, 0xFFF0B8}, {0.52, 0xFFC24A}, {1, 0xF0702A}}));
}

} // namespace

void paintLogo(Canvas& canvas, Rectangle area) {
    // Only the width sets the scale: an area 1120 wide doubles everything, whatever its height.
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
        // It sinks into a calm sea, which breaks on both sides of the name.
        const auto water = [&](const Path& path, double top, double bottom) {
            canvas.stroke(path, kInk, 6);
            canvas.fill(path, Paint::down(top, bottom, {{0, kFoam}, {0.35, kShallows}, {1, kLagoon}}));
        };
        for (double y : {184.0, 204.0}) {
            Path sea;
            sea.move({136, 256}).line({136, y + 8});
            // Six bends of 48 lead from 136 to 424. The handles lie above the ends in the back row
            // (178 against 192) and below them in the front row (224 against 212).
            for (double x = 136; x < 424; x += 48)
                sea.bend({x + 24, y + (y < 200 ? -6 : 20)}, {x + 48, y + 8});
            water(sea.line({424, 256}).close(), y - 4, 250);
        }
        for (const auto& [x, y, size] : {std::array{120.0, 160.0, 96.0}, {74.0, 184.0, 74.0}}) {
            // 280 is the middle of the ground: mirrored there, what lies at 120 comes to 440.
            const Path curl = waveCurl({x, y}, size, true);
            for (const Path& side : {curl, curl.mirrored(280)})
                water(side, y, y + size);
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
