/*
 * Builds the four animations of a skill's element from five pictures, four of them tinted with its
 * colour and the fifth its own mark. The helpers for a flash, a strike and a spray of sparks add
 * bones and keys to whatever armature they are given; a hit uses them once around the origin, and
 * a field repeats flash and strikes over five targets. The pictures must be registered under the
 * names the helpers use, and each helper call in one armature needs its own name for its bones. A
 * strike's number decides its side, its offset and its direction.
 */
#include "content/motion/figures/Element.h"

#include <cmath>
#include <numbers>

#include "content/motion/figures/Lights.h"

namespace content {
namespace {

// Lengths of the animations, and of one mark's life. The delays further down are chosen so that
// the last mark still ends in time; a longer mark life has to fit the field as well as the hit.
constexpr double kStartSeconds = 0.5;
constexpr double kHitSeconds = 0.6;
constexpr double kFieldSeconds = 1.0;
constexpr double kMarkSeconds = 0.35;

std::string numbered(const char* name, int number) {
    return name + std::to_string(number);
}

// Point on a circle, with share as a part of a full turn: 0 is to the right and, as y grows
// downwards, 0.25 is below. Shares above 1 simply go round again.
Point around(double share, double radius) {
    const double angle = 2 * std::numbers::pi * share;
    return {radius * std::cos(angle), radius * std::sin(angle)};
}

// A flash with a ring that runs out of it.
void flash(ArmaturePlan& plan, const std::string& name, Point at, double size, double start) {
    // Flash bones are planned ahead of the marks by both callers, which puts the light behind
    // them.
    plan.bone({.name = name + "Glow", .picture = "glow", .at = at, .alpha = 0});
    plan.keys(name + "Glow", {{.at = start, .scale = 0.3 * size, .alpha = 0, .ease = "easeOut"},
                              {.at = start + 0.08, .scale = size, .alpha = 1},
                              {.at = start + 0.4, .scale = 1.2 * size, .alpha = 0}});
    plan.bone({.name = name + "Ripple", .picture = "ripple", .at = at, .alpha = 0});
    // Two keys at the same time switch the ring on at once instead of fading it in; the first
    // keeps it dark until then.
    plan.keys(name + "Ripple", {{.at = start, .scale = 0.2 * size, .alpha = 0},
                                {.at = start, .scale = 0.2 * size, .alpha = 1, .ease = "easeOut"},
                                {.at = start + 0.4, .scale = 1.1 * size, .alpha = 0}});
}

// One mark of the element, on its way over a target.
void strike(ArmaturePlan& plan, const Element& element, const std::string& name, Point target, int number,
            double start) {
    // Six that follow each other land apart.
    constexpr double kSpread[] = {-0.2, 0.75, -0.85, 0.3, -0.5, 1};
    // The remainder lets callers pass numbers above 5. Odd places in the table are positive and
    // even ones negative, so the offset falls on the same side as the sign below.
    const double spread = kSpread[number % 6];
    plan.bone({.name = name, .picture = "mark", .at = target, .alpha = 0});
    const double end = start + kMarkSeconds;
    const double side = number % 2 ? 1 : -1;
    // Each case places its keys from the target itself, because a position in a key replaces that
    // of the bone. Apart from the slam, which begins at alpha 0 anyway, they open with a dark key
    // and a visible one at the same time.
    switch (element.strike) {
        case Strike::Cut:
            // The sign mirrors the whole cut: number 1 goes from the upper left to the lower
            // right, number 0 from the upper right to the lower left. The turn is named once and
            // so stays for the whole stroke.
            plan.keys(name, {{.at = start, .alpha = 0},
                             {.at = start,
                              .x = target.x - 46 * side,
                              .y = target.y - 40,
                              .turn = 35 * side,
                              .scaleX = side,
                              .scaleY = 0.3,
                              .alpha = 0.9,
                              .ease = "easeOut"},
                             {.at = start + 0.14,
                              .x = target.x + 10 * side,
                              .y = target.y + 10,
                              .scaleX = 1.2 * side,
                              .scaleY = 1.5,
                              .alpha = 1},
                             {.at = end, .scaleX = 0.2 * side, .scaleY = 1.8, .alpha = 0}});
            break;
        case Strike::Burst: {
            // Six numbers in a row share out the circle, 60 degrees apart, and the spread shifts
            // each by at most 7.2 degrees so that it looks less regular.
            const double share = number / 6.0 + 0.02 * spread;
            const Point far = target + around(share, 105);
            // A turn of 360 * share - 90 points the lower end of the upright mark outwards: one
            // that flies straight down, at share 0.25, is not turned at all.
            plan.keys(name, {{.at = start, .alpha = 0},
                             {.at = start,
                              .x = target.x,
                              .y = target.y,
                              .turn = 360 * share - 90,
                              .scale = 0.5,
                              .alpha = 1,
                              .ease = "easeOut"},
                             {.at = end - 0.1, .x = far.x, .y = far.y, .scale = 0.75, .alpha = 1},
                             {.at = end, .scale = 0.4, .alpha = 0}});
            break;
        }
        case Strike::Rise: {
            // The sideways offset is fixed for the whole way, from about -61 to 72, so the mark
            // climbs in a straight column from 90 below the target to 70 above it.
            const double x = target.x + 72 * spread;
            plan.keys(name,
                      {{.at = start, .alpha = 0},
                       {.at = start,
                        .x = x,
                        .y = target.y + 90,
                        .turn = 8 * side,
                        .scale = 0.3,
                        .alpha = 0.9,
                        .ease = "easeOut"},
                       {.at = start + 0.18, .y = target.y + 10, .turn = -6 * side, .scale = 1, .alpha = 1},
                       {.at = end, .y = target.y - 70, .scale = 0.6, .alpha = 0}});
            break;
        }
        case Strike::Fall: {
            const double x = target.x + 62 * spread;
            // Crosses 190 in 0.09 seconds, then dips to 0.3 and back to full strength like a
            // flicker before it narrows away.
            plan.keys(name,
                      {{.at = start, .alpha = 0},
                       {.at = start,
                        .x = x,
                        .y = target.y - 210,
                        .scaleX = 0.9,
                        .scaleY = 1.6,
                        .alpha = 0.8,
                        .ease = "easeIn"},
                       {.at = start + 0.09, .y = target.y - 20, .scaleX = 1.2, .scaleY = 1.8, .alpha = 1},
                       {.at = start + 0.16, .alpha = 0.3},
                       {.at = start + 0.2, .alpha = 1},
                       {.at = end, .scaleX = 0.3, .alpha = 0}});
            break;
        }
        case Strike::Slam:
            // Needs no position, as it stays on the target where its bone was put. It shrinks from
            // four times its size within 0.08 seconds, which reads as falling into the picture.
            plan.keys(name, {{.at = start, .turn = 25 * side, .scale = 4, .alpha = 0, .ease = "easeIn"},
                             {.at = start + 0.08, .turn = 0, .scale = 1.4, .alpha = 1},
                             {.at = end - 0.08, .scale = 1.55, .alpha = 1},
                             {.at = end, .scale = 2, .alpha = 0}});
            break;
    }
}

// Sprays count sparks evenly around a point, odd ones to the full reach and even ones to 0.7 of
// it: with a reach of 120 they stop at 120 and 84 in turn. They are gone 0.45 seconds after the
// start.
void sparks(ArmaturePlan& plan, const std::string& name, Point at, int count, double reach, double start) {
    for (int i = 0; i < count; ++i) {
        const std::string spark = numbered((name + "Spark").c_str(), i);
        const Point far = at + around((i + 0.4) / count, reach * (i % 2 ? 1 : 0.7));
        plan.bone({.name = spark, .picture = "spark", .at = at, .alpha = 0});
        plan.keys(spark, {{.at = start, .x = at.x, .y = at.y, .scale = 1, .alpha = 0},
                          {.at = start, .alpha = 1, .ease = "easeOut"},
                          {.at = start + 0.3, .x = far.x, .y = far.y, .alpha = 1},
                          {.at = start + 0.45, .scale = 0, .alpha = 0}});
    }
}

void start(ArmaturePlan& plan) {
    // Everything moves inwards: the ring closes, the sparks come in and the glow swells until it
    // bursts at the end.
    plan.animation("gather", kStartSeconds);
    plan.bone({.name = "glow", .picture = "glow", .alpha = 0});
    plan.keys("glow", {{.at = 0, .scale = 0.4, .alpha = 0},
                       {.at = 0.3, .scale = 1, .alpha = 0.9, .ease = "easeIn"},
                       {.at = kStartSeconds, .scale = 1.4, .alpha = 0}});
    plan.bone({.name = "ripple", .picture = "ripple", .alpha = 0});
    plan.keys("ripple", {{.at = 0, .scale = 1.5, .alpha = 0, .ease = "easeIn"},
                         {.at = 0.32, .scale = 0.2, .alpha = 1},
                         {.at = 0.36, .alpha = 0}});
    for (int i = 0; i < 8; ++i) {
        const Point far = around(i / 8.0, 130);
        const std::string spark = numbered("spark", i);
        plan.bone({.name = spark, .picture = "spark", .alpha = 0});
        // Each spark sets out 0.02 seconds after the one before and travels for 0.3. The last
        // leaves at 0.14 and arrives at 0.44, still inside the half second.
        plan.keys(spark,
                  {{.at = 0.02 * i, .x = far.x, .y = far.y, .scale = 0.3, .alpha = 0, .ease = "easeIn"},
                   {.at = 0.02 * i + 0.3, .x = 0, .y = 0, .scale = 1, .alpha = 1},
                   {.at = kStartSeconds, .alpha = 0}});
    }
}

// The client moves this one instead of playing it, so all of it shows at rest. Its head points downwards.
void fly(ArmaturePlan& plan) {
    // Turned by 90 degrees, the streak's right end points down. The pivot at 0.9 of its length
    // leaves 171 of its 190 trailing above the origin and 19 ahead of it.
    plan.bone({.name = "tail", .picture = "streak", .turn = 90, .pivot = {0.9, 0.5}});
    plan.bone({.name = "glow", .picture = "glow", .scale = 0.55});
    plan.bone({.name = "mark", .picture = "mark", .at = {0, -6}, .scale = 0.9});
    plan.animation("fly", 0.4, 0);
    plan.keys("glow", {{.at = 0, .scale = 0.55}, {.at = 0.2, .scale = 0.7}, {.at = 0.4, .scale = 0.55}});
}

void hit(ArmaturePlan& plan, const Element& element) {
    plan.animation("hit", kHitSeconds);
    flash(plan, "hit", {0, 0}, 1, 0.04);
    // Three cuts can be told apart as strokes, a burst needs six to fill its circle, and a slam is
    // a single blow.
    const int marks = element.strike == Strike::Slam ? 1 : element.strike == Strike::Cut ? 3 : 6;
    // Spreads the starts over the 0.25 seconds that one mark's life leaves free. Three cuts start
    // at 0, 0.083 and 0.167, the last ending at about 0.52; of six marks the last ends at about
    // 0.56.
    for (int i = 0; i < marks; ++i)
        strike(plan, element, numbered("mark", i), {0, 0}, i, (kHitSeconds - kMarkSeconds) * i / marks);
    sparks(plan, "hit", {0, 0}, 6, 120, 0.1);
}

// The ground shakes while it lands.
void field(ArmaturePlan& plan, const Element& element) {
    constexpr Point kTargets[] = {{-190, -40}, {170, -70}, {0, 10}, {-110, 80}, {200, 70}};
    plan.animation("field", kFieldSeconds);
    int number = 0;
    for (const Point target : kTargets) {
        // Taken before the number goes up in the next line. The fifth target starts at 0.4, its
        // last mark at 0.5, and that mark is over at 0.85, within the second.
        const double start = 0.1 * number;
        const std::string name = numbered("spot", number++);
        flash(plan, name, target, 1.1, start + 0.06);
        // The number has already gone up here, so the first target gets 1, 3 and 5 and the second
        // 2, 4 and 6. Steps of two set the three marks of a burst a third of a turn apart, and
        // keep the marks on one target to the same side.
        for (int i = 0; i < 3; ++i)
            strike(plan, element, name + numbered("Mark", i), target, 2 * i + number, start + 0.05 * i);
    }
    // Close to the first landing: a falling mark is down at 0.09 and a slam at 0.08.
    plan.label("shake_start", 0.1);
    plan.label("shake_end", 0.7);
}

} // namespace

void planElement(FigurePlan& figure, const Element& element) {
    figure.picture("glow", {230, 230}, glow(element.color));
    figure.picture("ripple", {240, 240}, ripple(element.color, 0.07));
    figure.picture("spark", {44, 44}, spark(element.color));
    figure.picture("streak", {190, 60}, streak(element.color));
    figure.picture("mark", {90, 130}, element.mark);
    start(figure.armature("start"));
    fly(figure.armature("fly"));
    hit(figure.armature("hit"), element);
    field(figure.armature("field"), element);
}

} // namespace content
