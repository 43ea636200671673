// What moves on a board: the die, what the cells do, and the end of a run.

#include <cmath>
#include <numbers>

#include "content/kit/Frames.h"
#include "content/kit/Lettering.h"
#include "content/kit/Palette.h"
#include "content/kit/Solid.h"
#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"
#include "content/recipes/dungeon/Parts.h"

namespace content::dungeon {
namespace {

using namespace palette;

// Effects on a tile play at the height of the captain's chest.
constexpr Point kGround{0, 72};

// A whole turn is 1, and y grows downwards: 0 lies to the right and 0.25 straight below.
Point onCircle(double turns, double radius) {
    const double angle = 2 * std::numbers::pi * turns;
    return {radius * std::cos(angle), radius * std::sin(angle)};
}

// Grows, stays, and fades at the end.
void popUp(ArmaturePlan& plan, const std::string& bone, double from, double until, double scale = 1) {
    // The keys stay in order only while until is more than 0.5 after from. The tightest use, the
    // blast of trap, has 0.55 and so stands still for 0.05. Naming alpha again at until - 0.2
    // makes the fade begin there.
    plan.keys(bone, {{.at = from, .scale = 0, .alpha = 1, .ease = "easeOutBack"},
                     {.at = from + 0.3, .scale = scale},
                     {.at = until - 0.2, .alpha = 1},
                     {.at = until, .alpha = 0}});
}

// Pieces of one picture thrown out from the origin, visible at from and gone after seconds.
struct Burst {
    std::string picture;
    int count = 8;
    double radius = 120;
    double from = 0;
    double seconds = 0.6;
};
void burst(ArmaturePlan& plan, const Burst& burst) {
    for (int i = 0; i < burst.count; ++i) {
        // The bone is named after the picture and an index, so a second burst or drift of the same
        // picture in one armature would reuse the names.
        const std::string bone = burst.picture + std::to_string(i);
        // The 0.3 keeps the first piece off the level line, and odd pieces fly three quarters as
        // far: of 8 at radius 120, piece 0 goes 120 at 13.5 degrees and piece 1 goes 90 at 58.5.
        const Point far = onCircle((i + 0.3) / burst.count, burst.radius * (i % 2 ? 0.75 : 1));
        plan.bone({.name = bone, .picture = burst.picture, .alpha = 0});
        // Two keys at from make a jump, hidden before and fully visible after. The third holds
        // alpha up to 60 percent of the flight, so the fade covers just the rest.
        plan.keys(bone,
                  {{.at = burst.from, .alpha = 0},
                   {.at = burst.from, .x = 0, .y = 0, .turn = 0, .scale = 0.6, .alpha = 1, .ease = "easeOut"},
                   {.at = burst.from + burst.seconds * 0.6, .scale = 1, .alpha = 1},
                   {.at = burst.from + burst.seconds, .x = far.x, .y = far.y, .turn = 90, .alpha = 0}});
    }
}

// Pieces that start along a line and travel the same way, staggered so that the last one still
// ends within seconds.
struct Drift {
    std::string picture;
    Point start;  // The middle of where they start.
    Point spread; // From the first to the last.
    Point way;
    // At least 2, since drift divides by count - 1, and no multiple of 3, or several pieces would
    // start at once.
    int count = 7;
    // More than 0.5, or the fade in and the fade out of a piece overlap.
    double seconds = 1;
};
// One after the other, in a mixed order.
void drift(ArmaturePlan& plan, const Drift& drift) {
    for (int i = 0; i < drift.count; ++i) {
        const std::string bone = drift.picture + std::to_string(i);
        const Point at = drift.start + drift.spread * (i / (drift.count - 1.0) - 0.5);
        const Point to = at + drift.way;
        // Starts fill the first 40 percent, and a flight takes 60. Steps of 3 mix the order: with
        // 7 pieces the places are 0, 3, 6, 2, 5, 1, 4, and the latest ends at 0.4 * 6 / 7 + 0.6,
        // about 94 percent of seconds.
        const double from = drift.seconds * 0.4 * (i * 3 % drift.count) / drift.count;
        const double until = from + drift.seconds * 0.6;
        plan.bone({.name = bone, .picture = drift.picture, .scale = i % 2 ? 0.7 : 1, .alpha = 0});
        plan.keys(bone, {{.at = from, .x = at.x, .y = at.y, .alpha = 0},
                         {.at = from + 0.1, .alpha = 1},
                         {.at = until - 0.2, .alpha = 1},
                         {.at = until, .x = to.x, .y = to.y, .alpha = 0}});
    }
}

// Adds both a picture and a bone called ring, so it fits once into a figure.
void groundRing(FigurePlan& figure, ArmaturePlan& plan, Color color, double seconds) {
    figure.picture("ring", {180, 180}, ripple(color));
    plan.bone({.name = "ring", .picture = "ring", .at = kGround});
    // The height is 0.4 of the width at both ends, 0.08 to 0.2 and 0.44 to 1.1, so the circle
    // keeps lying flat while it spreads.
    plan.keys("ring", {{.at = 0, .scaleX = 0.2, .scaleY = 0.08, .alpha = 1, .ease = "easeOut"},
                       {.at = seconds * 0.6, .alpha = 1},
                       {.at = seconds, .scaleX = 1.1, .scaleY = 0.44, .alpha = 0}});
}

// The lettering follows the height: 76 gives letters of 38, and 120 gives 60. The width has no
// part in it, so longer words need a wider picture.
Draw banner(std::string words, Color color) {
    return [=](Canvas& c) {
        ribbon(c, {4, 6, c.width() - 8, c.height() - 14}, color);
        const double size = c.height() * 0.5;
        c.write(words, {0, 0, c.width(), c.height() - 10},
                {.size = size,
                 .paint = goldPaint(-size / 2, size / 2),
                 .outlineWidth = size * 0.08,
                 .spacing = 4});
    };
}

// The client shows one of the six faces; it lies still well before the walk begins.
void die(FigurePlan& figure) {
    // The moment when the tumbling die is swapped for a face. The glow, the tumbling picture and
    // the faces share it, or a gap or a double die would show.
    constexpr double kLanding = 0.5;
    figure.picture("tumbling", {130, 130}, fitted(painterOf(Icon::Dice)));
    figure.picture("glow", {260, 260}, glow(kGold, 0.9));
    ArmaturePlan& plan = figure.armature("dice");
    plan.animation("roll", 0.9);
    plan.bone({.name = "glow", .picture = "glow"});
    plan.keys("glow", {{.at = kLanding, .scale = 0, .ease = "easeOut"}, {.at = kLanding + 0.2, .scale = 1}});
    plan.bone({.name = "tumbling", .picture = "tumbling"});
    // x and y have keys of their own at 0, so y can rise to -110 and drop with eases that leave
    // the sideways way alone. The -720 is two whole turns, which lands the die upright. The second
    // key at kLanding hides it at once, without a fade.
    plan.keys("tumbling", {{.at = 0, .x = 230, .turn = 0, .scale = 0.6, .alpha = 1},
                           {.at = 0, .y = 340, .ease = "easeOut"},
                           {.at = 0.3, .y = -110, .ease = "easeIn"},
                           {.at = kLanding, .x = 0, .y = 0, .turn = -720, .scale = 1.1, .alpha = 1},
                           {.at = kLanding, .alpha = 0}});
    // The six faces follow one course and appear together; their names, 1 to 6, tell them apart
    // for the choice.
    for (int pips = 1; pips <= 6; ++pips) {
        const std::string name = std::to_string(pips);
        figure.picture(name, {124, 124}, dieFace(pips));
        plan.bone({.name = name, .picture = name});
        // Settled at 0.72 of 0.9, which leaves 0.18 of stillness within the animation.
        plan.keys(name, {{.at = kLanding, .alpha = 0},
                         {.at = kLanding, .turn = 24, .scale = 1.3, .alpha = 1, .ease = "easeOutBack"},
                         {.at = kLanding + 0.22, .turn = 0, .scale = 1}});
    }
}

void send(FigurePlan& figure) {
    constexpr double kSeconds = 0.8;
    figure.picture("beam", {140, 300}, [](Canvas& c) {
        c.fill(
            Paint::line({0, 0}, {140, 0}, {{0, {kViolet, 0}}, {0.5, {0xFFFFFF, 0.95}}, {1, {kViolet, 0}}}));
        // A mask along the beam over what is painted already, so it has to follow the fill.
        c.fade(Paint::down(0, 300, {{0, {0, 0}}, {0.5, {0, 1}}, {0.92, {0, 1}}, {1, {0, 0}}}));
    });
    figure.picture("spark", {36, 36}, spark(0xD9B8FF));
    ArmaturePlan& plan = figure.armature("send");
    plan.animation("play", kSeconds);
    groundRing(figure, plan, kViolet, kSeconds);
    // The pivot lies near the foot, at 288 of 300, and stays on the ground, so scaleY grows the
    // beam upwards.
    plan.bone({.name = "beam", .picture = "beam", .at = kGround, .pivot = {0.5, 0.96}});
    plan.keys("beam", {{.at = 0, .scaleX = 0.2, .scaleY = 0.2, .ease = "easeOut"},
                       {.at = 0.3, .scaleX = 1.3, .scaleY = 1},
                       {.at = 0.55, .scaleX = 1.1, .ease = "easeIn"},
                       {.at = kSeconds, .scaleX = 0, .scaleY = 1.3}});
    drift(plan,
          {.picture = "spark", .start = kGround, .spread = {110, 0}, .way = {0, -220}, .seconds = kSeconds});
}

// Things that rise from the captain's tile.
std::function<void(FigurePlan&)> rising(Draw thing, Color color) {
    // Captures by value, since thing and color are used when the figure is planned, after this
    // call has returned.
    return [=](FigurePlan& figure) {
        constexpr double kSeconds = 1.1;
        figure.picture("thing", {44, 44}, thing);
        figure.picture("glow", {220, 220}, glow(color, 0.7));
        ArmaturePlan& plan = figure.armature("rise");
        plan.animation("play", kSeconds);
        groundRing(figure, plan, color, kSeconds);
        plan.bone({.name = "glow", .picture = "glow"});
        plan.keys("glow", {{.at = 0, .alpha = 0}, {.at = 0.2, .alpha = 1}, {.at = kSeconds, .alpha = 0}});
        drift(plan, {.picture = "thing",
                     .start = {0, 50},
                     .spread = {120, 0},
                     .way = {0, -160},
                     .seconds = kSeconds});
    };
}

void trap(FigurePlan& figure) {
    // fitted spreads the square of 100 in which the painter works over the picture, here 200. With
    // 11 and 9 points the two stars do not line up.
    figure.picture("blast", {200, 200}, fitted([](Canvas& c) {
                       solid(c, Path::star({50, 50}, 48, 11, 0.6), kCoral, {.shadow = 0});
                       c.fill(Path::star({50, 50}, 32, 9, 0.6), Paint::round({50, 50}, 32, 0xFFFFFF, kGold));
                   }));
    figure.picture("smoke", {70, 70}, [](Canvas& c) {
        c.layer({.blur = 4}, [&] { c.fill(Path::star({35, 35}, 27, 7, 0.8), Tone{0x4A4458, 0.85}); });
    });
    ArmaturePlan& plan = figure.armature("trap");
    plan.animation("play", 0.9);
    groundRing(figure, plan, kCoral, 0.6);
    burst(plan, {.picture = "smoke", .radius = 110, .from = 0.1, .seconds = 0.8});
    plan.bone({.name = "blast", .picture = "blast", .at = {0, 20}});
    popUp(plan, "blast", 0, 0.55);
}

// What changes the next roll, in the middle of the screen.
struct Weather {
    // The recipes below fill this by position, so the order of the fields matters: swapping spread
    // and way, both a Point, would still compile.
    Draw emblem;
    std::string name;
    Color color;
    Draw flake;
    Size flakeSize;
    Point spread;
    Point way;
};
std::function<void(FigurePlan&)> weather(Weather kind) {
    return [=](FigurePlan& figure) {
        constexpr double kSeconds = 1.3;
        figure.picture("glow", {400, 400}, glow(kind.color, 0.9));
        figure.picture("emblem", {220, 220}, fitted(kind.emblem));
        figure.picture("banner", {300, 76}, banner(kind.name, shaded(kind.color, 0.3)));
        figure.picture("flake", kind.flakeSize, kind.flake);
        ArmaturePlan& plan = figure.armature("weather");
        plan.animation("play", kSeconds);
        plan.bone({.name = "glow", .picture = "glow"});
        plan.bone({.name = "emblem", .picture = "emblem"});
        plan.bone({.name = "banner", .picture = "banner", .at = {0, 150}});
        popUp(plan, "glow", 0, kSeconds);
        popUp(plan, "banner", 0.15, kSeconds);
        // It ends as large as the icon that flies on from here.
        plan.keys("emblem", {{.at = 0, .scale = 0, .ease = "easeOutBack"},
                             {.at = 0.35, .scale = 1},
                             {.at = kSeconds - 0.2, .scale = 1},
                             {.at = kSeconds, .scale = 0.47}});
        // Starting half the way back makes the flight pass through the middle: wind, with a way of
        // 560, goes from -280 to 280.
        drift(plan, {.picture = "flake",
                     .start = kind.way * -0.5,
                     .spread = kind.spread,
                     .way = kind.way,
                     .count = 11,
                     .seconds = kSeconds});
    };
}

// The client puts the buff's picture in.
std::function<void(FigurePlan&)> blessing(std::string words, Color light, Color cloth, double rise) {
    // A positive rise sends the sparks up and a negative one down: 260 goes from y = 130 to -130,
    // and -260 the other way round.
    return [=](FigurePlan& figure) {
        constexpr double kSeconds = 1.4;
        figure.picture("rays", {440, 440}, rays(light));
        figure.picture("spark", {44, 44}, spark(light));
        figure.picture("banner", {320, 76}, banner(words, cloth));
        ArmaturePlan& plan = figure.armature("buff");
        plan.animation("play", kSeconds);
        plan.bone({.name = "rays", .picture = "rays"});
        // Has no picture of its own; code reaches it by this name, which must stay as it is.
        plan.bone({.name = "图层 2", .isForCode = true});
        plan.bone({.name = "banner", .picture = "banner", .at = {0, 150}});
        plan.keys("rays", {{.at = 0, .turn = 0, .scale = 0, .alpha = 1},
                           {.at = 0.3, .scale = 1},
                           {.at = kSeconds - 0.2, .alpha = 1},
                           {.at = kSeconds, .turn = 50, .alpha = 0}});
        // Keeps its full scale to the end, while rays and banner fade.
        plan.keys("图层 2", {{.at = 0, .scale = 0, .ease = "easeOutBack"}, {.at = 0.35, .scale = 1}});
        popUp(plan, "banner", 0.15, kSeconds);
        drift(plan, {.picture = "spark",
                     .start = {0, rise / 2},
                     .spread = {320, 0},
                     .way = {0, -rise},
                     .count = 10,
                     .seconds = kSeconds});
    };
}

void box(FigurePlan& figure) {
    constexpr double kOpens = 0.7;
    constexpr double kSeconds = 1.3;
    figure.picture("chest", {220, 220}, fitted(painterOf(Icon::Chest)));
    figure.picture("rays", {460, 460}, rays(0xFFD76A));
    figure.picture("flash", {360, 360}, glow(kGoldLight));
    figure.picture("coin", {48, 48}, fitted(painterOf(Icon::Coin)));
    ArmaturePlan& plan = figure.armature("box");
    plan.animation("play", kSeconds);
    plan.bone({.name = "rays", .picture = "rays"});
    plan.bone({.name = "chest", .picture = "chest"});
    plan.bone({.name = "flash", .picture = "flash"});
    // Scale is named at 0.61 and alpha at kOpens, so the swelling and the fade begin there and not
    // already with the fall.
    plan.keys("chest", {{.at = 0, .y = -220, .ease = "easeOutBounce"},
                        {.at = 0.35, .y = 0, .turn = 0},
                        {.at = 0.43, .turn = -9},
                        {.at = 0.52, .turn = 9},
                        {.at = 0.61, .turn = -9, .scale = 1},
                        {.at = kOpens, .turn = 0, .scale = 1.15, .alpha = 1},
                        {.at = kSeconds, .scale = 1.3, .alpha = 0}});
    popUp(plan, "rays", kOpens, kSeconds);
    // Starts 0.1 early, so that the flash has some size by the moment the chest opens.
    popUp(plan, "flash", kOpens - 0.1, kSeconds);
    burst(plan,
          {.picture = "coin", .count = 12, .radius = 230, .from = kOpens, .seconds = kSeconds - kOpens});
}

// A scuffle in a cloud of dust, and who has won it.
void scuffle(ArmaturePlan& plan, const std::string& outcome) {
    constexpr double kDecided = 0.9;
    constexpr double kSeconds = 1.8;
    plan.animation("play", kSeconds);
    plan.bone({.name = "dust", .picture = "dust", .at = {0, 70}});
    plan.bone({.name = "swords", .picture = "swords", .at = {0, 50}});
    plan.bone({.name = "outcome", .picture = outcome, .at = {0, -30}});
    std::vector<Key> dust;
    std::vector<Key> swords;
    // Keys every 0.1 up to 0.8. The dust turns on by 17 degrees and pulses on every second key;
    // the swords flip between -20 and 20 and swell on every third, so their pattern repeats after
    // six.
    for (int i = 0; i < 9; ++i) {
        dust.push_back({.at = i * 0.1, .turn = i * 17.0, .scale = i % 2 ? 1 : 0.85, .alpha = 1});
        swords.push_back(
            {.at = i * 0.1, .turn = i % 2 ? 20.0 : -20.0, .scale = i % 3 ? 0.9 : 1.15, .alpha = 1});
    }
    // The dust outlasts the swords by 0.2, so the outcome, due at kDecided, comes out of a
    // thinning cloud.
    dust.push_back({.at = kDecided + 0.2, .scale = 1.3, .alpha = 0});
    swords.push_back({.at = kDecided, .alpha = 0});
    plan.keys("dust", dust);
    plan.keys("swords", swords);
    burst(plan, {.picture = "star", .radius = 130, .from = 0.2});
    popUp(plan, "outcome", kDecided, kSeconds);
}

void battle(FigurePlan& figure) {
    figure.picture("dust", {210, 210}, [](Canvas& c) {
        // Puffs of 40 and 32 in turn reach at most 58 + 40 = 98 from the middle, inside the 105
        // there is. The plain circle painted after them hides the outlines where they overlap.
        for (int i = 0; i < 8; ++i)
            solid(c, Path::circle(Point{105, 105} + onCircle(i / 8.0, 58), i % 2 ? 32 : 40), kParchment,
                  {.shadow = 0});
        c.fill(Path::circle({105, 105}, 62), kParchment);
    });
    figure.picture("swords", {120, 120}, fitted(paintCrossedSwords));
    figure.picture("star", {36, 36}, fitted(painterOf(Icon::Star)));
    figure.picture("win", {220, 76}, banner("胜利", kCrimson));
    figure.picture("lose", {220, 76}, banner("失败", 0x4A5670));
    // Two armatures from one set of pictures, so win and lose play alike up to the outcome.
    scuffle(figure.armature("battle_win"), "win");
    scuffle(figure.armature("battle_lose"), "lose");
}

void cleared(FigurePlan& figure) {
    constexpr double kSeconds = 2.4;
    figure.picture("shade", {320, 320}, [](Canvas& c) {
        c.fill(Paint::round({160, 160}, 160, {{0, {kNight, 0.8}}, {0.55, {kNight, 0.6}}, {1, {kNight, 0}}}));
    });
    figure.picture("rays", {560, 560}, rays(0xFFD76A, 16));
    figure.picture("trophy", {210, 210}, fitted(painterOf(Icon::Trophy)));
    figure.picture("banner", {480, 120}, banner("顺利通关", kCrimson));
    figure.picture("star", {52, 52}, fitted(painterOf(Icon::Star)));
    ArmaturePlan& plan = figure.armature("tongguan");
    plan.animation("play", kSeconds);
    plan.bone({.name = "shade", .picture = "shade"});
    plan.bone({.name = "rays", .picture = "rays", .at = {0, -40}});
    plan.bone({.name = "trophy", .picture = "trophy", .at = {0, -70}});
    plan.bone({.name = "banner", .picture = "banner", .at = {0, 80}});
    // The shade is soft enough to enlarge: 320 times 2.8 covers 896.
    popUp(plan, "shade", 0, kSeconds, 2.8);
    plan.keys("rays", {{.at = 0, .turn = 0, .scale = 0, .alpha = 1},
                       {.at = 0.4, .scale = 1},
                       {.at = kSeconds - 0.2, .alpha = 1},
                       {.at = kSeconds, .turn = 70, .alpha = 0}});
    popUp(plan, "trophy", 0.1, kSeconds);
    popUp(plan, "banner", 0.3, kSeconds);
    burst(plan, {.picture = "star", .count = 14, .radius = 310, .from = 0.35, .seconds = 1.1});
}

// Has the colour of the bubbles in paintMarsh, so flake and emblem match; a change belongs in
// both.
void bubbleOfMud(Canvas& c) {
    solid(c, Path::circle({20, 20}, 16), 0xA9CF5E, {.outline = 1.5, .shadow = 0, .gloss = 0.9});
}

// Figures repeat picture names such as glow and banner in other sizes; the path given here tells
// them apart.
const Recipe kRecipe{[](Plan& plan) {
    const std::string copy = "texture/animations/copy/";
    planFigure(plan, "texture/animations/dice", die);
    planFigure(plan, "texture/animations/battle", battle);
    planFigure(plan, "texture/ui_animations/tongguan", cleared);
    planFigure(plan, copy + "send", send);
    planFigure(plan, copy + "trap", trap);
    planFigure(plan, copy + "box", box);
    planFigure(plan, copy + "cure", rising(fitted(painterOf(Icon::Heart)), 0x8FF0A0));
    planFigure(plan, copy + "point", rising(fitted(painterOf(Icon::Coin)), kGold));
    planFigure(plan, copy + "exp", rising(fitted(painterOf(Icon::Star)), 0x6AB8FF));
    planFigure(plan, copy + "buff", blessing("获得祝福", 0xFFD76A, kCrimson, 260));
    planFigure(plan, copy + "debuff", blessing("运气不佳", kViolet, 0x4A4468, -260));
    planFigure(
        plan, copy + "wind",
        weather({painterOf(Icon::Wind), "顺风", kShallows, streak(kFoam), {200, 14}, {0, 340}, {560, 0}}));
    // The sand starts around {240, -30} and ends around {-240, 30}, against the direction of the
    // wind above.
    planFigure(plan, copy + "desert",
               weather({paintDune, "流沙", 0xE0A040, streak(0xF3D08A), {150, 18}, {0, 340}, {-480, 60}}));
    // The bubbles stand side by side over 360 and rise from y = 130 to -130.
    planFigure(plan, copy + "marsh",
               weather({paintMarsh, "沼泽", kLeaf, bubbleOfMud, {40, 40}, {360, 0}, {0, -260}}));
}};

} // namespace
} // namespace content::dungeon
