/*
 * Draws the pictures of the shop, recharge and VIP screens and plans them under texture/. The
 * recipe at the end hands drawShop, the two banners and giftGlow to the plan. Pictures that vary
 * in words or colour come from functions that return a Draw, a closure run later on a canvas of
 * the size named beside it. Coordinates are mostly fixed pixels for that size, so size and drawing
 * must change together.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/kit/Lettering.h"
#include "content/kit/Scenery.h"
#include "content/kit/Solid.h"
#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"

namespace content {
namespace {

using namespace palette;

constexpr Size kBanner{592, 126};

Lettering smallWords(double size, Color color = 0xFFFFFF) {
    return {.size = size, .paint = color, .face = Lettering::Face::Sans, .outlineWidth = 1.4};
}

Draw mark(std::string word, Color color) {
    // The closure outlives this call, so word and color are captured by copy. Only the width
    // follows the canvas. At 64 wide, end is 60, the notch in the tail reaches in to 52 and the
    // text box stops at 51, just before it.
    return [=](Canvas& canvas) {
        const double end = canvas.width() - 4;
        solid(canvas, Path::polygon({{3, 3}, {end, 3}, {end - 8, 16}, {end, 29}, {3, 29}}), color,
              {.outline = 1.5});
        canvas.write(word, {5, 3, end - 14, 26}, smallWords(17));
    };
}

void noVouchers(Canvas& canvas) {
    icon(canvas, Icon::Pearl, {2, 2, 24, 24});
    canvas.stroke(Path::circle({14, 14}, 12), kCoral, 2.5);
    canvas.stroke(Path::lines({{6, 6}, {22, 22}}), kCoral, 2.5);
    canvas.write("不可使用珍珠", {30, 0, 100, 28}, smallWords(16, 0xFFB9A8));
}

void saleTag(Canvas& canvas) {
    solid(canvas, Path::polygon({{3, 15}, {13, 2}, {121, 2}, {121, 28}, {13, 28}}), kCrimson,
          {.outline = 1.5, .shadow = 0.2});
}

// Digits, and words that stand for single letters.
void addFont(AtlasPlan& atlas, const std::string& prefix, const Lettering& lettering,
             std::initializer_list<std::pair<const char*, const char*>> words) {
    const double height = lettering.size * 1.25;
    // The dot joins the digits here but a percent sign does not, so font1/ passes it as a word of
    // its own. An empty list leaves just the digits and the dot.
    atlas.addGlyphs(prefix, "0123456789.", height, lettering, 3);
    for (const auto& [letter, word] : words)
        atlas.addGlyph(prefix + letter, word, height, lettering, 5);
}

Draw badge(Color color) {
    return [=](Canvas& canvas) {
        // Painted from back to front: glow, star, disc, crown, ribbon, letters. The ribbon ends at
        // 124 + 34 = 158, level with the star's reach of 90 + 68.
        const Point middle{75, 90};
        canvas.fill(Paint::round(middle, 72, {kGoldLight, 0.6}, {kGold, 0}));
        golden(canvas, Path::star(middle, 68, 14, 0.84), {.outline = 1.5});
        solid(canvas, Path::circle(middle, 48), color, {.outline = 2, .shadow = 0});
        icon(canvas, Icon::Crown, {45, 0, 60, 60});
        ribbon(canvas, {16, 124, 118, 34}, kCrimson);
        canvas.write("VIP", {40, 123, 70, 27},
                     {.size = 21, .paint = kGoldLight, .outlineWidth = 1.5, .spacing = 2});
    };
}

// As wide as the screen, so that the pages follow each other at that distance.
void levelPage(Canvas& canvas) {
    panel(canvas, {38, 4, 564, 472});
    // Clipped to the panel's inner field, since a glow of radius 220 around x 182 would otherwise
    // run out over the frame.
    canvas.inside(Path::box({52, 18, 536, 444}), [&] {
        canvas.fill(Paint::round({182, 250}, 220, {kGold, 0.55}, {kGold, 0}));
    });
    ribbon(canvas, {150, 22, 340, 62});
    hollow(canvas, {314, 96, 268, 312}, 12, {kNight, 0.6});
    hollow(canvas, {58, 418, 524, 40}, 12);
}

// A pile with so many diamonds in its lowest row; the largest ones spill from a chest.
Draw heap(int breadth, bool hasChest) {
    return [=](Canvas& canvas) {
        constexpr double kGem = 40;
        constexpr Point kStep{22, 20};
        // Without a chest the foot sinks by 10 for each step of breadth while the rows climb 20
        // each, so the pile stays centred on y 66: breadth 3 has its rows at 86, 66 and 46.
        const Point foot{58, hasChest ? 96.0 : 56.0 + 10 * breadth};
        canvas.fill(Paint::round({foot.x, 66}, 56, {kShallows, 0.12 * breadth}, {kShallows, 0}));
        canvas.fill(Path::oval({foot.x, foot.y + 16}, 12 + 10 * breadth, 6), Tone{kNight, 0.4});
        if (hasChest)
            icon(canvas, Icon::Chest, {10, 4, 96, 96});
        // Top row first, so that lower gems overlap the ones above. With a chest only row 0 is
        // drawn.
        for (int row = hasChest ? 0 : breadth - 1; row >= 0; --row) {
            for (int gem = 0; gem < breadth - row; ++gem) {
                // Dividing by 2.0 keeps the half steps: at breadth 3 the two gems of row 1 sit at
                // -11 and +11, the three below at -22, 0 and +22. Breadth 4 spans 5 to 111 of the
                // 116 pixels, so a fifth gem would not fit.
                const Point at = foot + Point{(gem - (breadth - row - 1) / 2.0) * kStep.x, -row * kStep.y};
                icon(canvas, Icon::Diamond, {at.x - kGem / 2, at.y - kGem / 2, kGem, kGem});
            }
        }
    };
}

void drawShop(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("商城"));
    atlas.add("buy_btn", {124, 54}, button(ButtonStyle::Accept, "购买"));
    atlas.add("shop/hot_icon", {64, 34}, mark("热卖", kCoral));
    atlas.add("shop/zi", {132, 28}, noVouchers);
    atlas.add("shop/tag", {124, 32}, saleTag);
    addFont(atlas, "font1/", numerals(19), {{"z", "现价"}, {"%", "%"}});

    atlas.add("recharge/title", {220, 50}, title("充值"));
    // Every pack wears it, so it says what is true of them all.
    atlas.add("recharge/recommend_icon", {104, 34}, mark("送VIP经验", kCrimson));
    // The position in this list becomes the number in the name: heap0 to heap3 are bare piles,
    // heap4 and heap5 have the chest.
    int size = 0;
    for (const Draw& pile :
         {heap(1, false), heap(2, false), heap(3, false), heap(4, false), heap(2, true), heap(4, true)})
        atlas.add("recharge/heap" + std::to_string(size++), {116, 120}, pile);
    addFont(atlas, "recharge/font2/", numerals(25), {{"l", "元"}});
    addFont(atlas, "recharge/font3/", numerals(34, 0x8FE3FF), {{"l", "钻石"}});
    addFont(atlas, "recharge/font4/", numerals(23, 0x9BE564), {{"z", "另外加赠"}});

    atlas.add("vip/title", {220, 50}, title("贵宾特权"));
    atlas.add("vip/get_reward", {150, 56}, button(ButtonStyle::Accept, "领取礼物"));
    atlas.add("vip/recharge", {150, 56}, button(ButtonStyle::Main, "充值"));
    atlas.add("vip/logo1", {150, 166}, badge(kLagoon));
    atlas.add("vip/logo2", {150, 166}, badge(kViolet));
    atlas.add("vip/logo3", {150, 166}, badge(kCrimson));
    atlas.add("vip/bg", {640, 480}, levelPage);
    atlas.add("vip/icon", {22, 22}, picture(Icon::Star));
    addFont(atlas, "vip/font/", numerals(42), {});
    addFont(atlas, "vip/font2/", numerals(26), {{"v", "VIP"}});
    addFont(atlas, "font4/", numerals(32), {{"v", "VIP"}, {"l", "特权"}});
}

void treasureBeach(Canvas& canvas, Hour hour) {
    const Path edge = Path::box({2, 2, kBanner.width - 4, kBanner.height - 4}, 14);
    canvas.inside(edge, [&] {
        const Scene scene{.hour = hour, .horizon = 0.55, .seed = 17};
        paintSky(canvas, canvas.area(), scene);
        paintSea(canvas, canvas.area(), scene);
        paintSand(canvas, canvas.area(), 100, hour, 3);
        // Darkens the ground from x 130 to 330, since the banners start their words at 210. The
        // chest and diamonds come after it and so are not dimmed.
        canvas.fill(Paint::line({130, 0}, {330, 0}, {{0, {kNight, 0}}, {1, {kNight, 0.6}}}));
        canvas.fill(Paint::round({100, 66}, 90, {kGoldLight, 0.8}, {kGold, 0}));
        icon(canvas, Icon::Chest, {44, 10, 112, 112});
        icon(canvas, Icon::Diamond, {12, 68, 50, 50});
        icon(canvas, Icon::Diamond, {138, 62, 58, 58});
        sparkle(canvas, {44, 32}, 13);
        sparkle(canvas, {166, 38}, 10);
    });
    // Outside the clip, because half of the line's width lies beyond the edge and would be cut
    // away.
    canvas.stroke(edge, goldPaint(0, kBanner.height), 3);
}

Lettering headline() {
    return {.size = 36, .paint = kGoldLight, .outlineWidth = 3, .shadowAlpha = 0.4, .spacing = 2};
}

void plainBanner(Canvas& canvas) {
    treasureBeach(canvas, Hour::Noon);
    canvas.write("充得越多 赠得越多", {210, 16, 366, 52}, headline());
    canvas.write("累积充值还能提升VIP等级", {210, 76, 366, 32}, smallWords(21));
}

// The clock's three fields are 40 wide and 68 apart, from (368, 80).
void eventBanner(Canvas& canvas) {
    treasureBeach(canvas, Hour::Dusk);
    canvas.write("开岛庆典进行中", {210, 16, 366, 52}, headline());
    canvas.write("距离活动结束", {226, 80, 134, 32}, smallWords(20));
    double x = 368;
    // The fields stay empty for the running numbers; only the units are painted. A field of 40 and
    // a unit of 28 make the step of 68, and the last unit ends at 572 of 592.
    for (const char* unit : {"天", "时", "分"}) {
        hollow(canvas, {x, 80, 40, 32}, 6);
        canvas.write(unit, {x + 40, 80, 28, 32}, smallWords(20));
        x += 68;
    }
}

// Sparks that twinkle one after the other around the button of a waiting gift.
void giftGlow(FigurePlan& figure) {
    figure.picture("spark", {40, 40}, spark(0xFFE9A8));
    ArmaturePlan& waiting = figure.armature("vip");
    const Point places[] = {{-68, -24}, {40, 26}, {-10, -28}, {72, -20}, {-52, 25}};
    for (std::size_t i = 0; i < std::size(places); ++i)
        waiting.bone({.name = "spark" + std::to_string(i), .picture = "spark", .at = places[i]});
    waiting.animation("twinkle", 1.5, 0);
    for (std::size_t i = 0; i < std::size(places); ++i) {
        // Starts at 0.02, 0.21, 0.40, 0.59 and 0.78. The last spark is gone at 1.48, just inside
        // the animation's 1.5, so a sixth place needs a shorter step or a longer animation. The
        // 0.02 keeps the first spark's second key apart from its key at 0.
        const double start = 0.02 + 0.19 * double(i);
        waiting.keys("spark" + std::to_string(i),
                     {{.at = 0, .alpha = 0},
                      {.at = start, .turn = 0, .scale = 0.3, .alpha = 0},
                      {.at = start + 0.3, .scale = 1.2, .alpha = 1},
                      {.at = start + 0.7, .turn = 90, .scale = 0.3, .alpha = 0}});
    }
}

// Nothing in this file reads kRecipe; building it hands the lambda to Recipe. The unnamed
// namespace lets other recipes use the same name.
const Recipe kRecipe{[](Plan& plan) {
    plan.atlas("texture/shop/shop", drawShop);
    plan.picture("texture/shop/bg1.png", kBanner, plainBanner);
    plan.picture("texture/shop/bg2.png", kBanner, eventBanner);
    planFigure(plan, "texture/animations/vip", giftGlow);
}};

} // namespace
} // namespace content
