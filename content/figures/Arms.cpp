/*
 * Paints arms in stages, upper arm, forearm and hand, as smooth shapes between the joints of a
 * pose. Thicknesses follow from the frame's arm width, and colours from the sleeve or, where it
 * leaves the arm bare, from the look's skin. Limbs and cuffs are built from a direction of length
 * 1 and its quarter turn, so they fit an arm at whatever angle. Later paint covers earlier paint,
 * so a forearm has to be painted before its hand. Y grows downwards.
 */
#include <cmath>
#include <numbers>

#include "content/figures/Arms.h"

namespace content::figure {
namespace {

using namespace palette;

// How far short of the hand's point a forearm ends; the hand painted there covers the gap.
constexpr double kWristBeforeHand = 9;

// Two points that coincide have no direction, so straight down stands in for it and nothing is
// divided by 0.
Point unit(Point p) {
    const double length = std::hypot(p.x, p.y);
    return length > 0 ? p * (1 / length) : Point{0, 1};
}

// From joint to joint, round at both ends, a little fuller above the middle.
Path limb(Point from, Point to, double first, double last) {
    const Point along = to - from;
    const Point way = unit(along);
    const Point side{-way.y, way.x};
    // `first` and `last` are half widths. The larger one grows by 6%: 10 and 8 give 10.6, which
    // pulls the outline outwards about a third of the way along.
    const double full = std::max(first, last) * 1.06;
    // The control points of the round ends lie 1.2 half widths beyond the joint, which carries the
    // outline 0.75 * 1.2 = 0.9 half widths past it. So two limbs that share a joint overlap there,
    // and a bent elbow shows no gap.
    return Path()
        .move(from + side * first)
        .curve(from + along * 0.35 + side * full, from + along * 0.7 + side * last, to + side * last)
        .curve(to + side * last + way * last * 1.2, to - side * last + way * last * 1.2, to - side * last)
        .curve(from + along * 0.7 - side * last, from + along * 0.35 - side * full, from - side * first)
        .curve(from - side * first - way * first * 1.2, from + side * first - way * first * 1.2,
               from + side * first)
        .close();
}

// A ring round an arm, where `at` is its middle and `way` leads to the hand.
Path ring(Point at, Point way, double halfWidth, double height) {
    const Point side = Point{-way.y, way.x} * halfWidth;
    const Point half = way * (height / 2);
    // Both edges bow towards the hand, which makes the flat band look as if it ran round the arm.
    return Path()
        .move(at - half + side)
        .line(at + half + side)
        .bend(at + half * 1.7, at + half - side)
        .line(at - half - side)
        .bend(at - half * 0.3, at - half + side)
        .close();
}

// Trims a sleeve near the wrist. `width` is half the arm's thickness there, and the small amounts
// added to it let the trimming stand out from the arm.
void cuff(Canvas& canvas, const Sleeve& sleeve, Point elbow, Point wrist, double width) {
    const Point way = unit(wrist - elbow);
    const double length = std::hypot(wrist.x - elbow.x, wrist.y - elbow.y);
    // Counts from the wrist back to the elbow; a negative distance reaches over the hand. The
    // limit keeps trimmings on a short forearm: with 40 from elbow to wrist, at(40) lands 32
    // before the wrist.
    const auto at = [&](double beforeWrist) { return wrist - way * std::min(beforeWrist, length * 0.8); };
    switch (sleeve.cuff) {
        case Cuff::None:
            return;
        case Cuff::Band:
            return part(canvas, ring(at(5), way, width + 1, 9), sleeve.trim);
        case Cuff::Turned:
            // The white ring spans from 6 beyond the wrist to 2 before it. The turned cloth,
            // painted after it, starts at 1, so no gap opens between them.
            part(canvas, ring(at(-2), way, width * 0.95, 8), 0xFBF6E8);
            part(canvas, ring(at(10), way, width + 4, 18), sleeve.trim);
            return button(canvas, at(10) + Point{-way.y, way.x} * (width * 0.5), 2.6);
        case Cuff::Flared: {
            const Point side{-way.y, way.x};
            const Path bell = Path()
                                  .move(at(40) + side * width)
                                  .bend(at(14) + side * width, at(-4) + side * (width + 13))
                                  .bend(at(-12), at(-4) - side * (width + 13))
                                  .bend(at(14) - side * width, at(40) - side * width)
                                  .close();
            part(canvas, bell, sleeve.cloth);
            return canvas.inside(bell, [&] {
                // Repeats the bell's lower edge, so both curves must change together. The bell
                // bounds the line, so its outer half is cut off.
                canvas.stroke(
                    Path().move(at(-4) + side * (width + 13)).bend(at(-12), at(-4) - side * (width + 13)),
                    sleeve.trim, 9);
            });
        }
        case Cuff::Lace:
            // The middles lie 0.8 widths apart with a radius of 0.6, so neighbours overlap into a
            // scalloped edge. The band comes last and covers their upper parts.
            for (double across : {-1.0, 0.0, 1.0})
                part(canvas,
                     Path::circle(at(-1) + Point{-way.y, way.x} * (across * width * 0.8), width * 0.6),
                     0xFFFFFF, 0.2);
            return part(canvas, ring(at(10), way, width + 2, 10), sleeve.trim);
        case Cuff::Wraps:
            // Painted from the elbow to the hand, 9 apart and 9 high, so that neighbours meet. The
            // sideways quarter in their direction tilts them by about 14 degrees.
            for (double before : {24.0, 15.0, 6.0})
                part(canvas, ring(at(before), unit(way + Point{-way.y, way.x} * 0.25), width + 0.6, 9),
                     sleeve.trim, 0.2);
            return;
        case Cuff::Bracer:
            part(canvas, ring(at(16), way, width + 1.6, 28), sleeve.trim);
            for (double before : {10.0, 22.0})
                canvas.stroke(ring(at(before), way, width + 1, 1), lineOf(sleeve.trim), 1.6);
            return;
        case Cuff::Plate:
            // Reaches from 33 to 7 before the wrist; the golden ring then spans 10 to 2 and hides
            // its lower edge.
            part(canvas, ring(at(20), way, width + 2.5, 26), sleeve.trim, 0.45);
            return part(canvas, ring(at(6), way, width + 5, 8), kGold);
    }
}

// A ball of striped cloth round the shoulder.
void puff(Canvas& canvas, const Sleeve& sleeve, Point joint, Point elbow, double width) {
    const Point along = elbow - joint;
    const Point side = Point{-unit(along).y, unit(along).x} * width;
    const Path ball = limb(joint + along * 0.1, joint + along * 0.44, width, width);
    part(canvas, ball, sleeve.puff);
    // The stripes start above the joint and end at 74% of the upper arm, well past the ball, which
    // cuts them off at its outline.
    canvas.inside(ball, [&] {
        for (double across : {-0.5, 0.0, 0.5})
            canvas.stroke(Path()
                              .move(joint + side * (across * 0.7) - along * 0.2)
                              .bend(joint + along * 0.27 + side * (across * 1.4),
                                    joint + along * 0.74 + side * (across * 0.7)),
                          sleeve.trim, 2.6);
    });
}

Color skinOf(const Look& look, const Sleeve& sleeve) {
    // A glove of 0 means bare skin, so 0 cannot serve as a glove's colour.
    return sleeve.glove != 0 ? sleeve.glove : look.skin;
}

// Four fingers and a thumb round a handle that stands upright at 0.
void grip(Canvas& canvas, Color skin, double size) {
    part(canvas, Path::box({-11 * size, -10 * size, 21 * size, 21 * size}, 8 * size), skin);
    // The fingers follow each other by 5.6 and are 6.6 high, so they overlap by 1 before scaling.
    // They come after the palm, since they close over it.
    for (int i = 0; i < 4; ++i)
        part(canvas, Path::box({-4 * size, (-11.5 + i * 5.6) * size, 16 * size, 6.6 * size}, 3.2 * size),
             skin, 0.2);
    part(canvas, Path::box({-12 * size, -9 * size, 14 * size, 7.5 * size}, 3.6 * size).turned(0.06), skin,
         0.2);
}

// Seen from its back, with the fingers curled towards `way`.
void fist(Canvas& canvas, Point at, Point way, Color skin, double size) {
    // The fist is drawn with its fingers pointing down. For an arm that hangs straight down the
    // angle is 0.25 of a turn, and 0.25 - 0.25 leaves it unturned.
    const double turns = std::atan2(way.y, way.x) / (2 * std::numbers::pi) - 0.25;
    canvas.placed({.at = at, .turns = turns}, [&] {
        part(canvas, Path::box({-11 * size, -12 * size, 22 * size, 24 * size}, 9 * size), skin);
        for (double x : {-4.5, 0.6, 5.6})
            canvas.stroke(Path::lines({{x * size, 3 * size}, {x * size, 10 * size}}), lineOf(skin), 1.6);
    });
}

// Held up to show what it carries.
void palm(Canvas& canvas, Point at, Color skin, double size) {
    canvas.placed({.at = at, .turns = -0.04}, [&] {
        // The outer two fingers end 4 lower than the middle ones, and all fan out by up to 0.03 of
        // a turn to either side.
        for (int i = 0; i < 4; ++i)
            part(canvas,
                 Path::box({(-12.5 + i * 6.2) * size, (i == 0 || i == 3 ? -21.0 : -25.0) * size, 6.6 * size,
                            22 * size},
                           3.2 * size)
                     .turned((i - 1.5) * 0.02),
                 skin, 0.2);
        // Comes after the fingers to cover their roots.
        part(canvas, Path::box({-13 * size, -8 * size, 25 * size, 20 * size}, 8 * size), skin);
        part(canvas, Path::box({8 * size, -8 * size, 7 * size, 18 * size}, 3.4 * size).turned(0.09), skin,
             0.2);
    });
}

} // namespace

// The sign of the elbow's x picks the shoulder, so an elbow must lie on its own side of the body;
// 0 counts as right.
void paintUpperArm(Canvas& canvas, const Look& look, const Frame& f, const Sleeve& sleeve, Point elbow) {
    const Point joint{(elbow.x < 0 ? -1 : 1) * (f.shoulders - f.arm * 0.2), 107};
    const double width = f.arm * 0.52;
    // A length above 1 covers the whole arm, forearm included. From there down to 0 the sleeve is
    // short and laid over bare skin: 0.5 covers 0.5 * 0.62 = 31% of the upper arm.
    const bool isCovered = sleeve.length > 1;
    part(canvas, limb(joint, elbow, width, width * 0.9), isCovered ? sleeve.cloth : look.skin);
    if (!isCovered && sleeve.length > 0)
        part(canvas, limb(joint, joint + (elbow - joint) * (sleeve.length * 0.62), width + 3, width + 4),
             sleeve.cloth);
    if (sleeve.puff != 0)
        puff(canvas, sleeve, joint, elbow, width + 8);
}

void paintForearm(Canvas& canvas, const Look& look, const Frame& f, const Sleeve& sleeve, const Arm& arm) {
    const Point way = unit(arm.hand - arm.elbow);
    const Point wrist = arm.hand - way * kWristBeforeHand;
    const double width = f.arm * 0.47;
    // Starts at 0.47 of the arm's width, where the upper arm ends at 0.52 * 0.9 = 0.468, so the
    // two run smoothly into each other.
    part(canvas, limb(arm.elbow, wrist, width, width * 0.78), sleeve.length > 1 ? sleeve.cloth : look.skin);
    cuff(canvas, sleeve, arm.elbow, wrist, width * 0.8);
}

void paintHand(Canvas& canvas, const Look& look, const Frame& f, const Sleeve& sleeve, const Arm& arm,
               Palm shape) {
    // An arm of 20 gives 0.72 + 0.24 = 0.96. paintGrip must use the same formula, or the two hands
    // of one person differ in size.
    const double size = 0.72 + f.arm * 0.012;
    if (shape == Palm::Open)
        return palm(canvas, arm.hand, skinOf(look, sleeve), size);
    // Every shape but the open palm ends up here.
    fist(canvas, arm.hand, unit(arm.hand - arm.elbow), skinOf(look, sleeve), size);
}

void paintGrip(Canvas& canvas, const Look& look, const Frame& f, const Sleeve& sleeve) {
    grip(canvas, skinOf(look, sleeve), 0.72 + f.arm * 0.012);
}

} // namespace content::figure
