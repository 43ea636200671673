/*
 * Plans the atlas and the five animations of the trial activity. drawTrial gathers the still
 * pictures, from the banner and the hall to buttons, chance gauges and glyphs. The functions that
 * take a FigurePlan build animations in a common order: pictures first, then an armature whose
 * bones show them, then an animation with keys for those bones. Pictures, bones and keys are tied
 * together by name alone. The recipe at the end hands both kinds of work to the plan.
 */
#include <functional>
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
#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"
#include "content/recipes/activities/Parts.h"

namespace content::activities {

namespace {

using namespace palette;

// From the least chance to certainty. The position is the index that tier takes and the number in
// the names font3/0 to font3/7.
constexpr const char* kTiers[] = {"微乎其微", "希望渺茫", "略有可能", "有些机会",
                                  "大有希望", "把握不小", "十拿九稳", "必定获得"};

// A niche in the temple's wall.
Draw niche(Color color, Draw inside) {
    // The contents come after the wall and the plinth but before the rim, so the rim covers their
    // edges. They are called without a test, which is why an empty niche passes a lambda that does
    // nothing.
    return [=](Canvas& canvas) {
        const Path wall = Path::box({4, 4, 243, 252}, 22);
        canvas.fill(wall, Paint::round({125, 120}, 180, lit(color, 0.15), shaded(color, 0.75)));
        canvas.innerShadow(wall, {.blur = 14});
        solid(canvas, Path::oval({125, 206}, 96, 24), 0x6E7C94);
        canvas.stroke(Path::oval({125, 204}, 76, 16), Tone{kGoldLight, 0.6}, 2);
        inside(canvas);
        canvas.stroke(wall, kInk, 7);
        canvas.stroke(wall, goldPaint(0, 260), 4);
    };
}

// The index must lie between 0 and 7, as it picks the text and counts the gems.
Draw tier(int index) {
    return [=](Canvas& canvas) {
        canvas.write("得魂机会", {0, 0, 200, 44}, plain(23, 0xFFF8E0, Lettering::Align::Right));
        canvas.write(kTiers[index], {216, 0, 220, 44}, heading(32, Lettering::Align::Left));
        for (int i = 0; i < 8; ++i) {
            // Eight gems in steps of 52 begin at 20 and end at 430, inside the 450 of the picture.
            const Path gem = Path::box({20.0 + i * 52, 54, 46, 20}, 7);
            // The gem at the index is lit too, so tier 0 shows one and tier 7 all eight. Dividing
            // by 7.0 keeps the fraction: the fourth gem is mixed at 3 / 7, about 0.43.
            if (i <= index)
                solid(canvas, gem, mix(kShallows, kGold, i / 7.0), {.outline = 2});
            else
                hollow(canvas, gem.bounds(), 7);
        }
    };
}

Draw twoLines(std::string first, std::string second) {
    return [=](Canvas& canvas) {
        canvas.write(first, {0, 2, 130, 28}, plain(24));
        canvas.write(second, {0, 30, 130, 22}, plain(17));
    };
}

void banner(Canvas& canvas) {
    // A local poster is enough, because both painters copy it.
    const Poster poster{"修行五小时",
                        "时间越久，越可能得到伙伴的魂",
                        {Place::Temple, Hour::Night, 0x4A2A8E},
                        "13000043",
                        Icon::Training};
    posterScene(poster)(canvas);
    // The words get a canvas of their own, since posterWords takes its scale from the height and
    // measures from the corner. At 82 high and placed at 13 they end at 95, within the banner's
    // 108.
    Canvas words({kPosterWords.width, 82});
    posterWords(poster)(words);
    canvas.draw(words, {190, 13, words.width(), words.height()});
}

void column(Canvas& canvas, double x) {
    constexpr Color kStone = 0x6A5FA0;
    // The shaft comes first, so the two slabs at its ends cover the ends of the grooves.
    solid(canvas, Path::box({x - 22, 0, 44, 500}), kStone, {.outline = 2, .gloss = 0.25});
    for (double groove : {-10, 0, 10})
        canvas.stroke(Path::lines({{x + groove, 30}, {x + groove, 480}}), Tone{kNight, 0.25}, 2);
    for (double y : {4, 478})
        solid(canvas, Path::box({x - 30, y, 60, 24}, 5), lit(kStone, 0.15), {.outline = 2});
}

// The temple at night: the clock hangs between its columns, the niches stand on its floor.
void hall(Canvas& canvas) {
    // The scene ends and the floor begins here. The columns reach down to 502, so their feet stand
    // 10 inside the floor.
    constexpr double kFloor = 492;
    const Path edge = Path::box({3, 3, 600, 684}, 16);
    // Painted from back to front: sky, islands, sea, haze, floor, columns, lanterns. A changed
    // order would hide the nearer things.
    canvas.inside(edge, [&] {
        const Scene night{.hour = Hour::Night, .horizon = 0.6, .seed = 11};
        const Rectangle view{0, 0, 606, kFloor};
        paintSky(canvas, view, night);
        paintIslands(canvas, view, night);
        paintSea(canvas, view, night);
        canvas.fill(Paint::round({303, 380}, 340, {kViolet, 0.55}, {kViolet, 0.08}));
        canvas.fill(Path::box({0, kFloor, 606, 200}), Paint::down(kFloor, 690, 0x54488A, 0x221C48));
        // The joints spread from the middle by 1.6 towards the front. The one at 303 runs straight
        // down, the one at -57 ends at -273, so starting outside the picture keeps the outer tiles
        // from missing.
        for (double x = -57; x < 700; x += 90)
            canvas.stroke(Path::lines({{x, kFloor}, {303 + (x - 303) * 1.6, 690}}), Tone{kNight, 0.3}, 2);
        // The gaps of 32, 44 and 58 widen towards the viewer, which makes the floor look flat.
        for (double y : {0, 32, 76, 134})
            canvas.stroke(Path::lines({{0, kFloor + y}, {606, kFloor + y}}), Tone{kNight, 0.3}, 2);
        for (double x : {26, 580})
            column(canvas, x);
        // Both pairs are mirrored about 303: 26 and 580, 86 and 520. The cord is drawn first, so
        // that the lantern covers its end.
        for (double x : {86, 520}) {
            canvas.stroke(Path::lines({{x, 0}, {x, 70}}), kInk, 2);
            paintLantern(canvas, {x, 84}, 24, kCoral, 2.6);
        }
    });
    // The panels follow the clipped scene, so nothing of the temple can cover them. The size of
    // this one is tied to the band in timeUp.
    hollow(canvas, {123, 48, 360, 88}, 22, {kNight, 0.92});
    canvas.stroke(Path::box({123, 48, 360, 88}, 22), goldPaint(48, 136), 3);
    canvas.write("剩余时间", {203, 14, 200, 30}, plain(22, 0xFFE9A8));
    hollow(canvas, {83, 150, 440, 88}, 16, {kNight, 0.55});
    canvas.stroke(edge, kInk, 6);
    canvas.stroke(edge, goldPaint(0, 690), 3.5);
}

void drawTrial(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("试炼大会"));
    atlas.add("title_image", {606, 108}, banner);
    atlas.add("decoration", {606, 690}, hall);
    atlas.add("icon2", {251, 260}, niche(0x5A3FA8, [](Canvas&) {}));
    atlas.add("icon1", {251, 260}, niche(0xA5641C, [](Canvas& canvas) {
                  icon(canvas, Icon::Chest, {40, 46, 170, 170});
              }));
    atlas.add("btn5", {146, 72}, button(ButtonStyle::Plain));
    atlas.add("speed1_btn", {130, 56}, twoLines("加速", "30分钟"));
    atlas.add("speed10_btn", {130, 56}, twoLines("十倍加速", "立即完成"));
    atlas.add("diamond", {30, 30}, picture(Icon::Diamond));
    atlas.add("label3", {170, 50}, button(ButtonStyle::Quiet, "提前领取"));
    atlas.add("label4", {170, 50}, button(ButtonStyle::Accept, "领取奖励"));
    // The count must match kTiers, which tier reads without a check.
    for (int i = 0; i < 8; ++i)
        atlas.add("font3/" + std::to_string(i), {450, 80}, tier(i));
    atlas.addGlyphs("font2/", "0123456789", 76, numerals(62));
    // The colon has the height and lettering of the digits, so that they match when set side by
    // side. It needs a name of its own, here l.
    atlas.addGlyph("font2/l", ":", 76, numerals(62));
    atlas.addGlyphs("font4/", "0123456789.", 30, numerals(23), -1);
    atlas.addGlyph("font4/c", "折", 30, plain(19, 0x9BE564), -1);
    atlas.addGlyph("font4/b", "优", 30, plain(19, 0x9BE564), -1);
    atlas.addGlyph("font4/a", "惠", 30, plain(19, 0x9BE564), -1);
}

void pickCard(FigurePlan& figure) {
    figure.picture("glow", {200, 200}, glow(0xC9A8FF, 0.8));
    figure.picture("plus", {96, 96}, knob(ButtonStyle::Main, Icon::Plus));
    figure.picture("words", {180, 40}, words("选择伙伴", heading(30)));
    // A reference into the figure's plan: what is added through it belongs to the figure.
    ArmaturePlan& call = figure.armature("pick_card");
    call.bone({.name = "glow", .picture = "glow", .at = {0, -36}});
    call.bone({.name = "plus", .picture = "plus", .at = {0, -36}});
    call.bone({.name = "words", .picture = "words", .at = {0, 34}});
    call.animation("breathe", 1.4, 0);
    // The first and last keys are equal, so a repeat of the animation shows no jump. The glow and
    // the words have no keys and stay still.
    call.keys("plus", {{.at = 0, .scale = 0.92}, {.at = 0.7, .scale = 1.08}, {.at = 1.4, .scale = 0.92}});
}

// Sparks that rise one after the other, left and right of the middle.
std::function<void(FigurePlan&)> risingSparks(Color color, double spread) {
    return [=](FigurePlan& figure) {
        constexpr int kSparks = 8;
        constexpr double kSeconds = 2;
        figure.picture("spark", {44, 44}, spark(color));
        ArmaturePlan& sparks = figure.armature("sparks");
        // Even sparks go left, odd ones right. The product is taken before the remainder, which
        // scatters the distances: with a spread of 108, spark 1 stands at 101 and spark 5, with 35
        // % 30 = 5, at 103. They begin invisible, below their place.
        for (int i = 0; i < kSparks; ++i)
            sparks.bone({.name = std::to_string(i),
                         .picture = "spark",
                         .at = {(i % 2 ? 1 : -1) * (spread - i * 7 % 30), 0},
                         .alpha = 0});
        sparks.animation("rise", kSeconds, 0);
        for (int i = 0; i < kSparks; ++i) {
            // The last spark starts at 0.98 and is gone at 1.98, just within the two seconds. More
            // sparks or a longer delay need a longer animation.
            const double start = i * 0.14;
            // The second key holds the spark still and unseen until its turn. The 0.01 keeps it
            // apart from the first key when the start is 0.
            sparks.keys(std::to_string(i), {{.at = 0, .y = 100, .alpha = 0},
                                            {.at = start + 0.01, .y = 100, .alpha = 0},
                                            {.at = start + 0.4, .y = 20, .alpha = 1},
                                            {.at = start + 1, .y = -110, .alpha = 0}});
        }
    };
}

void timeUp(FigurePlan& figure) {
    // Of the clock's own shape, which it hides.
    figure.picture("band", {376, 104}, [](Canvas& canvas) {
        // The plate of 362 by 90 is 1 larger on every side than the clock's panel of 360 by 88 in
        // hall. Change them together.
        const Path plate = Path::box({7, 7, 362, 90}, 22);
        canvas.fill(plate, Paint::round({188, 52}, 190, kLeafDark, kNight));
        canvas.stroke(plate, goldPaint(7, 97), 3);
        canvas.write("试炼完成", canvas.area(), heading(50));
        for (const Point& at : {Point{46, 52}, Point{330, 52}})
            sparkle(canvas, at, 16);
    });
    ArmaturePlan& sign = figure.armature("time_up");
    sign.bone({.name = "band", .picture = "band"});
    sign.animation("pulse", 1.2, 0);
    // It swells from its full size and returns to it, and does not go below 1, where the clock
    // would show at the edges.
    sign.keys("band", {{.at = 0, .scale = 1}, {.at = 0.6, .scale = 1.04}, {.at = 1.2, .scale = 1}});
}

void timeAccel(FigurePlan& figure) {
    figure.picture("ring", {260, 260}, ripple(0x9FF0FF));
    figure.picture("clock", {110, 110}, picture(Icon::Clock));
    ArmaturePlan& rush = figure.armature("time_accel");
    rush.bone({.name = "ring", .picture = "ring"});
    rush.bone({.name = "clock", .picture = "clock"});
    rush.animation("rush", 0.8);
    // The ring grows from 52 to 468 wide while it fades.
    rush.keys("ring", {{.at = 0, .scale = 0.2, .alpha = 1, .ease = "easeOut"},
                       {.at = 0.8, .scale = 1.8, .alpha = 0}});
    // The clock stays opaque until 0.4 and then fades. It reaches zero together with the ring at
    // the end, so nothing is left standing.
    rush.keys("clock", {{.at = 0, .turn = -40, .scale = 0.4, .alpha = 1},
                        {.at = 0.4, .turn = 20, .scale = 1.2, .alpha = 1},
                        {.at = 0.8, .turn = 40, .scale = 1.5, .alpha = 0}});
}

const Recipe kRecipe{[](Plan& plan) {
    // The figures' sources go along because the banner paints a card's portrait.
    plan.atlas("texture/refine_meeting/refine_meeting", drawTrial, Plan::sourcesOf("figures"));
    const std::string folder = "texture/animations/refine_meeting/";
    planFigure(plan, folder + "pick_card", pickCard);
    // The same motion twice, in two colours and widths. The armature and the animation keep their
    // names, sparks and rise, in both.
    planFigure(plan, folder + "ray", risingSparks(0xD9C2FF, 108));
    planFigure(plan, folder + "get_reward", risingSparks(0xFFE9A8, 84));
    planFigure(plan, folder + "time_up", timeUp);
    planFigure(plan, folder + "time_accel", timeAccel);
}};

} // namespace

} // namespace content::activities
