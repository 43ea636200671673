/*
 * Plans one atlas for the sweep's screen: its upper and lower frame, start and end buttons, a
 * switch in two positions, three gears and large digits. gear() and toggle() return painters that
 * keep their settings by value, so one function serves several pieces.
 */
#include "content/recipes/chart/Parts.h"

namespace content::chart {

namespace {

using namespace palette;

constexpr Size kButton{135, 60};

void upperFrame(Canvas& canvas) {
    panel(canvas, canvas.area());
    canvas.write("扫荡时间", {50, 22, 80, 24}, plainLetters(17, kGoldLight));
    const Rectangle window{48, 48, 319, 130};
    hollow(canvas, window, 14, {kNight, 0.95});
    // A band of light across the window, strongest halfway down at y = 113 and gone at both edges.
    // The gold line is drawn after it and covers the rim.
    canvas.fill(Path::box(window, 14),
                Paint::down(window.y, window.bottom(),
                            {{0, {kShallows, 0}}, {0.5, {kShallows, 0.22}}, {1, {kShallows, 0}}}));
    canvas.stroke(Path::box(window, 14), goldPaint(window.y, window.bottom()), 3);
}

Draw gear(int teeth) {
    return [=](Canvas& canvas) {
        const double radius = canvas.width() / 2 - 3;
        const Point middle{canvas.width() / 2, canvas.height() / 2};
        const double step = 1.0 / teeth;
        std::vector<Point> corners;
        // Each tooth gives four corners: foot, tip, tip, foot. Angles are parts of a full turn, so
        // with 12 teeth a tooth has 30 degrees: the tip runs from 4.5 to 13.5, the foot ends at
        // 18, and the rest is the gap before the next tooth.
        for (int tooth = 0; tooth < teeth; ++tooth) {
            for (const auto& [share, reach] : {std::pair{0.0, 0.78}, {0.15, 1.0}, {0.45, 1.0}, {0.6, 0.78}})
                corners.push_back(Path()
                                      .move(middle + Point{radius * reach, 0})
                                      .turned((tooth + share) * step, middle)
                                      .end());
        }
        golden(canvas, Path::polygon(corners), {.outline = 1.4, .shadow = 0});
        solid(canvas, Path::circle(middle, radius * 0.52), kGoldDeep, {.outline = 1, .shadow = 0});
        golden(canvas, Path::star(middle, radius * 0.5, 4, 0.4), {.outline = 0.8, .shadow = 0});
        solid(canvas, Path::circle(middle, radius * 0.16), kShallows, {.outline = 1, .shadow = 0});
    };
}

Draw toggle(Color ground, double knobX) {
    return [=](Canvas& canvas) {
        const Rectangle track{12, 4, 62, 24};
        hollow(canvas, track, 12, ground);
        canvas.stroke(Path::box(track, 12), Tone{kGold, 0.8}, 1.2);
        // The knob is as high as the track, whose middle is x = 43. The two positions in use, 25
        // and 61, lie 18 to either side of it.
        golden(canvas, Path::circle({knobX, 16}, 12), {.outline = 1.2});
    };
}

void draw(AtlasPlan& atlas) {
    atlas.add("frame", {412, 264}, upperFrame);
    // The panel starts 20 above the canvas, so its upper edge and corners are cut off and only the
    // sides and the bottom show.
    atlas.add("frame1", {412, 156}, [](Canvas& canvas) { panel(canvas, {22, -20, 368, 176}, 10); });
    atlas.add("btn_bg", kButton, button(ButtonStyle::Main));
    atlas.add("btn_dis", kButton, button(ButtonStyle::Off));
    atlas.add("start_btn", {112, 34}, caption("开始扫荡"));
    atlas.add("end_btn", {112, 34}, caption("立即结束"));
    atlas.add("close_btn", kKnob, knob(ButtonStyle::Main, Icon::Close));
    atlas.add("toggle_btn", {80, 31}, toggle(kNight, 25));
    atlas.add("toggle_btn1", {80, 31}, toggle(kLeaf, 61));
    atlas.add("gear0", {110, 110}, gear(12));
    atlas.add("gear1", {70, 70}, gear(9));
    atlas.add("gear2", {46, 46}, gear(7));
    atlas.add("arrow", {48, 48}, knob(ButtonStyle::Plain, Icon::Up));
    atlas.addGlyphs("font/", "0123456789", 96, numerals(76), 2);
    atlas.addGlyph("font/l", ":", 96, numerals(76), 4);
}

const Recipe kRecipe{[](Plan& plan) { plan.atlas("texture/world_map_wipe/world_map_wipe", draw); }};

} // namespace

} // namespace content::chart
