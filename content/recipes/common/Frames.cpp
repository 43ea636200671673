/*
 * Paints the frames of the common atlas: dialog grounds and their wave patterns, beams for the
 * screen's top and bottom, a pane, tick boxes, a dividing line and labelled buttons. addFrames()
 * names each piece and sets its canvas size. Some painters follow that size, while titleBar() and
 * letterBox() count on a width of 640, so a new size there needs new coordinates as well.
 */
#include "content/kit/Frames.h"

#include "content/kit/Buttons.h"
#include "content/kit/Scenery.h"
#include "content/recipes/common/Parts.h"

namespace content::common {
namespace {

using namespace palette;

// Lies over a dialog's ground, from its upper left corner: waves, barely there.
void decoration(Canvas& canvas) {
    constexpr double kWave = 58;
    // Starts one row above the canvas and goes on while a row's y lies inside it: at a height of
    // 250, with rows 35.96 apart, from -1 to 6. Odd rows, -1 among them, begin half a wave further
    // left, so the waves interlock.
    for (int row = -1; row * kWave * 0.62 < canvas.height(); ++row) {
        for (double x = row % 2 ? -kWave * 0.5 : 0; x < canvas.width(); x += kWave)
            canvas.fill(waveCurl({x, row * kWave * 0.62}, kWave * 0.92), Tone{kShallows, 0.14});
    }
    // No edge may show on the dialog's ground.
    canvas.fade(Paint::round({0, 0}, canvas.height(), {{0, {0, 1}}, {0.4, {0, 0.8}}, {1, {0, 0}}}));
}

// Painted softly and faded out below, since it is shown up to three times as large.
void curls(Canvas& canvas) {
    // The rectangles only carry x, y and width; their height is not used.
    for (Rectangle wave : {Rectangle{2, 8, 50, 0}, {40, 26, 46, 0}, {14, 42, 42, 0}})
        canvas.fill(waveCurl({wave.x, wave.y}, wave.width), Tone{kShallows, 0.13});
    canvas.fade(Paint::down(0, canvas.height(), {{0, {0, 1}}, {0.45, {0, 0.9}}, {0.95, {0, 0}}}));
}

// A beam across the screen's top or bottom: wood, gold edge, lanterns' light on it.
void beam(Canvas& canvas, double height, bool isTop) {
    const double width = canvas.width();
    const double top = isTop ? 0 : canvas.height() - height;
    // The body reaches 8 beyond the canvas at both sides and at the screen's edge, so the outline
    // of the wood shows only on the side towards the middle.
    const Rectangle body{-8, isTop ? -8 : top, width + 16, height + 8};
    plank(canvas, Path::box(body), 0x7E4A2D);
    // The gold strip lies on the side towards the screen's middle: from 55 to 62 in the title bar,
    // from 5 to 12 in the bottom one, whose canvas keeps 5 free above it for the shadow.
    const double edge = isTop ? height - 7 : top;
    canvas.shadow(Path::box({0, edge, width, 7}), {.blur = 5, .offset = {0, isTop ? 4.0 : -2.0}});
    canvas.fill(Path::box({0, edge, width, 7}), goldPaint(edge, edge + 7));
    for (double y : {edge, edge + 7})
        canvas.stroke(Path::lines({{0, y}, {width, y}}), Tone{kInk, 0.8}, 1.2);
    canvas.fill(
        Path::box({0, top, width, height}),
        Paint::line({0, 0}, {width, 0}, {{0, {kNight, 0.5}}, {0.5, {0xFFD890, 0.12}}, {1, {kNight, 0.5}}}));
    // Studs 64 apart, beginning at half that distance: a width of 640 has ten, from 32 to 608,
    // with equal space at both ends.
    for (double x = 32; x < width; x += 64)
        canvas.fill(
            Path::circle({x, edge + 3.5}, 2.2),
            Paint::ball({x, edge + 3.5}, 2.4, {x - 0.8, edge + 2.6}, {{0, 0xFFFFFF}, {1, kGoldDeep}}));
}

// Where a screen's name stands.
void titleBar(Canvas& canvas) {
    beam(canvas, 62, true);
    const Path plate = Path()
                           .move({176, 6})
                           .line({464, 6})
                           .curve({486, 30}, {486, 60}, {452, 84})
                           .curve({420, 102}, {380, 92}, {320, 104})
                           .curve({260, 92}, {220, 102}, {188, 84})
                           .curve({154, 60}, {154, 30}, {176, 6})
                           .close();
    golden(canvas, plate, {.outline = 1.5, .shadow = 0.7});
    // The plate is much wider than high, so each direction has its own factor to keep the gold rim
    // nearly even: 144 * 0.045 = 6.5 at the side of an upper corner, 44 * 0.13 = 5.7 at the top.
    const Path inner = plate.scaled(0.955, 0.87, {320, 50});
    solid(canvas, inner, 0x18506A, {.outline = 1.5, .shadow = 0, .gloss = 0.25, .depth = 0.6});
    canvas.inside(inner, [&] {
        // The curls span 180 to 240 and 400 to 460, mirrored about the middle at 320.
        for (bool isMirrored : {false, true})
            canvas.fill(waveCurl({isMirrored ? 400.0 : 180.0, 34}, 60, isMirrored), Tone{kShallows, 0.16});
    });
    for (double x : {112.0, 528.0})
        paintLantern(canvas, {x, 82}, 13, kCoral, 2);
}

void letterBox(Canvas& canvas) {
    canvas.fill(Paint::down(0, 88, 0x17344C, 0x0D2034));
    for (int row = 0; row < 3; ++row) {
        for (double x = -30.0 + row * 24; x < 660; x += 46)
            canvas.fill(waveCurl({x, row * 25.0 - 4}, 44), Tone{kShallows, 0.1});
    }
    canvas.fill(Path::box({0, 76, 640, 12}), goldPaint(76, 88));
    // Drawn after the gold and 1 over its upper edge, so no gap shows between them.
    plank(canvas, Path::box({-6, 64, 652, 13}));
}

// Stretches in the middle: a lighter pane than the dialog's, for whole pages.
void pane(Canvas& canvas) {
    const Rectangle outer{3, 3, canvas.width() - 6, canvas.height() - 6};
    const Path edge = Path::box(outer, 12);
    canvas.shadow(edge, {.tone = {0x040A14, 0.55}, .blur = 3, .offset = {0, 1}});
    canvas.fill(edge, Tone{0x10304A, 0.88});
    canvas.innerShadow(edge, {.tone = {0x020812, 0.6}, .blur = 9, .offset = {0, 3}});
    // Ink 4 wide under gold 2 wide on the same path leaves a dark line of 1 on either side. The
    // outer inset of 3 keeps both strokes on the canvas.
    canvas.stroke(edge, Tone{kInk, 0.9}, 4);
    canvas.stroke(edge, goldPaint(0, canvas.height()), 2);
    canvas.stroke(Path::box({8, 8, canvas.width() - 16, canvas.height() - 16}, 8), Tone{kShallows, 0.3}, 1);
}

// The client shows the empty box 4 lower than the ticked one, whose tick stands out above it.
void checkBox(Canvas& canvas, bool isTicked) {
    solid(canvas, Path::box({3, isTicked ? 5.0 : 1.0, 17, 17}, 4), kParchment,
          {.outline = 1.5, .shadow = 0.4});
    if (isTicked) {
        // The tick gets a layer of its own, so the green tint colours it alone and leaves the
        // parchment box as it is.
        canvas.layer({}, [&] {
            icon(canvas, Icon::Check, {1, -1, 25, 25});
            canvas.tint(kLeaf, 0.85);
        });
    }
}

void rule(Canvas& canvas) {
    const double y = canvas.height() / 2;
    // The dark blade is thicker and reaches 10 further at each end, so the gold one drawn over it
    // keeps a dark rim.
    canvas.fill(Path::blade({0, y}, {320, y}, {canvas.width(), y}, 5, 0.5), Tone{kInk, 0.7});
    canvas.fill(Path::blade({10, y}, {320, y}, {canvas.width() - 10, y}, 3, 0.5), kGold);
    golden(canvas,
           Path::polygon({{canvas.width() / 2 - 8, y},
                          {canvas.width() / 2, y - 5},
                          {canvas.width() / 2 + 8, y},
                          {canvas.width() / 2, y + 5}}),
           {.outline = 1});
}

} // namespace

void addFrames(AtlasPlan& atlas) {
    atlas.add("boxbg", {485, 350}, [](Canvas& canvas) { panel(canvas, canvas.area()); });
    atlas.add("boxbg_dec", {380, 250}, decoration);
    atlas.add("boxbg_dec1", {90, 88}, curls);
    atlas.add("boxbg_chart", {400, 300}, seaChart);
    atlas.add("topbg", {640, 110}, titleBar);
    atlas.add("top", {640, 88}, letterBox);
    atlas.add("bottombg", {640, 63}, [](Canvas& canvas) { beam(canvas, 58, false); });
    atlas.add("bg2", {207, 108}, pane);
    atlas.add("line", {620, 12}, rule);
    atlas.add("close", {50, 50}, knob(ButtonStyle::Main, Icon::Close));
    atlas.add("skip", {90, 44}, button(ButtonStyle::Quiet, "跳过"));
    atlas.add("speed1", {90, 44}, button(ButtonStyle::Plain, "1倍速"));
    atlas.add("speed2", {90, 44}, button(ButtonStyle::Gold, "2倍速"));
    atlas.add("bagType_up", {114, 44}, button(ButtonStyle::Accept));
    atlas.add("bagType_back", {114, 44}, button(ButtonStyle::Quiet));
    // Both states need the same canvas size, because the shift of 4 between their boxes is counted
    // from its upper edge.
    atlas.add("checkBox_default_up", {27, 24}, [](Canvas& canvas) { checkBox(canvas, false); });
    atlas.add("checkBox_select_up", {27, 24}, [](Canvas& canvas) { checkBox(canvas, true); });
    atlas.add("fightBtn", {100, 44}, button(ButtonStyle::Gold, "已上阵"));
    atlas.add("unfightBtn", {100, 44}, button(ButtonStyle::Plain, "上阵"));
    atlas.add("masterBtn", {100, 44}, button(ButtonStyle::Gold, "队长"));
    atlas.add("unmasterBtn", {100, 44}, button(ButtonStyle::Quiet, "当队长"));
}

} // namespace content::common
