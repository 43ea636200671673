/*
 * Plans the pictures and small animations of the boss fight. One atlas holds the labels, buttons,
 * ranking board and glyphs; three figures hold a passing light, a calling ring and a cheer. Each
 * figure function follows the same order: it adds pictures, opens an armature, hangs the pictures
 * on bones, names an animation and then sets keys for the bones. Bones and keys find each other by
 * name, so a renamed picture or bone must change in all these places.
 */
#include <string>
#include <utility>

#include "content/bake/Recipe.h"
#include "content/kit/Buttons.h"
#include "content/kit/Canvas.h"
#include "content/kit/Frames.h"
#include "content/kit/Icons.h"
#include "content/kit/Lettering.h"
#include "content/kit/Palette.h"
#include "content/kit/Solid.h"
#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"
#include "content/recipes/activities/Parts.h"

namespace content::activities {

namespace {

using namespace palette;

// Both states of the button come from this one drawing, so flag and text stand at the same spot
// whether it is gold or off.
Draw inspireButton(ButtonStyle style) {
    return [style](Canvas& canvas) {
        knob(style, Icon::None)(canvas);
        icon(canvas, Icon::Flag, {30, 14, 60, 60});
        canvas.write("鼓舞", {0, 70, 120, 32}, plain(25));
    };
}

// The sign takes the left 38 units and the text starts at 42, so every counter lines up alike.
Draw counterLabel(Icon sign, std::string text) {
    return [=](Canvas& canvas) {
        icon(canvas, sign, {0, 2, 38, 38});
        canvas.write(text, {42, 0, 104, 42}, plain(23));
    };
}

void rankingGround(Canvas& canvas) {
    hollow(canvas, canvas.area(), 14);
    // The three headings set the columns: rank from x 10, name from 70 and damage from 200.
    plank(canvas, Path::box({4, 4, 292, 40}, 10));
    canvas.write("名次", {10, 4, 56, 40}, plain(20));
    canvas.write("冒险者", {70, 4, 128, 40}, plain(20));
    canvas.write("伤害", {200, 4, 90, 40}, plain(20));
    // Rows are 37 high and 39 apart, in two strengths of one colour by turns. The last starts at
    // 49 + 9 * 39 = 400 and ends at 437, which leaves 10 units before the bar at 447.
    for (int row = 0; row < 10; ++row)
        canvas.fill(Path::box({6, 49.0 + row * 39, 288, 37}, 8), Tone{kLagoon, row % 2 ? 0.16 : 0.34});
    solid(canvas, Path::box({6, 447, 288, 41}, 10), 0x9A6A2A, {.outline = 2});
}

// Plank and wave are the same for all rule headings; only the sign at the left tells them apart.
Draw ruleHeading(Icon sign) {
    return [=](Canvas& canvas) {
        plank(canvas, Path::box({3, 3, 598, 36}, 10), kWoodDark);
        icon(canvas, sign, {10, 2, 38, 38});
        canvas.fill(waveCurl({556, 6}, 34), Tone{kGold, 0.35});
    };
}

void drawBoss(AtlasPlan& atlas) {
    atlas.add("title1", {220, 50}, title("巨兽来袭"));
    atlas.add("wanted", {300, 496}, [](Canvas& canvas) {
        parchment(canvas, {4, 4, 292, 488});
        canvas.write("悬赏讨伐", {30, 18, 240, 54}, {.size = 44, .paint = kCrimson, .spacing = 6});
    });
    atlas.add("killed_icon", {250, 150}, [](Canvas& canvas) {
        // The origin moves to the middle of the 250 by 150 picture, so the box and text below are
        // measured from the centre and tilt together.
        canvas.placed({.at = {125, 75}, .turns = -0.04}, [&] {
            solid(canvas, Path::box({-106, -38, 212, 76}, 12), kCrimson);
            canvas.write("已击败", {-100, -36, 200, 70}, heading(50));
        });
    });
    // The names count up from "rules/0" for the clock to "rules/4" for the chest, so the order of
    // the icons decides which heading gets which sign.
    int section = 0;
    for (const Icon sign : {Icon::Clock, Icon::Sword, Icon::Flag, Icon::Heart, Icon::Chest})
        atlas.add("rules/" + std::to_string(section++), {604, 44}, ruleHeading(sign));
    atlas.add("rankBg", {300, 496}, rankingGround);
    atlas.add("inspireBtn1", {120, 120}, inspireButton(ButtonStyle::Gold));
    atlas.add("inspireBtn3", {120, 120}, inspireButton(ButtonStyle::Off));
    atlas.add("inspireNote", {160, 40}, words("全队攻击提升", plain(23, 0x9BE564)));
    atlas.add("btn", {184, 58}, button(ButtonStyle::Main));
    atlas.add("btn_hui", {184, 58}, button(ButtonStyle::Off));
    atlas.add("ready_fight_btn", {150, 36}, caption("开始讨伐"));
    atlas.add("label0", {152, 42}, counterLabel(Icon::Sword, "剩余次数"));
    atlas.add("label4", {152, 42}, counterLabel(Icon::Energy, "消耗体力"));
    atlas.add("coin_icon", {46, 42}, picture(Icon::Coin));
    atlas.add("trust/bg", {120, 44}, button(ButtonStyle::Plain));
    // The first of each pair becomes part of the entry's name, so its spelling, "cacelTrust"
    // included, must stay as it is for whoever looks it up.
    constexpr std::pair<const char*, const char*> kTrust[] = {{"trust", "托管"},
                                                              {"cacelTrust", "取消托管"},
                                                              {"diamandTrust", "钻石托管"},
                                                              {"gamepointTrust", "金币托管"},
                                                              {"diamandTrusting", "钻石托管中"},
                                                              {"gamepointTrusting", "金币托管中"}};
    for (const auto& [name, text] : kTrust)
        atlas.add(std::string("trust/") + name, {120, 42}, words(text, plain(21)));
    atlas.addGlyphs("font1/", "0123456789", 34, numerals(27));
    atlas.addGlyphs("font4/", "0123456789", 28, numerals(20), 0);
    atlas.addGlyph("font4/w", "万", 28, numerals(19));
    addMedals(atlas, "font/", 36);
    // These share the prefix "font/" with the medals, so the figures begin at 4, and ten is a
    // single glyph of two figures.
    atlas.addGlyphs("font/", "456789", 30, numerals(23));
    atlas.addGlyph("font/10", "10", 30, numerals(23));
    atlas.addGlyph("font/x-", "-", 30, numerals(23));
}

// The light crosses from -110 to 110 and is brightest in the middle. It is gone at 1.4 of 2.4, so
// a pause of 1 follows each pass.
void selfRank(FigurePlan& figure) {
    figure.picture("light", {70, 36}, glow(0xFFF0B4, 0.7));
    ArmaturePlan& shine = figure.armature("self_rank");
    shine.bone({.name = "light", .picture = "light"});
    shine.animation("pass", 2.4, 0);
    shine.keys("light", {{.at = 0, .x = -110, .alpha = 0},
                         {.at = 0.7, .x = 0, .alpha = 1},
                         {.at = 1.4, .x = 110, .alpha = 0}});
}

void attButton(FigurePlan& figure) {
    figure.picture("ring", {140, 140}, ripple(0xFFE27A));
    ArmaturePlan& call = figure.armature("att_button");
    call.bone({.name = "ring", .picture = "ring"});
    call.animation("call", 1.2, 0);
    // The ring grows and fades at once: at its widest, 140 * 1.25 = 175, nothing of it is left to
    // see.
    call.keys("ring", {{.at = 0, .scale = 0.9, .alpha = 0.9}, {.at = 1.2, .scale = 1.25, .alpha = 0}});
}

void buffSuccess(FigurePlan& figure) {
    figure.picture("rays", {420, 420}, rays(0xFF9A3A));
    figure.picture("words", {360, 90}, words("士气大振！", heading(62)));
    ArmaturePlan& cheer = figure.armature("buff_success");
    cheer.bone({.name = "rays", .picture = "rays"});
    cheer.bone({.name = "words", .picture = "words"});
    cheer.animation("cheer", 1.4);
    cheer.keys("rays", {{.at = 0, .turn = 0, .scale = 0.3, .alpha = 1},
                        {.at = 0.5, .turn = 20, .scale = 1.2, .alpha = 1},
                        {.at = 1.4, .turn = 50, .scale = 1.4, .alpha = 0}});
    // "easeOutBack" shoots a little past full size and settles by 0.35. The words then stand still
    // until 1.1 to be read, and fade out together with the rays at 1.4, the end of the animation.
    cheer.keys("words", {{.at = 0, .scale = 0.2, .alpha = 1, .ease = "easeOutBack"},
                         {.at = 0.35, .scale = 1, .alpha = 1},
                         {.at = 1.1, .scale = 1, .alpha = 1},
                         {.at = 1.4, .scale = 1.2, .alpha = 0}});
}

// In each of the three figures the last part of the path is also the name of its armature.
const Recipe kRecipe{[](Plan& plan) {
    plan.atlas("texture/boss_fight/boss_fight", drawBoss);
    planFigure(plan, "texture/animations/boss_fight/self_rank", selfRank);
    planFigure(plan, "texture/animations/boss_fight/att_button", attButton);
    planFigure(plan, "texture/animations/boss_fight/buff_success", buffSuccess);
}};

} // namespace

} // namespace content::activities
