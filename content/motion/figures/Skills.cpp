#include <cmath>

#include "content/kit/Dice.h"
#include "content/kit/Frames.h"
#include "content/kit/Lettering.h"
#include "content/motion/figures/Element.h"
#include "content/motion/figures/Lights.h"

namespace content {
namespace {

using namespace palette;

// The attacker's portrait is cut along this line: what lies on it hides the cut.
constexpr double kCutTurn = -4.5;
constexpr double kCutHeight = 66;
constexpr double kScreenMiddle = 123; // From the place of the portrait, towards the other side.
constexpr double kChargeSeconds = 1.5;

// Speed lines on a slanted band, as wide as the screen wherever it stands.
void band(Canvas& canvas) {
    const Rectangle area = canvas.area();
    canvas.fill(
        Paint::down(0, area.height, {{0, {kCrimson, 0}}, {0.12, kCrimson}, {0.55, 0xE0622E}, {1, kGold}}));
    Dice dice(4);
    for (int i = 0; i < 46; ++i) {
        const double top = dice.between(20, area.height);
        const double left = dice.between(-200, area.width);
        canvas.fill(Path::blade({left, top}, {left + 150, top}, {left + dice.between(200, 420), top},
                                dice.between(2, 9)),
                    Tone{dice.chance(0.7) ? kGoldLight : 0x7A1522, dice.between(0.2, 0.7)});
    }
}

void callOut(Canvas& canvas, const char* text) {
    canvas.write(text, canvas.area(),
                 {.size = canvas.height() * 0.72,
                  .paint = goldPaint(-40, 40),
                  .outline = {0x5A0E12, 1},
                  .outlineWidth = 6,
                  .shadowAlpha = 0.7,
                  .spacing = 4});
}

void charge(ArmaturePlan& plan, double side) {
    const double middle = -kScreenMiddle * side;
    plan.bone({.name = "band", .picture = "band", .at = {middle, kCutHeight - 130}, .turn = kCutTurn});
    plan.bone({.name = "role", .at = {0, 0}, .isForCode = true});
    plan.bone({.name = "edge", .picture = "edge", .at = {middle, kCutHeight}, .turn = kCutTurn});
    plan.bone({.name = "text", .picture = "ex", .at = {-210 * side, 30}, .turn = kCutTurn});
    plan.bone({.name = "flash", .picture = "glow", .alpha = 0});
    plan.animation("charge", kChargeSeconds);
    const double out = kChargeSeconds - 0.2;
    plan.keys("band", {{.at = 0, .x = middle + 900 * side, .scaleY = 0.2, .alpha = 1, .ease = "easeOutExpo"},
                       {.at = 0.25, .x = middle + 40 * side, .scaleY = 1},
                       {.at = out, .x = middle - 40 * side, .scaleY = 1, .alpha = 1},
                       {.at = kChargeSeconds, .scaleY = 0, .alpha = 0}});
    plan.keys("edge", {{.at = 0, .x = middle - 900 * side, .alpha = 1, .ease = "easeOutExpo"},
                       {.at = 0.25, .x = middle},
                       {.at = out, .alpha = 1},
                       {.at = kChargeSeconds, .alpha = 0}});
    plan.keys("role", {{.at = 0.1, .x = 520 * side, .alpha = 1, .ease = "easeOutExpo"},
                       {.at = 0.4, .x = 14 * side},
                       {.at = out, .x = -14 * side, .alpha = 1, .ease = "easeIn"},
                       {.at = kChargeSeconds, .x = -160 * side, .alpha = 0}});
    plan.keys("text", {{.at = 0.4, .scale = 3, .alpha = 0},
                       {.at = 0.4, .alpha = 0.6, .ease = "easeIn"},
                       {.at = 0.55, .scale = 1, .alpha = 1},
                       {.at = out, .alpha = 1},
                       {.at = kChargeSeconds, .alpha = 0}});
    plan.keys("flash", {{.at = 0.5, .x = -210 * side, .scale = 0.5, .alpha = 0},
                        {.at = 0.56, .scale = 2, .alpha = 1},
                        {.at = 0.85, .scale = 2.6, .alpha = 0}});
    plan.label("shake_start", 0.55);
    plan.label("shake_end", 0.8);
}

void storm(ArmaturePlan& plan) {
    constexpr double kSeconds = 1.2;
    plan.bone({.name = "rays", .picture = "rays"});
    plan.bone({.name = "glow", .picture = "glow"});
    plan.bone({.name = "text", .picture = "secret"});
    plan.animation("storm", kSeconds);
    plan.keys("rays", {{.at = 0, .turn = 0, .scale = 0, .alpha = 1},
                       {.at = 0.25, .scale = 1.3},
                       {.at = 0.9, .alpha = 1},
                       {.at = kSeconds, .turn = 60, .scale = 1.8, .alpha = 0}});
    plan.keys("glow", {{.at = 0, .scale = 0, .alpha = 1, .ease = "easeOut"},
                       {.at = 0.3, .scale = 2},
                       {.at = 0.9, .alpha = 1},
                       {.at = kSeconds, .scale = 3, .alpha = 0}});
    plan.keys("text", {{.at = 0, .scale = 4, .alpha = 0, .ease = "easeIn"},
                       {.at = 0.25, .scale = 1, .alpha = 1},
                       {.at = 0.9, .scale = 1.08, .alpha = 1},
                       {.at = kSeconds, .scale = 1.5, .alpha = 0}});
    plan.label("shake_start", 0.25);
    plan.label("shake_end", 0.6);
}

void special(FigurePlan& figure) {
    figure.picture("band", {820, 262}, band);
    figure.picture("edge", {820, 28}, [](Canvas& canvas) {
        golden(canvas, Path::box({-20, 5, 860, 18}), {.outline = 2});
    });
    figure.picture("ex", {300, 120}, [](Canvas& canvas) { callOut(canvas, "必杀技"); });
    figure.picture("secret", {300, 190}, [](Canvas& canvas) { callOut(canvas, "奥义"); });
    figure.picture("glow", {240, 240}, glow(0xFFC85A));
    figure.picture("rays", {520, 520}, rays(0xFFD76A, 16));
    charge(figure.armature("Ex_charge_right"), 1);
    charge(figure.armature("Ex_charge_left"), -1);
    storm(figure.armature("storm"));
}

const Recipe kRecipe{[](Plan& plan) {
    for (const Element& element : elements())
        planFigure(plan, std::string("texture/animations/") + element.folder,
                   [&](FigurePlan& figure) { planElement(figure, element); });
    planFigure(plan, "texture/animations/skill_ex", special);
}};

} // namespace
} // namespace content
