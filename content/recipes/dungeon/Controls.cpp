// The bars and buttons that lie over a board.

#include "content/bake/ScreenParts.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/kit/Lettering.h"
#include "content/kit/Palette.h"
#include "content/kit/Solid.h"
#include "content/recipes/dungeon/Parts.h"

namespace content::dungeon {
namespace {

using namespace palette;

void border(Canvas& c) {
    // The stops run from 0 to 8, the height that addControls gives this picture, so another height
    // there needs new numbers here. Ink at both ends gives the strip its dark outline without a
    // stroke.
    c.fill(Paint::down(0, 8, {{0, kInk}, {0.2, kGoldLight}, {0.5, kGold}, {0.75, kGoldDeep}, {1, kInk}}));
}

void roll(Canvas& c) {
    const Point middle{85, 85};
    golden(c, Path::star(middle, 80, 24, 0.93), {.outline = 2, .shadow = 0.6, .gloss = 0.6});
    // Stroked before the fill of the same circle, so that the coral ball covers the inner half of
    // the line and a thin ink ring is left between it and the gold.
    c.stroke(Path::circle(middle, 66), kInk, 3);
    c.fill(Path::circle(middle, 66),
           Paint::ball(middle, 70, {62, 54}, {{0, 0xFFB07A}, {0.55, kCoral}, {1, 0xA82A2A}}));
    icon(c, Icon::Dice, {41, 24, 88, 88});
    c.write("前进", {30, 108, 110, 42},
            {.size = 34,
             .paint = Paint::down(-16, 16, 0xFFFFFF, 0xFFE9A8),
             .outlineWidth = 3,
             .shadowAlpha = 0.6});
}

void rollGround(Canvas& c) {
    // The curve starts and ends at y = 140, below the 130 high picture, so the foot of the deck is
    // cut off by the edge. Its top is not at the control points' -36: halfway along, y is 2 *
    // 0.125 * 140 - 2 * 0.375 * 36 = 8.
    const Path deck = Path().move({2, 140}).curve({2, -36}, {208, -36}, {208, 140}).close();
    plank(c, deck);
    // Clipping to the deck hides the outer half of the stroke, so about 3.5 of its width of 7
    // shows and the trim never spills over the outline.
    c.inside(deck, [&] { c.stroke(deck, goldPaint(0, 130), 7); });
}

void toolBar(Canvas& c) {
    const Path beam = Path::box({8, 26, 422, 78}, 22);
    plank(c, beam);
    // The gold runs from 26 to 104, the top and bottom of the beam (26 + 78). Both must move
    // together.
    c.inside(beam, [&] { c.stroke(beam, goldPaint(26, 104), 5); });
}

void teamBar(Canvas& c) {
    // Set in by 1, so that a stroke 2 wide ends right at the picture's edge and is not cut.
    const Path ground = Path::box({1, 1, c.width() - 2, c.height() - 2}, 14);
    c.fill(ground, Paint::down(0, c.height(), {kDeep, 0.9}, {kNight, 0.9}));
    c.stroke(ground, Tone{kGold, 0.85}, 2);
}

// A knob with a thing on it, and its name across the lower edge.
Draw shortcut(Icon symbol, std::string name, ButtonStyle style = ButtonStyle::Plain) {
    // The painter is run after this function has returned, so it keeps copies of the symbol, the
    // name and the style.
    return [=](Canvas& c) {
        // The pictures are taller than wide, which makes this shift negative: at 72 by 80 the knob
        // moves up by 4 and leaves the lower edge to the name.
        c.placed({.at = {0, (c.width() - c.height()) / 2}}, [&] { knob(style, Icon::None)(c); });
        icon(c, symbol, {c.width() * 0.17, c.width() * 0.12, c.width() * 0.66, c.width() * 0.66});
        // At a height of 80 the name takes 55 to 79. The icon ends at about 56 when the width is
        // 72, so the two hardly touch; a flatter picture would push the name up into the icon.
        c.write(name, {0, c.height() - 25, c.width(), 24},
                {.size = 19,
                 .paint = Paint::down(-9, 9, 0xFFFFFF, 0xFFE9A8),
                 .outline = {0x2E160C, 1},
                 .outlineWidth = 2.4});
    };
}

void warnTip(Canvas& c) {
    // The pointer comes first and starts at y = 56, while the box reaches down to 66. The box thus
    // covers the pointer's upper edge and the two look like one piece.
    solid(c, Path::polygon({{70, 56}, {104, 56}, {84, 83}}), kParchment, {.outline = 2});
    solid(c, Path::box({4, 4, 232, 62}, 16), kParchment, {.outline = 2, .depth = 0.15});
    const Lettering words{.size = 20, .paint = kCrimson, .face = Lettering::Face::Sans};
    c.write("有伙伴快撑不住了", {10, 9, 220, 26}, words);
    c.write("快用药水治疗吧！", {10, 35, 220, 26}, words);
}

void notice(Canvas& c) {
    c.fill(Path::box({0, 2, c.width(), c.height() - 4}), Tone{kNight, 0.9});
    // Written as 1.0 because both entries of the list must have the same type, or the loop does
    // not compile.
    for (double y : {1.0, c.height() - 3})
        c.fill(Path::box({0, y, c.width(), 2}), kGold);
    // Must stay last, since it thins out what is already painted, the gold lines included. At a
    // width of 540 the strip is solid from about 76 to 464 and fades to nothing at both ends.
    c.fade(Paint::line({0, 0}, {c.width(), 0}, {{0, {0, 0}}, {0.14, {0, 1}}, {0.86, {0, 1}}, {1, {0, 0}}}));
}

void addDialog(AtlasPlan& atlas) {
    atlas.add("dialog", {70, 60}, speech); // It stretches between (20, 20) and (50, 40).
    atlas.add("name", {60, 37}, [](Canvas& c) {
        const Path plate = Path::polygon({{2, 18.5}, {14, 2}, {46, 2}, {58, 18.5}, {46, 35}, {14, 35}});
        c.fill(plate, Paint::down(2, 35, lit(kCrimson, 0.15), shaded(kCrimson, 0.3)));
        c.stroke(plate, kGold, 2);
    });
    atlas.add("btn", {34, 28}, [](Canvas& c) {
        golden(c, Path::polygon({{4, 4}, {30, 4}, {17, 23}}), {.outline = 1.5});
    });
    atlas.add("option", {240, 58}, button(ButtonStyle::Plain));
}

void addNumbers(AtlasPlan& atlas) {
    const Lettering small{.size = 16, .face = Lettering::Face::Sans, .outlineWidth = 1};
    atlas.addGlyphs("ui/font/", "0123456789", 20, small, 0);
    atlas.addGlyphs("ui/font1/", "0123456789", 17, numerals(15), 1);
    atlas.addGlyph("ui/font1/l", "Lv.", 17, numerals(15), 1.5);
    addNumerals(atlas, "font2/", 26);
    atlas.add("ui/circle", {28, 28}, [](Canvas& c) {
        solid(c, Path::circle({14, 14}, 12), kCrimson, {.outline = 1.5, .shadow = 0});
        c.stroke(Path::circle({14, 14}, 11.5), kGoldLight, 1.2);
    });
}

} // namespace

// These names share one atlas with the other parts of the screen: "frame" here and
// "pop_panel/frame" of the pop-ups are different pictures. Some painters, such as roll, toolBar
// and warnTip, hold coordinates made for the sizes given here, while teamBar, notice and shortcut
// measure the canvas. Changing a size of the first kind means changing its painter too.
void addControls(AtlasPlan& atlas) {
    atlas.add("border", {23, 8}, border);
    atlas.add("roll", {170, 170}, roll);
    atlas.add("roll_bg", {210, 130}, rollGround);
    atlas.add("frame", {540, 52}, notice);
    atlas.add("tip", {240, 88}, warnTip);

    atlas.add("ui/team_bar/bg", {145, 68}, teamBar);
    atlas.add("ui/team_bar/line", {2, 52}, [](Canvas& c) { c.fill(Tone{kGold, 0.45}); });
    atlas.add("ui/team_bar/btn", {14, 52}, [](Canvas& c) {
        golden(c, Path::polygon({{2, 16}, {12, 26}, {2, 36}}), {.outline = 0.8, .shadow = 0});
    });

    atlas.add("ui/tool_bar/bg", {440, 109}, toolBar);
    constexpr Size kTool{90, 100};
    atlas.add("ui/tool_bar/state", kTool, plate(Icon::Star, "状态"));
    atlas.add("ui/tool_bar/dice", kTool, plate(Icon::Dice, "骰子"));
    atlas.add("ui/tool_bar/medicine", kTool, plate(Icon::Potion, "药水"));
    atlas.add("ui/tool_bar/exit", kTool, plate(Icon::Door, "离开"));

    constexpr Size kShortcut{72, 80};
    atlas.add("ui/msg_bar/main_label_btn", {68, 74}, shortcut(Icon::Chat, "消息"));
    atlas.add("ui/msg_bar/label_btn1", kShortcut, shortcut(Icon::Gift, "礼包", ButtonStyle::Quiet));
    atlas.add("ui/msg_bar/label_btn6", kShortcut, shortcut(Icon::Task, "任务", ButtonStyle::Quiet));
    atlas.add("ui/msg_bar/label_btn2", kShortcut, shortcut(Icon::Mail, "邮件", ButtonStyle::Quiet));
    atlas.add("ui/msg_bar/label_btn3", kShortcut, shortcut(Icon::Arena, "竞技", ButtonStyle::Quiet));
    atlas.add("ui/msg_bar/label_btn4", kShortcut, shortcut(Icon::Map, "奇遇", ButtonStyle::Quiet));
    atlas.add("shine", {82, 78}, [](Canvas& c) {
        // Only the ring is blurred; the sparkle is painted outside the layer and stays sharp. The
        // ring reaches 31 + 3 from its middle, so its upper edge is at y = 2, with little room to
        // grow.
        c.layer({.blur = 3}, [&] { c.stroke(Path::circle({41, 36}, 31), Color{0xFFF6B0}, 6); });
        sparkle(c, {66, 14}, 13);
    });
    atlas.add("ui/self_motion_btn/self_motion", {68, 76}, shortcut(Icon::Boots, "自动"));
    atlas.add("ui/self_motion_btn/cancel_self_motion", {68, 76},
              shortcut(Icon::Boots, "停止", ButtonStyle::Main));
    atlas.add("ui/speed_up_btn/speed_up", {68, 76}, shortcut(Icon::Clock, "加速"));
    atlas.add("ui/close_btn", {56, 56}, knob(ButtonStyle::Main, Icon::Close));

    addDialog(atlas);
    addNumbers(atlas);
}

} // namespace content::dungeon
