/*
 * Plans the animated figures for battle: one folder of pictures and skeletons for each element and
 * for each row of kSkills. The recipe reads the names of the skills from a table, and planSkill
 * turns a row into a tinted glow, the name drawn as a picture, and one of three announcements with
 * its timed animation. A row may also carry a stage function, which adds one more skeleton to the
 * same figure. Pictures and bones meet by name, so the strings given to picture() and bone() have
 * to agree.
 */
#include <cmath>

#include "content/kit/Dice.h"
#include "content/kit/Frames.h"
#include "content/kit/Lettering.h"
#include "content/motion/figures/Element.h"
#include "content/motion/figures/Lights.h"
#include "content/motion/figures/Stages.h"
#include "engine/base/Json.h"

namespace content {
namespace {

using namespace palette;

// The attacker's portrait is cut along this line: what lies on it hides the cut.
constexpr double kCutTurn = -4.5;
// Band and edge are both placed from this height and move together when it changes; the portrait's
// bone "role" does not follow.
constexpr double kCutHeight = 66;
constexpr double kScreenMiddle = 123; // From the place of the portrait, towards the other side.
constexpr double kChargeSeconds = 1.5;

// Speed lines on a slanted band, as wide as the screen wherever it stands.
void band(Canvas& canvas, Color color) {
    const Rectangle area = canvas.area();
    // The top starts at alpha 0 and is solid from 12% on, about 31 of the 262 units, so the band
    // has no hard upper border. The lower one stays hard, as the gold edge lies on it.
    canvas.fill(Paint::down(0, area.height,
                            {{0, {shaded(color, 0.6), 0}},
                             {0.12, shaded(color, 0.6)},
                             {0.6, shaded(color, 0.15)},
                             {1, lit(color, 0.45)}}));
    // The numbers come in sequence from a constant start, so one draw more or less changes the
    // lines that follow it.
    Dice dice(4);
    for (int i = 0; i < 46; ++i) {
        const double top = dice.between(20, area.height);
        const double left = dice.between(-200, area.width);
        canvas.fill(Path::blade({left, top}, {left + 150, top}, {left + dice.between(200, 420), top},
                                dice.between(2, 9)),
                    Tone{dice.chance(0.7) ? lit(color, 0.85) : shaded(color, 0.7), dice.between(0.2, 0.7)});
    }
}

// Outline and gradient grow with the size: at 110 the outline is 110 / 13, about 8.5 wide. The
// lambda copies the text and the colour, because it draws after callOut has returned.
Draw callOut(std::string text, double size, Color color) {
    return [=](Canvas& canvas) {
        canvas.write(
            text, canvas.area(),
            {.size = size,
             .paint = Paint::down(-size / 2, size / 2, {{0, 0xFFFFFF}, {0.5, kGoldLight}, {1, kGold}}),
             .outline = {mix(color, kInk, 0.8), 1},
             .outlineWidth = size / 13,
             .shadowAlpha = 0.7,
             .spacing = 3});
    };
}

// Builds the same scene for both sides: horizontal places and paths are multiplied by side, 1 for
// the right and -1 for the left. At 1 the portrait comes in from x = 520 and the name stands at
// -280; at -1 both signs turn. The slant of the cut is not mirrored.
void charge(ArmaturePlan& plan, double side) {
    const double middle = -kScreenMiddle * side;
    // 130 is nearly half of the band's height of 262, so its lower border falls on the cut,
    // beneath the edge.
    plan.bone({.name = "band", .picture = "band", .at = {middle, kCutHeight - 130}, .turn = kCutTurn});
    // On the right, the edge would hide the chin of whoever wears a tall hat.
    plan.bone({.name = "role", .at = {0, side > 0 ? -16.0 : 0.0}, .isForCode = true});
    // Added after "role" so that it lies over the portrait.
    plan.bone({.name = "edge", .picture = "edge", .at = {middle, kCutHeight}, .turn = kCutTurn});
    plan.bone({.name = "text", .picture = "name", .at = {-280 * side, 0}, .turn = kCutTurn});
    plan.bone({.name = "flash", .picture = "glow", .alpha = 0});
    plan.animation("charge", kChargeSeconds);
    // The scene holds until 1.3 s, and what is still visible then leaves in the last 0.2 s.
    const double out = kChargeSeconds - 0.2;
    // Band and edge rush in from opposite sides: at side 1 the band from 777 and the edge from
    // -1023, both in place at 0.25 s. The band then drifts 80 units while the scene holds.
    plan.keys("band", {{.at = 0, .x = middle + 900 * side, .scaleY = 0.2, .alpha = 1, .ease = "easeOutExpo"},
                       {.at = 0.25, .x = middle + 40 * side, .scaleY = 1},
                       {.at = out, .x = middle - 40 * side, .scaleY = 1, .alpha = 1},
                       {.at = kChargeSeconds, .scaleY = 0, .alpha = 0}});
    plan.keys("edge", {{.at = 0, .x = middle - 900 * side, .alpha = 1, .ease = "easeOutExpo"},
                       {.at = 0.25, .x = middle},
                       {.at = out, .alpha = 1},
                       {.at = kChargeSeconds, .alpha = 0}});
    // The slow slide from 14 to -14 keeps the portrait moving during the hold, in the direction it
    // came from the start.
    plan.keys("role", {{.at = 0.1, .x = 520 * side, .alpha = 1, .ease = "easeOutExpo"},
                       {.at = 0.4, .x = 14 * side},
                       {.at = out, .x = -14 * side, .alpha = 1, .ease = "easeIn"},
                       {.at = kChargeSeconds, .x = -160 * side, .alpha = 0}});
    // Two keys share 0.4: the name is unseen up to that moment, then jumps to alpha 0.6 while it
    // shrinks from three times its size.
    plan.keys("text", {{.at = 0.4, .scale = 3, .alpha = 0},
                       {.at = 0.4, .alpha = 0.6, .ease = "easeIn"},
                       {.at = 0.55, .scale = 1, .alpha = 1},
                       {.at = out, .alpha = 1},
                       {.at = kChargeSeconds, .alpha = 0}});
    // Stands at the same x as the name and is brightest at 0.56, just after the name lands at
    // 0.55. The shake starts with that landing too.
    plan.keys("flash", {{.at = 0.5, .x = -280 * side, .scale = 0.5, .alpha = 0},
                        {.at = 0.56, .scale = 2, .alpha = 1},
                        {.at = 0.85, .scale = 2.6, .alpha = 0}});
    plan.label("shake_start", 0.55);
    plan.label("shake_end", 0.8);
}

// Nothing here depends on a side, so one skeleton serves both. Name and rays reach their places at
// 0.25, when the shake begins; from 0.9 on the bones fade while they go on growing.
void storm(ArmaturePlan& plan) {
    constexpr double kSeconds = 1.2;
    plan.bone({.name = "rays", .picture = "rays"});
    plan.bone({.name = "glow", .picture = "glow"});
    plan.bone({.name = "text", .picture = "name"});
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

// The name on a streak of light over the attacker's card.
void call(ArmaturePlan& plan) {
    constexpr double kSeconds = 0.9;
    plan.animation("call", kSeconds);
    plan.bone({.name = "glow", .picture = "glow"});
    plan.keys("glow", {{.at = 0, .scale = 0.3, .alpha = 1, .ease = "easeOut"},
                       {.at = 0.5, .scale = 1.5, .alpha = 0}});
    plan.bone({.name = "plate", .picture = "plate"});
    // Has no keys of its own: as a child of the plate, it is carried along as the plate rises and
    // grows.
    plan.bone({.name = "text", .picture = "name", .parent = "plate"});
    plan.keys("plate", {{.at = 0, .y = 40, .scale = 0, .ease = "easeOutBack"},
                        {.at = 0.18, .y = 28, .scale = 1},
                        {.at = 0.7, .alpha = 1},
                        {.at = kSeconds, .y = 16, .alpha = 0}});
}

Draw plate(Color color) {
    return [=](Canvas& canvas) {
        const Color dark = shaded(color, 0.55);
        canvas.fill(dark);
        for (double y : {0.0, canvas.height() - 4})
            canvas.fill(Path::box({0, y, canvas.width(), 4}), lit(color, 0.5));
        // Comes last so that it fades the two bright lines along with the ground. Of a width of
        // 230, only the part from about 51 to 179 keeps the full 0.95.
        canvas.fade(Paint::line({0, 0}, {canvas.width(), 0},
                                {{0, {0, 0}}, {0.22, {0, 0.95}}, {0.78, {0, 0.95}}, {1, {0, 0}}}));
    };
}

// How a skill announces itself: over its card, over the whole screen, or with the attacker's portrait.
enum class Herald { Call, Storm, Charge };

// What a skill has of its own, in the folder "skill_" + id. Its name comes from the skill table.
struct Skill {
    const char* id;
    Color color;
    // The defaults let a row end after its colour. The fields are filled in order, so a row with a
    // stage has to name its herald too, even Call.
    Herald herald = Herald::Call;
    stage::Stage stage = nullptr;
};

// Herald and stage are chosen independently: 412 has a stage though it is only called over its
// card, and 422 has a portrait but no stage.
constexpr Skill kSkills[] = {
    {"411", 0xE0A030},
    {"412", 0xE08A30, Herald::Call, stage::quake},
    {"413", 0x2A9CE0, Herald::Call, stage::wave},
    {"414", 0x50C878},
    {"415", 0x30C8B8},
    {"416", 0xF0487A},
    {"417", 0xFF5A20},
    {"418", 0x58C0F0},
    {"419", 0xA070FF, Herald::Call, stage::storm},
    {"420", 0x48D098},
    {"421", 0x28B0E0, Herald::Storm, stage::wall},
    {"422", 0xE03830, Herald::Charge},
    {"423", 0xFFA020, Herald::Charge, stage::sunrise},
    {"424", 0x78B040, Herald::Charge, stage::arrows},
    {"425", 0x18A8B8, Herald::Charge},
    {"426", 0xFF6A28, Herald::Charge, stage::meteors},
    {"427", 0x78E0B0, Herald::Storm, stage::tornado},
    {"428", 0xFFE040, Herald::Storm, stage::thunderbolt},
    {"429", 0x8BE052, Herald::Storm, stage::song},
    {"430", 0xF0C040},
    {"431", 0x9AA8FF, Herald::Storm, stage::moon},
    {"432", 0x6A3CD0, Herald::Charge, stage::wave},
};

// Registers only the pictures that the chosen herald shows. The glow is common to all three and so
// comes before the switch, while the name is lettered at 38, 110 or 68 to suit the picture it goes
// into.
void planSkill(FigurePlan& figure, const Skill& skill, const std::string& name) {
    const Color color = skill.color;
    figure.picture("glow", {240, 240}, glow(color));
    switch (skill.herald) {
        case Herald::Call:
            figure.picture("plate", {230, 56}, plate(color));
            figure.picture("name", {170, 56}, callOut(name, 38, color));
            call(figure.armature("call"));
            break;
        case Herald::Storm:
            figure.picture("rays", {440, 440}, rays(color, 16));
            figure.picture("name", {500, 150}, callOut(name, 110, color));
            storm(figure.armature("storm"));
            break;
        case Herald::Charge:
            figure.picture("band", {820, 262}, [=](Canvas& canvas) { band(canvas, color); });
            figure.picture("edge", {820, 28}, [](Canvas& canvas) {
                // The bar runs 20 units past both ends of the picture, so its outline shows above
                // and below but not at the ends.
                golden(canvas, Path::box({-20, 5, 860, 18}), {.outline = 2});
            });
            figure.picture("name", {300, 110}, callOut(name, 68, color));
            charge(figure.armature("Ex_charge_right"), 1);
            charge(figure.armature("Ex_charge_left"), -1);
            break;
    }
    // The stage puts its pictures into this same figure, so their names have to differ from those
    // above: it uses "light" and "beams" where the heralds use "glow" and "rays".
    if (skill.stage)
        skill.stage(figure, color);
}

const Recipe kRecipe{[](Plan& plan) {
    for (const Element& element : elements())
        planFigure(plan, std::string("texture/animations/") + element.folder,
                   [&](FigurePlan& figure) { planElement(figure, element); });
    const engine::Value table = *engine::parseJson(Plan::source("tables/sk.json"));
    for (const Skill& skill : kSkills) {
        const std::string name = table["ALL_SKILL"][skill.id]["name"].toText();
        planFigure(plan, std::string("texture/animations/skill_") + skill.id,
                   [&](FigurePlan& figure) { planSkill(figure, skill, name); });
        // back() has to be the job that planFigure has just added, so nothing may be planned
        // between the two calls. The name is noted because it comes from the table and not from
        // this code, yet it shows in the picture.
        plan.jobs().back().inputs = name;
    }
}};

} // namespace
} // namespace content
