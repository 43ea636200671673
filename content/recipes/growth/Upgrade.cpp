/*
 * Draws the buttons, labels, arrows, bars and glyphs of one atlas, and a separate background
 * picture. Small factories such as tag, arrow and named take a text or a colour and give back a
 * closure that paints; the add functions hand such closures to the atlas with a name and a size.
 * draw passes the atlas through the add functions in turn, and the recipe at the end hands draw
 * and drawGround to the plan.
 */
#include "content/bake/ScreenParts.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/kit/Solid.h"
#include "content/recipes/growth/Parts.h"

namespace content::growth {
namespace {

using namespace palette;

constexpr double kGlyphHeight = 30;
constexpr Color kGain = 0x8FE653;
constexpr Color kLoss = 0xFF6A55;

// A plate inset by 1, whose radius is half its own height: a canvas 26 high gives a box of 24 and
// a radius of 12, so the ends are half circles. The closure outlives this call, so it captures the
// text and the colours by value.
Draw tag(std::string text, Color ink, Color ground) {
    return [=](Canvas& canvas) {
        const Path plate =
            Path::box({1, 1, canvas.width() - 2, canvas.height() - 2}, canvas.height() / 2 - 1);
        canvas.fill(plate, Tone{ground, 0.92});
        canvas.stroke(plate, Tone{kGold, 0.7}, 1.5);
        if (!text.empty())
            canvas.write(text, canvas.area(), words(canvas.height() * 0.68, ink));
    };
}

Draw arrow(Color color, double turns) {
    return [=](Canvas& canvas) {
        // Points up when turns is 0. The farthest corner lies 12 from (15, 15), the middle of the
        // 30 by 30 pictures that use it, so the arrow stays inside at any angle.
        const Path up = Path::polygon({{15, 3}, {26, 16}, {19, 16}, {19, 26}, {11, 26}, {11, 16}, {4, 16}});
        solid(canvas, up.turned(turns, {15, 15}), color, {.outline = 1.5, .shadow = 0});
    };
}

Draw named(Icon symbol, std::string name) {
    return [=](Canvas& canvas) {
        icon(canvas, symbol, {0, 0, 34, 34});
        canvas.write(name, {36, 0, 56, 34}, words(23));
    };
}

void addFonts(AtlasPlan& atlas) {
    addNumerals(atlas, "font/", 26);
    atlas.addGlyph("font/Lv", "Lv.", kGlyphHeight, numerals(24, kShallows), 3);
    addNumerals(atlas, "font1/", 26);
    atlas.addGlyphs("font3/", "+0123456789", 38, numerals(32), 3);
    const Lettering gain = words(24, kGain);
    atlas.addGlyphs("font4/", "0123456789()+-", kGlyphHeight, gain, 2);
    // The first entry alone spells out std::pair; the list takes its element type from it, and the
    // other braces convert to that. The left half names the glyph, so "%" is stored as font4/a.
    for (const auto& [name, text] : {std::pair{"a", "%"},
                                     {"m", "已满"},
                                     {"str_add", "攻击+"},
                                     {"int_add", "法术+"},
                                     {"com_add", "生命+"}})
        atlas.addGlyph(std::string("font4/") + name, text, kGlyphHeight, gain, 3);
    atlas.add("font4/^", {30, 30}, arrow(kGain, 0));
    atlas.addGlyphs("font5/", "0123456789()-", kGlyphHeight, words(24, kLoss), 2);
    atlas.add("font5/^", {30, 30}, arrow(kLoss, 0.5));
}

void addSlots(AtlasPlan& atlas) {
    addSelectButton(atlas);
    atlas.add("frame", kFrame, slotFrame);
    atlas.add("select_btn", {60, 60}, knob(ButtonStyle::Accept, Icon::Plus));
    atlas.add("label_suit", {108, 26}, tag("升星材料", kSteel, kNight));
    atlas.add("starNameBg", {108, 26}, tag("", kSteel, kNight));
    atlas.add("label", {70, 28}, tag("不足", 0xFFFFFF, kCrimson));
    atlas.add("label1", {92, 28}, tag("无需材料", 0xFFFFFF, kLeafDark));
    atlas.add("soullabel", {80, 40},
              [](Canvas& canvas) { canvas.write("魂魄", canvas.area(), words(26, kSteel)); });
    atlas.add("soulicon", {36, 36}, picture(Icon::Soul));
    atlas.add("tipsbg", {195, 145}, [](Canvas& canvas) {
        panel(canvas, {3, 18, 189, 124}, 6);
        solid(canvas, Path::circle({22, 20}, 16), kLagoon, {.outline = 2});
        icon(canvas, Icon::Question, {10, 8, 24, 24});
    });
}

void addLevelup(AtlasPlan& atlas) {
    atlas.add("auto_btn", {143, 56}, button(ButtonStyle::Plain, "自动放入"));
    atlas.add("levelup_start", {143, 56}, button(ButtonStyle::Main, "升级"));
    atlas.add("grow_arrow", {30, 30}, arrow(kGain, 0.25));
    atlas.add("progress_bar_bg", {193, 24}, [](Canvas& canvas) {
        hollow(canvas, {1, 1, 191, 22}, 11, {kNight, 1});
        canvas.stroke(Path::box({1, 1, 191, 22}, 11), Tone{kGold, 0.8}, 1.5);
    });
    // 9 narrower and 8 lower than progress_bar_bg, so a centred bar leaves about 4 of the trough
    // free on every side.
    atlas.add("progress_bar", {184, 16}, [](Canvas& canvas) {
        canvas.fill(Path::box(canvas.area(), 8),
                    Paint::down(0, 16, {{0, lit(kLeaf, 0.7)}, {0.45, kLeaf}, {1, kLeafDark}}));
    });
}

void addBreak(AtlasPlan& atlas) {
    atlas.add("undo_btn", {139, 58}, button(ButtonStyle::Plain, "撤销突破"));
    atlas.add("break_points/0", {88, 88}, [](Canvas& canvas) {
        golden(canvas, Path::circle({44, 44}, 38), {.outline = 2});
        // Radius 31 inside the gold disc of 38 leaves a rim 7 wide.
        canvas.fill(Path::circle({44, 44}, 31),
                    Paint::ball({44, 44}, 31, {34, 32}, {{0, 0x4F7890}, {1, kNight}}));
        canvas.fill(Path::star({44, 44}, 19, 4, 0.36), Tone{kSteel, 0.55});
    });
    atlas.add("break_points/light", {104, 104}, [](Canvas& canvas) {
        // The picture is 16 larger than break_points/0, so with both centred this ring of 39 runs
        // along the edge of the disc of 38. The blurred stroke reaches 45 of the 52 available,
        // which leaves 7 for the blur.
        const Path ring = Path::circle({52, 52}, 39);
        canvas.layer({.blur = 5}, [&] { canvas.stroke(ring, kGold, 12); });
        canvas.stroke(ring, kGoldLight, 5);
    });
}

void addTraining(AtlasPlan& atlas) {
    atlas.add("train_start", {138, 54}, button(ButtonStyle::Main, "训练"));
    atlas.add("toggle_btn_bg", {52, 52}, [](Canvas& canvas) {
        golden(canvas, Path::circle({26, 26}, 22), {.outline = 2});
        hollow(canvas, {9, 9, 34, 34}, 17, {kNight, 1});
    });
    atlas.add("toggle_btn", {44, 44}, knob(ButtonStyle::Accept, Icon::Check));
    // The place in the list gives the picture its number, 0 to 2, so reordering the captions
    // renumbers the pictures. name points at a literal, which lives as long as the program, so the
    // closure may keep the bare pointer.
    for (int mode = 0; const char* name : {"普通训练", "强化训练", "极限训练"}) {
        atlas.add("train_types/" + std::to_string(mode++), {116, 52}, [name](Canvas& canvas) {
            // Starts 10 left of the picture, which cuts off most of the rounded end there; the
            // right end, at 114, stays round.
            hollow(canvas, {-10, 7, 124, 38}, 14, {kNight, 0.9});
            canvas.write(name, {14, 7, 94, 38}, words(22));
        });
    }
    atlas.add("item_bg", {350, 42}, [](Canvas& canvas) {
        hollow(canvas, {1, 1, 348, 40}, 12, {kNight, 0.85});
    });
    atlas.add("com", {96, 34}, named(Icon::Heart, "生命"));
    atlas.add("str", {96, 34}, named(Icon::Sword, "攻击"));
    atlas.add("int", {96, 34}, named(Icon::Staff, "法术"));
}

void draw(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("伙伴强化"));
    atlas.add("starup_start", {138, 54}, button(ButtonStyle::Main, "升星"));
    addFonts(atlas);
    addSlots(atlas);
    addLevelup(atlas);
    addBreak(atlas);
    addTraining(atlas);
}

// The ring runs under the slots of all four tabs.
void drawGround(Canvas& canvas) {
    dimmedPlace(canvas, Place::Temple, Hour::Dusk);
    sigil(canvas, {320, 490}, 255, kShallows);
}

// Workshops.cpp defines a kRecipe in the same outer namespace; the unnamed namespace keeps the two
// apart.
const Recipe kRecipe{[](Plan& plan) {
    plan.atlas("texture/upgrade/upgrade", draw);
    plan.picture("texture/upgrade/bg.png", kScreen, drawGround);
}};

} // namespace
} // namespace content::growth
