/*
 * Draws the atlas of the card pop-up: its values, buttons, numerals and round badges. The two
 * tables of badges are turned into pictures by badge, and their order sets the numbers in the
 * names. Buttons have no words here; captions are pictures of their own, so one button can carry
 * different words.
 */
#include "content/recipes/team/Parts.h"

namespace content::team {
namespace {

using namespace palette;

struct Badge {
    Icon icon;
    Color color;
};
// What a card does in a fight, and where it comes from; both from 1.
constexpr Badge kRoles[] = {
    {Icon::Shield, kLagoon}, {Icon::Sword, kCrimson}, {Icon::Staff, kViolet}, {Icon::Potion, kLeafDark}};
// These four share one ground colour, so only the icon tells them apart.
constexpr Badge kSeries[] = {
    {Icon::Shell, kDeep}, {Icon::Wind, kDeep}, {Icon::Stone, kDeep}, {Icon::Starfish, kDeep}};

Draw badge(Badge look) {
    return [=](Canvas& canvas) {
        golden(canvas, Path::circle({25, 25}, 22), {.outline = 1.2});
        solid(canvas, Path::circle({25, 25}, 19), look.color, {.outline = 1, .shadow = 0});
        icon(canvas, look.icon, {9, 9, 32, 32});
    };
}

// A quarter of the light behind the card.
void halo(Canvas& canvas) {
    canvas.fill(Paint::round({0, 0}, canvas.width(), {kShallows, 0.7}, {kShallows, 0}));
    // The beams reach to 1.15 of the width, past the edge. The fade after them keeps full strength
    // up to 0.8, or 128 of 160, and ends at nothing at 160, so no hard edge is left.
    beams(canvas, {0, 0}, canvas.width() * 1.15, 24, {kGoldLight, 0.9});
    canvas.fade(Paint::round({0, 0}, canvas.width(), {{0, {0, 1}}, {0.8, {0, 1}}, {1, {0, 0}}}));
}

void sheet(Canvas& canvas) {
    socket(14)(canvas);
    // At 342 high the lines lie at 54, 124, 194 and 264; the bound leaves the last 40 pixels free.
    for (double y = 54; y < canvas.height() - 40; y += 70)
        canvas.fill(Path::box({14, y, canvas.width() - 28, 1}), Tone{kShallows, 0.25});
}

void draw(AtlasPlan& atlas) {
    atlas.add("role_bg", {160, 160}, halo);
    atlas.add("property_bar", {256, 52}, socket());
    atlas.add("frame", {577, 342}, sheet);
    atlas.add("com", {100, 34}, named(Icon::Heart, "生命"));
    atlas.add("str", {100, 34}, named(Icon::Sword, "攻击"));
    atlas.add("int", {100, 34}, named(Icon::Staff, "法术"));
    atlas.add("label", {100, 34}, named(Icon::Trophy, "战力"));
    // With the gap, and the blank after "d", their numbers stand in line with those of the other rows.
    atlas.add("font/Lv", {118, 34}, named(Icon::Experience, "等级"));
    // named places icon and words by the height alone, so extra width only adds blank on the
    // right.
    atlas.add("font/d", {108, 34}, named(Icon::Flag, "统御"));
    addNumerals(atlas, "font/", 29);
    addNumerals(atlas, "font1/", 29);
    atlas.add("close_btn1", {58, 58}, knob(ButtonStyle::Main, Icon::Close));
    atlas.add("btn", {141, 56}, button(ButtonStyle::Accept));
    atlas.add("btn_quiet", {141, 56}, button(ButtonStyle::Quiet));
    for (int face = 0; const char* text : {"购买", "使用", "关闭"})
        atlas.add("btns/" + std::to_string(face++), {90, 34}, caption(text));
    for (int role = 1; Badge look : kRoles)
        atlas.add("type" + std::to_string(role++), {50, 50}, badge(look));
    for (int series = 1; Badge look : kSeries)
        atlas.add("card_type/" + std::to_string(series++), {50, 50}, badge(look));
}

const Recipe kRecipe{[](Plan& plan) { plan.atlas("texture/card/card", draw); }};

} // namespace
} // namespace content::team
