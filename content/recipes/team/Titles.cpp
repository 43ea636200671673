/*
 * Plans the art of a screen for titles: one atlas of lettering, buttons and marks, and two figures
 * of moving light. The recipe hands draw, fire and reward to the Plan; draw names the atlas pieces
 * and pairs them with small painters such as wing and gift. The two figure functions register
 * their pictures first, then add bones that use those pictures by name, open an animation and key
 * the bones. Both lean on addRisingSparks, which uses the picture named spark and adds to the
 * animation its caller has opened.
 */
#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"
#include "content/recipes/team/Parts.h"

namespace content::team {
namespace {

using namespace palette;

// The right one of two golden wings behind the captain.
void wing(Canvas& canvas) {
    const Point root{50, 175};
    canvas.fill(Paint::round({0, 145}, 145, {kGoldLight, 0.7}, {kGold, 0}));
    // Painted from the lowest feather to the highest, so that each new one lies over the one below
    // it. Feather 6 ends at {178, 248} and feather 0 at {268, 26}, which fits the 280 by 290
    // picture set in draw.
    for (int feather = 6; feather >= 0; --feather) {
        const Point tip{268 - feather * 15.0, 26 + feather * 37.0};
        golden(canvas, Path::blade(root, {190 - feather * 8.0, 150 + feather * 13.0}, tip, 40, 0.62),
               {.outline = 1.5, .shadow = 0.4});
    }
}

void divider(Canvas& canvas) {
    // The middle point at 70 is half of the height of 140 that draw gives this picture, so the two
    // numbers have to change together.
    canvas.fill(Path::blade({3, 0}, {3, 70}, {3, canvas.height()}, 3, 0.5), Tone{kGold, 0.7});
}

void highest(Canvas& canvas) {
    // 60 free on the left, 110 of crown and 60 free on the right make up the width of 230 set in
    // draw.
    icon(canvas, Icon::Crown, {60, 0, 110, 110});
    canvas.write("已是最高称号", {0, 112, canvas.width(), 40}, smallWords(26));
}

// The flag is captured by value because the painter outlives this call. The tint has to come after
// the plate, as it covers what is already there: reward_btn1 stays bright, reward_btn2 turns to
// steel.
Draw gift(bool isWaiting) {
    return [=](Canvas& canvas) {
        plate(Icon::Gift, "每日奖励")(canvas);
        if (!isWaiting)
            canvas.tint(kSteel, 0.9);
    };
}

void draw(AtlasPlan& atlas) {
    atlas.add("zi0", {220, 50}, title("称号"));
    atlas.add("zi1", {100, 34}, named(Icon::Medal, "功勋"));
    atlas.add("zi5", {170, 32}, named(Icon::Flag, "统御上限"));
    atlas.add("zi6", {170, 32}, named(Icon::Sword, "队长属性"));
    atlas.add("zi7", {170, 32}, named(Icon::Staff, "技能触发"));
    atlas.add("bgLogo", {280, 290}, wing);
    atlas.add("upgrade", {190, 76}, button(ButtonStyle::Main, "晋升"));
    atlas.add("upgrade_off", {190, 76}, button(ButtonStyle::Off, "晋升"));
    atlas.add("captain_icon", {56, 56}, captainMark);
    atlas.add("reward_btn1", {116, 106}, gift(true));
    atlas.add("reward_btn2", {116, 106}, gift(false));
    atlas.add("add", {34, 34}, picture(Icon::Right));
    atlas.add("current", {210, 44}, banner("当前称号", kLagoon));
    atlas.add("next", {210, 44}, banner("下一称号", kCrimson));
    atlas.add("line", {6, 140}, divider);
    atlas.add("full", {230, 152}, highest);
    addNumerals(atlas, "font/", 24);
    atlas.addGlyphs("font/", "%", 24 * 1.15, numerals(24), 3);
}

// Sparks that rise one after the other from a line, within one second.
void addRisingSparks(ArmaturePlan& armature, double width, double top) {
    constexpr int kSparks = 7;
    for (int index = 0; index < kSparks; ++index) {
        const std::string name = "spark" + std::to_string(index);
        // Multiplying by 3 modulo 7 shuffles the order, so neighbours do not rise in a row: the
        // starts are 0, 3, 6, 2, 5, 1 and 4 fourteenths of a second. The latest spark starts at
        // 0.43 and is gone at 0.98, so an animation must last about a second to show them whole.
        const double start = 0.5 * (index * 3 % kSparks) / kSparks;
        // Spreads the sparks evenly about the middle: with a width of 170 they stand from -85 to
        // 85.
        armature.bone({.name = name, .picture = "spark", .at = {width * (index / (kSparks - 1.0) - 0.5), 0}});
        armature.keys(name, {{.at = 0, .alpha = 0},
                             {.at = start, .y = top, .scale = 1.1, .alpha = 0},
                             {.at = start + 0.12, .alpha = 1},
                             {.at = start + 0.55, .y = top - 46, .scale = 0.4, .alpha = 0}});
    }
}

void fire(FigurePlan& figure) {
    figure.picture("glow", {240, 240}, glow(0xFFB040));
    figure.picture("rays", {420, 420}, rays(0xFFD76A));
    figure.picture("ring", {240, 240}, ripple(0xFFE9A8));
    figure.picture("spark", {32, 32}, spark(0xFFE9A8));
    ArmaturePlan& ready = figure.armature("title_up_grade");
    ready.bone({.name = "glow", .picture = "glow"});
    ready.animation("burn", 1, 0);
    // The last key equals the first, so the glow ends the second just as it began it.
    ready.keys("glow", {{.at = 0, .scaleX = 1.4, .scaleY = 0.7},
                        {.at = 0.5, .scaleX = 1.7, .scaleY = 0.95},
                        {.at = 1, .scaleX = 1.4, .scaleY = 0.7}});
    addRisingSparks(ready, 170, -28);

    ArmaturePlan& change = figure.armature("title_change");
    // A bone takes the name of its picture here, so one list serves for both.
    for (const char* part : {"rays", "glow", "ring"})
        change.bone({.name = part, .picture = part});
    change.animation("burst", 1.2);
    change.keys("rays", {{.at = 0, .turn = 0, .scale = 0.1, .ease = "easeOut"},
                         {.at = 0.5, .scale = 1.2, .alpha = 1},
                         {.at = 1.2, .turn = 50, .alpha = 0}});
    change.keys("glow", {{.at = 0, .scale = 1.6, .alpha = 1}, {.at = 0.6, .scale = 0.8, .alpha = 0}});
    change.keys("ring", {{.at = 0, .scale = 0.2, .alpha = 1, .ease = "easeOut"},
                         {.at = 0.8, .scale = 2.2, .alpha = 0}});
    addRisingSparks(change, 260, 30);
}

void reward(FigurePlan& figure) {
    figure.picture("ring", {170, 170}, ripple(0xFFE9A8, 0.06));
    figure.picture("spark", {32, 32}, spark(0xFFE9A8));
    ArmaturePlan& waiting = figure.armature("fuli");
    waiting.bone({.name = "ring", .picture = "ring"});
    waiting.animation("call", 1.2, 0);
    // The ring is unseen at both ends, which hides the jump in scale from 1.1 back to 0.6 when the
    // animation starts anew.
    waiting.keys("ring", {{.at = 0, .scale = 0.6, .alpha = 0},
                          {.at = 0.3, .alpha = 0.9},
                          {.at = 1.2, .scale = 1.1, .alpha = 0}});
    addRisingSparks(waiting, 96, 10);
}

const Recipe kRecipe{[](Plan& plan) {
    plan.atlas("texture/title/title", draw);
    planFigure(plan, "texture/animations/title/fire", fire);
    planFigure(plan, "texture/animations/title/reward", reward);
}};

} // namespace
} // namespace content::team
