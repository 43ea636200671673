/*
 * Plans the pictures of the arena screen: labels, buttons, backgrounds and number glyphs, all in
 * one atlas. The recipe hands drawArena to the plan; it fills the atlas through addTop and
 * addChallenges and then adds the ranking and record parts itself. Each entry pairs a name and
 * size with a Draw, a function that paints on a canvas of its own. Helpers such as banner and
 * outcome build a Draw for entries that differ only in text or colour.
 */
#include <string>

#include "content/bake/Recipe.h"
#include "content/kit/Buttons.h"
#include "content/kit/Canvas.h"
#include "content/kit/Frames.h"
#include "content/kit/Icons.h"
#include "content/kit/Lettering.h"
#include "content/kit/Palette.h"
#include "content/kit/Places.h"
#include "content/kit/Scenery.h"
#include "content/kit/Solid.h"
#include "content/motion/figures/Lights.h"
#include "content/recipes/activities/Parts.h"

namespace content::activities {

namespace {

using namespace palette;

// The returned function copies text and color, as it runs after this call has ended. The text box
// stops at x 282 while the ribbon runs to 476, so the right part of the ribbon stays bare.
Draw banner(std::string text, Color color) {
    return [=](Canvas& canvas) {
        ribbon(canvas, {4, 6, 472, 98}, color);
        canvas.write(text, {82, 16, 200, 66}, heading(42));
    };
}

Draw outcome(ButtonStyle style, std::string text) {
    return [=](Canvas& canvas) {
        knob(style, Icon::None)(canvas);
        canvas.write(text, {0, 0, 60, 57}, plain(28));
    };
}

void addTop(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("竞技场"));
    // The night tone goes on last, as a thin veil that darkens the whole painted place.
    atlas.add("bg", {640, 960}, [](Canvas& canvas) {
        paintPlace(canvas, canvas.area(), Place::Temple, {.hour = Hour::Dawn, .horizon = 0.4, .seed = 7});
        canvas.fill(Tone{kNight, 0.25});
    });
    atlas.add("floor_plate", {176, 156}, [](Canvas& canvas) {
        panel(canvas, {3, 3, 170, 150}, 8);
        // "Now at" ends at y 46 and "floor" starts at 109, which leaves the middle of the plate
        // free.
        canvas.write("当前所在", {0, 16, 176, 30}, plain(21, 0xFFE9A8));
        canvas.write("层", {0, 109, 176, 28}, plain(20, 0xFFE9A8));
    });
    atlas.add("fisk", {88, 92}, plate(Icon::Trophy, "排行"));
    atlas.add("fight_record", {88, 92}, plate(Icon::Task, "记录"));
    atlas.add("shine2", {90, 90}, rays(0xFFD76A));
    atlas.addGlyphs("floor/", "0123456789", 76, numerals(62));
    atlas.addGlyphs("font3/", "0123456789", 34, numerals(27));
    addMedals(atlas, "font3/", 38);
    atlas.addGlyphs("font7/", "0123456789.", 26, numerals(20), 0);
    // Name and text are given apart, so the sign for ten thousand gets the plain name "w"; the
    // colon and plus below work the same way.
    atlas.addGlyph("font7/w", "万", 26, numerals(19));
}

void addChallenges(AtlasPlan& atlas) {
    atlas.add("floor_bg1", {64, 84}, [](Canvas& canvas) { plank(canvas, Path::box({3, 3, 58, 78}, 10)); });
    atlas.add("btn", {126, 56}, button(ButtonStyle::Main));
    atlas.add("challenge_btn", {100, 36}, caption("挑战"));
    atlas.add("count_down_label", {160, 36}, words("休整时间", plain(23, 0xFFE9A8, Lettering::Align::Right)));
    atlas.add("challenge_count_label", {160, 36},
              words("今日还可挑战", plain(23, 0xFFE9A8, Lettering::Align::Right)));
    atlas.add("challenge_count_label1", {30, 36}, words("次", plain(23, 0xFFE9A8)));
    // Both states share size and text, so one can take the place of the other without a shift.
    atlas.add("buy_btn", {100, 42}, button(ButtonStyle::Accept, "购买"));
    atlas.add("buy_btn2", {100, 42}, button(ButtonStyle::Off, "购买"));
    atlas.addGlyphs("font/", "0123456789", 36, numerals(28));
    atlas.addGlyph("font/l", ":", 36, numerals(28));
    // The box keeps 6 units from every edge, more than the blur of 4, so the soft border has room
    // to fade.
    atlas.add("shine", {320, 69}, [](Canvas& canvas) {
        canvas.layer({.blur = 4}, [&] { canvas.fill(Path::box({6, 6, 308, 57}, 10), kGoldLight); });
    });
    // As large as a row's second line, which it hides whole; the name above it stays legible.
    atlas.add("chatframe", {274, 48}, [](Canvas& canvas) {
        // The tail comes first: it reaches to x 26 and the bubble, starting at 14, covers its base
        // and the outline there.
        solid(canvas, Path::polygon({{2, 14}, {26, 12}, {26, 34}}), kParchment,
              {.outline = 2, .depth = 0.05});
        solid(canvas, Path::box({14, 3, 256, 40}, 12), kParchment, {.outline = 2, .depth = 0.08});
    });
    atlas.add("head", {66, 66}, picture(Icon::Helmet));
    atlas.add("reward_panel/label", {480, 110}, banner("胜利！功勋", kCrimson));
    atlas.add("reward_panel/label2", {480, 110}, banner("连胜场数", kCrimson));
    atlas.add("reward_panel/label3", {480, 110}, banner("获得功勋", kLagoon));
    atlas.addGlyphs("reward_panel/font/", "0123456789", 60, numerals(50));
    atlas.addGlyph("reward_panel/font/a", "+", 60, numerals(50));
}

void drawArena(AtlasPlan& atlas) {
    addTop(atlas);
    addChallenges(atlas);
    atlas.add("rank_panel/rewardBg", {150, 150}, glow(0xFFD76A, 0.8));
    atlas.add("rank_panel/reward_btn", {104, 96}, tile(Icon::Chest, "领取奖励"));
    // "1" is the mark for a win and "0" the one for a loss.
    atlas.add("record/1", {60, 60}, outcome(ButtonStyle::Gold, "胜"));
    atlas.add("record/0", {60, 60}, outcome(ButtonStyle::Off, "负"));
    atlas.add("record/logo", {82, 52}, button(ButtonStyle::Plain, "回放"));
}

const Recipe kRecipe{[](Plan& plan) { plan.atlas("texture/sky_arena/sky_arena", drawArena); }};

} // namespace

} // namespace content::activities
