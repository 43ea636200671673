/*
 * Plans two atlases: the numbers, words and round counter shown during a fight, and the parts of
 * the screen with its result. The small functions above the two draw functions supply lettering or
 * painters, which are stored in the atlas plan and run when an entry is painted. Several entries
 * carry empty space on purpose, to make up for where the screen puts them. Glyphs that stand
 * together share one lettering.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/motion/figures/Emblems.h"
#include "content/motion/figures/Lights.h"

namespace content {
namespace {

using namespace palette;

constexpr const char* kDigits = "0123456789";

// White at the top turns quickly into the first colour and then slowly into the second. At size 48
// the gradient runs from -19.2 to 19.2, with the first colour at about -5.8, and the outline is
// 4.4 wide.
Lettering flying(double size, Color top, Color bottom, Color rim) {
    return {.size = size,
            .paint = Paint::down(-size * 0.4, size * 0.4, {{0, 0xFFFFFF}, {0.35, top}, {1, bottom}}),
            .face = Lettering::Face::Sans,
            .outline = {rim, 1},
            .outlineWidth = size / 11};
}

Draw word(std::string text, Lettering lettering) {
    // Replaces the sans face that flying sets. The lettering was passed by value, so the caller's
    // own stays as it was, and the closure copies the changed one.
    lettering.face = Lettering::Face::Serif;
    return [=](Canvas& canvas) { canvas.write(text, canvas.area(), lettering); };
}

void drawBattle(AtlasPlan& atlas) {
    // They are set 10 closer than they are wide.
    atlas.addGlyphs("d_", "0123456789-", 62, flying(48, 0xFFE070, 0xFF4A22, 0x4A0A0A), 3);
    // Like the set before it, this one includes the minus sign, which kDigits lacks.
    atlas.addGlyphs("r_", "0123456789-", 62, flying(48, 0xD8FF9A, 0x38C040, 0x0C3A1A), 3);
    atlas.add("double", {120, 58}, word("暴击", flying(46, 0xFFD040, 0xF0281E, 0x4A0A0A)));
    atlas.add("miss", {120, 58}, word("抵抗", flying(46, 0xCFF0FF, 0x3C9CF0, 0x0C2448)));

    // Under the digits, which begin at 80: an enemy's card may stand behind them.
    atlas.add("round/ground", {164, 38}, [](Canvas& canvas) {
        hollow(canvas, {3, 3, 158, 31}, 15, {kNight, 0.9});
        canvas.stroke(Path::box({3, 3, 158, 31}, 15), Tone{kGold, 0.8}, 1.5);
    });
    // The plate ends at 75 of 80, which leaves a little air before the digits.
    atlas.add("round/b", {80, 38}, [](Canvas& canvas) {
        solid(canvas, Path::box({3, 3, 72, 31}, 15), kCrimson, {.outline = 2});
        canvas.write("回合", {3, 2, 72, 32}, {.size = 21, .paint = kGoldLight, .outlineWidth = 1.5});
    });
    // Digits and slash share this lettering with its adjusted outline, so that a count such as
    // 3/20 looks like one piece.
    Lettering round = numerals(26);
    round.outlineWidth = 2.5;
    atlas.addGlyphs("round/", kDigits, 38, round, 0);
    atlas.addGlyph("round/a", "/", 38, round, 0);
}

// The closure keeps the pointer and not a copy of the text, so the text must outlive it. String
// literals do.
Draw gainLabel(Icon mark, const char* text) {
    return [=](Canvas& canvas) {
        icon(canvas, mark, {0, 1, 44, 44});
        canvas.write(text, {52, 0, canvas.width() - 52, canvas.height()},
                     {.size = 28, .paint = kParchment, .outlineWidth = 2.5, .align = Lettering::Align::Left});
    };
}

void expFill(Canvas& canvas) {
    const Path bar = Path::box(canvas.area(), 9);
    canvas.fill(bar, Paint::down(0, canvas.height(), {{0, 0xCFF8FF}, {0.45, 0x4CC4F0}, {1, 0x1C74C8}}));
    // A strip of gloss near the top, 6 short of both ends so that it stays within the round
    // corners.
    canvas.fill(Path::box({6, 2, canvas.width() - 12, 5}, 3), Tone{0xFFFFFF, 0.45});
}

// Stands where a victory shows its goods.
void advice(Canvas& canvas) {
    constexpr struct {
        Icon icon;
        const char* way;
        const char* how;
    } kWays[] = {{Icon::Training, "强化伙伴", "升级、突破、升星，属性大涨"},
                 {Icon::Armour, "穿戴装备", "穿齐六件，还能进阶"},
                 {Icon::Formation, "调整阵容", "守护在前排，输出在后排"},
                 {Icon::Summon, "召唤伙伴", "品质越高，成长越好"}};
    // Four rows from 68 on end at 318, within the picture's 334. A fifth would begin at 324 and
    // needs a higher picture.
    constexpr double kRowHeight = 64;
    ribbon(canvas, {146, 14, 260, 50}, kLagoon);
    canvas.write("变强的办法", {186, 14, 180, 42}, {.size = 25, .paint = kGoldLight, .outlineWidth = 2});
    // The y lives in the loop's own initialiser and moves on by a row at the end of the body.
    // Icon, name and hint stand in columns at 32, 96 and 228, and the hint ends at 522, inside the
    // panel's 530.
    for (double y = 68; const auto& [symbol, way, how] : kWays) {
        hollow(canvas, {22, y, canvas.width() - 44, kRowHeight - 6}, 12, {kNight, 0.6});
        icon(canvas, symbol, {32, y + 3, 52, 52});
        canvas.write(way, {96, y, 120, kRowHeight - 6},
                     {.size = 26, .paint = kGoldLight, .outlineWidth = 2, .align = Lettering::Align::Left});
        canvas.write(
            how, {228, y, 294, kRowHeight - 6},
            {.size = 21, .paint = kFoam, .face = Lettering::Face::Sans, .align = Lettering::Align::Left});
        y += kRowHeight;
    }
}

void drawResult(AtlasPlan& atlas) {
    // The screen places it as if it were 50 wider, and so it stands in the middle.
    atlas.add("close", {210, 56}, Rectangle{50, 0, 160, 56}, button(ButtonStyle::Accept, "确定"));
    atlas.add("expbar", {374, 20}, expFill);
    atlas.add("expbg", {380, 34}, [](Canvas& canvas) {
        golden(canvas, Path::box({2, 2, 376, 30}, 15), {.outline = 2, .shadow = 0});
        hollow(canvas, {6, 5, 368, 24}, 12, {kNight, 1});
    });
    atlas.add("GetExpLabel", {180, 46}, gainLabel(Icon::Experience, "获得经验"));
    atlas.add("GetGamePointLabel", {180, 46}, gainLabel(Icon::Coin, "获得金币"));
    atlas.add("advice", {552, 334}, advice);
    atlas.add("win-ray", {440, 440}, rays(0xFFD76A, 16));
    // Three stars stand 30 to the right of the middle; the air on their right makes up for that.
    atlas.add("star", {152, 92}, Rectangle{0, 0, 92, 92}, picture(Icon::Star));
    atlas.add("jie_win", kEmblemSize, emblem(Fortune::Victory));
    atlas.add("jie_lose", kEmblemSize, emblem(Fortune::Defeat));
    atlas.add("word_win", kVerdictSize, verdict(Fortune::Victory));
    atlas.add("word_lose", kVerdictSize, verdict(Fortune::Defeat));
    // Shared by the "Lv." and its digits, so that they match in size and colour.
    const Lettering level = flying(30, kGoldLight, kGold, 0x3B2313);
    atlas.addGlyph("lv_v", "Lv.", 46, level, 3);
    atlas.addGlyphs("lv_", kDigits, 46, level, 3);
    atlas.addGlyphs("n_", kDigits, 48, flying(36, kGoldLight, kGold, 0x3B2313), 2);
}

const Recipe kRecipe{[](Plan& plan) {
    const std::string lights = Plan::sourcesOf("motion/figures");
    plan.atlas("texture/fight_movie/fight_movie", drawBattle);
    // This atlas names the sources of the lights and emblems, which its painters use. The one
    // before it is drawn without them.
    plan.atlas("texture/pk_result/pk_result", drawResult, lights);
}};

} // namespace
} // namespace content
