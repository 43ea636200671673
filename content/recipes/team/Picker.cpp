/*
 * Draws the atlas of the screen for choosing a card: the rows of the list, the sorting menu and
 * the general parts. draw adds the general parts, then lets addRow and addMenu put theirs into the
 * same atlas. Equipment grounds and symbols share kSlot, toggles and lock share kToggle, so they
 * can be laid on one another or swapped without moving.
 */
#include "content/recipes/team/Parts.h"

namespace content::team {
namespace {

using namespace palette;

constexpr Size kSlot{42, 42};
constexpr Size kToggle{48, 48};
// The order sets the names equip/type_1 to equip/type_6, so a new icon belongs at the end.
constexpr Icon kSlotIcons[] = {Icon::Sword, Icon::Helmet, Icon::Armour,
                               Icon::Boots, Icon::Ring,   Icon::Necklace};

Draw equipmentGround(Color color) {
    return [=](Canvas& canvas) {
        const Path edge = Path::box({2, 2, canvas.width() - 4, canvas.height() - 4}, 7);
        canvas.fill(edge, mix(color, kNight, 0.72));
        canvas.stroke(edge, color, 2);
    };
}

Draw inSlot(Icon symbol, Color tint = 0) {
    return [=](Canvas& canvas) {
        icon(canvas, symbol, {5, 5, canvas.width() - 10, canvas.height() - 10});
        // 0 stands for no tint, so plain black cannot be asked for. The tint comes after the icon
        // because it colours what is already drawn.
        if (tint != 0)
            canvas.tint(tint, 0.9);
    };
}

Draw words(std::string text) {
    return [=](Canvas& canvas) { canvas.write(text, canvas.area(), smallWords(22)); };
}

void menuGround(Canvas& canvas) {
    panel(canvas, {34, 12, canvas.width() - 68, canvas.height() - 24}, 8);
}

void addRow(AtlasPlan& atlas) {
    atlas.add("item_bg", {600, 108}, rowPlate);
    atlas.add("frame3", {100, 100}, [](Canvas& canvas) { hollow(canvas, {2, 3, 96, 94}, 12); });
    // The socket's area is 44 wide here, so a corner of 22 makes it a circle.
    atlas.add("toggle_btn", kToggle, socket(22));
    atlas.add("toggle_btn1", kToggle, knob(ButtonStyle::Accept, Icon::Check));
    atlas.add("lock_icon", kToggle, inSlot(Icon::Lock));
    atlas.add("selected_sign", {84, 34}, button(ButtonStyle::Gold, "已选择"));
    atlas.add("new_icon", {28, 28}, knob(ButtonStyle::Main, Icon::Plus));
    atlas.add("add", kSlot, inSlot(Icon::Plus, kLeaf));
    // Grades count from 0 in the order of kQuality, the slots below from 1.
    for (int grade = 0; Color color : kQuality)
        atlas.add("equip/color_" + std::to_string(grade++), kSlot, equipmentGround(color));
    for (int slot = 1; Icon symbol : kSlotIcons)
        atlas.add("equip/type_" + std::to_string(slot++), kSlot, inSlot(symbol));
    atlas.addGlyphs("font/", "0123456789", 28, numerals(24), 2);
    atlas.addGlyph("font/l", "Lv.", 28, numerals(22), 4);
    // The same star under two names, the second beside the glyphs of font/.
    for (const char* name : {"star", "font/star"})
        atlas.add(name, {26, 26}, picture(Icon::Star));
    addNumerals(atlas, "font1/", 24);
    // The sign for ten thousand, filed under one letter as "Lv." is above.
    atlas.addGlyph("font1/w", "万", 28, numerals(22), 4);
    atlas.add("font1/k", {82, 30}, named(Icon::Flag, "统御"));
    atlas.add("font1/j", {82, 30}, named(Icon::Experience, "经验"));
}

void addMenu(AtlasPlan& atlas) {
    atlas.add("search_btn", {82, 48}, button(ButtonStyle::Plain, "排序"));
    atlas.add("search_panel/search_frame", {262, 328}, menuGround);
    // The first entry spells out std::pair to give the list its type; the bare braces after it
    // follow.
    for (const auto& [key, name] : {std::pair{"level", "等级"}, {"quality", "品质"}, {"star", "星级"}}) {
        const std::string entry = std::string("search_panel/search_") + key;
        // _down is the descending order, _up the ascending one. name is a plain character pointer,
        // so the other side must be a std::string for + to join them.
        atlas.add(entry + "_down", {150, 43},
                  button(ButtonStyle::Plain, name + std::string("降序"), Icon::Down));
        atlas.add(entry + "_up", {150, 43}, button(ButtonStyle::Quiet, name + std::string("升序"), Icon::Up));
    }
}

void draw(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("选择伙伴"));
    atlas.add("close_btn", {58, 58}, knob(ButtonStyle::Main, Icon::Close));
    atlas.add("btn", {128, 52}, button(ButtonStyle::Accept));
    atlas.add("confirm_btn", {80, 32}, caption("确定"));
    atlas.add("frame2", {58, 52}, socket());
    atlas.add("label_bg", {150, 52}, socket());
    atlas.add("count_label", {60, 30}, words("已选"));
    atlas.add("font3/k", {88, 32}, named(Icon::Flag, "统御"));
    atlas.add("font3/j", {88, 32}, named(Icon::Experience, "经验"));
    addRow(atlas);
    addMenu(atlas);
}

const Recipe kRecipe{[](Plan& plan) { plan.atlas("texture/select_card_panel/select_card_panel", draw); }};

} // namespace
} // namespace content::team
