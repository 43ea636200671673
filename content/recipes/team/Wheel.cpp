/*
 * Plans one figure with three versions of a prize wheel, which differ in colour and in the picture
 * of the prize. The function shows registers the pictures that the versions share and calls
 * addShow once for each version. That builds a tree of bones: the wheel carries the bulbs, the
 * prizes, the jester and an arm without a picture, and the arm carries the light and the pointer.
 * Then runLight works out the timing, opens the animation, turns the arm and sets nine labels, one
 * for each prize. It returns the length, which addShow needs for the bulbs and the nods.
 */
#include <cmath>
#include <numbers>

#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"
#include "content/recipes/team/Parts.h"

// The show of a draw: a jester's wheel with nine prizes, round which a light runs ever more slowly.
namespace content::team {
namespace {

using namespace palette;

constexpr int kPrizes = 9;
constexpr int kFastLaps = 2;
// Light and prizes share this distance from the middle, so the light stops right over a prize.
constexpr double kRadius = 176;
// The wheel swings into view during this time, and the light waits at the first prize until it is
// over.
constexpr double kArrival = 0.4; // Seconds.
constexpr double kFastStep = 0.065;
constexpr int kSlowSteps = 13; // The last ones; each takes longer than the one before.
constexpr double kSlowing = 1.15;

// Share 0 is at the top and the way round is clockwise, as y grows downwards: 0.25 of a turn gives
// {radius, 0}.
Point onRing(double share, double radius) {
    const double angle = 2 * std::numbers::pi * share;
    return {radius * std::sin(angle), -radius * std::cos(angle)};
}

Draw wheel(Color color) {
    return [=](Canvas& canvas) {
        const Point middle{canvas.width() / 2, canvas.height() / 2};
        golden(canvas, Path::circle(middle, 256), {.outline = 2});
        canvas.stroke(Path::circle(middle, 240), kWoodDark, 20);
        canvas.fill(Path::circle(middle, 230),
                    Paint::round(middle, 230, lit(color, 0.2), mix(color, kNight, 0.7)));
        // The half step puts the spokes between the prizes: spokes at 20, 60, 100 degrees and so
        // on, prizes at 0, 40, 80.
        for (int index = 0; index < kPrizes; ++index)
            canvas.stroke(Path::lines({middle, middle + onRing((index + 0.5) / kPrizes, 230)}),
                          Tone{kGold, 0.8}, 3);
        canvas.stroke(Path::circle(middle, 230), kGold, 3);
        golden(canvas, Path::circle(middle, 112), {.outline = 2});
        canvas.fill(Path::circle(middle, 104), Paint::round(middle, 104, kLagoon, kNight));
    };
}

void bulbs(Canvas& canvas) {
    const Point middle{canvas.width() / 2, canvas.height() / 2};
    // Two bulbs for each prize stand 20 degrees apart. Their outer edge, 241 + 15 = 256, stays
    // inside the half width of 260 that the picture has.
    for (int index = 0; index < 2 * kPrizes; ++index) {
        const Point at = middle + onRing(index / (2.0 * kPrizes), 241);
        canvas.fill(Path::circle(at, 15),
                    Paint::round(at, 15, {{0, 0xFFFFFF}, {0.35, kGoldLight}, {1, {kGold, 0}}}));
    }
}

void jester(Canvas& canvas) {
    // Everything below is measured from a point in the face, a little under the middle of the 220
    // by 220 picture.
    canvas.placed({.at = {110, 130}}, [&] {
        // The collar comes first so that the face covers its upper part. Odd points, -1 included,
        // leave a remainder other than zero and become gold.
        for (int point = -2; point <= 2; ++point)
            solid(canvas, Path::star({point * 24.0, 62 - std::abs(point) * 7.0}, 22, 4, 0.6),
                  point % 2 ? kGold : kFoam, {.outline = 1.5});
        solid(canvas, Path::oval({0, 8}, 54, 52), 0xFFEBDA, {.outline = 2});
        struct Horn {
            Point root, over, tip;
            Color color;
        };
        for (const Horn& horn : {Horn{{-4, -22}, {-56, -96}, {-92, -30}, kCrimson},
                                 {{4, -22}, {56, -96}, {92, -30}, kViolet},
                                 {{0, -14}, {-6, -70}, {10, -112}, kLagoon}}) {
            solid(canvas, Path::blade(horn.root, horn.over, horn.tip, 50, 0.3), horn.color, {.outline = 2});
            golden(canvas, Path::circle(horn.tip, 11), {.outline = 1.5});
        }
        // The band follows the horns, since it has to cover their lower ends.
        golden(canvas, Path::box({-54, -36, 108, 18}, 9), {.outline = 1.5});
        for (double side : {-1.0, 1.0}) {
            canvas.fill(Path::star({side * 24, 2}, 19, 4, 0.45), Tone{side < 0 ? kLagoon : kCrimson, 0.55});
            canvas.stroke(Path().move({side * 14, 5}).bend({side * 24, -9}, {side * 34, 5}), kInk, 4);
        }
        const Path mouth = Path().move({-29, 27}).bend({0, 38}, {29, 27}).bend({0, 70}, {-29, 27}).close();
        canvas.fill(mouth, kCrimson);
        canvas.stroke(mouth, kInk, 2);
        solid(canvas, Path::circle({0, 18}, 11), kCoral, {.outline = 1.5, .shadow = 0});
    });
}

// The numbers fit a picture of 82 by 106, the size that addShow is given for the cards; another
// size would leave the card off centre.
Draw cardBack(Color color, Icon mark) {
    return [=](Canvas& canvas) {
        golden(canvas, Path::box({4, 4, 74, 96}, 8), {.outline = 1.5});
        solid(canvas, Path::box({9, 9, 64, 86}, 5), color, {.outline = 1, .shadow = 0});
        icon(canvas, mark, {15, 26, 52, 52});
    };
}

// Begins the animation: the light, with a label at each place where it may stop. Returns its seconds.
double runLight(ArmaturePlan& show) {
    // Three laps of nine make 27 places. The last 13 are slow, so the slowing sets in at place 14,
    // in the middle of the second lap, whatever the name of kFastLaps suggests.
    constexpr int kPlaces = (kFastLaps + 1) * kPrizes;
    std::vector<Key> turns{{.at = 0, .turn = 0}};
    std::vector<double> rests;
    double time = kArrival;
    double step = kFastStep;
    for (int place = 0; place < kPlaces; ++place) {
        // Fourteen steps keep 0.065 seconds; after that each is 1.15 times the one before, up to
        // about 0.4 seconds for the last.
        step *= place < kPlaces - kSlowSteps ? 1 : kSlowing;
        // Two keys with the same turn hold the light still for 70 percent of the step; it moves on
        // in the other 30. The turn is not cut back at 360, because the arm would then run
        // backwards at the start of a new lap.
        for (double at : {time, time + step * 0.7})
            turns.push_back({.at = at, .turn = 360.0 * place / kPrizes});
        // At 60 percent of the step the light is still held, so a stop at this time finds it
        // exactly on its prize.
        rests.push_back(time + step * 0.6);
        time += step;
    }
    // The length is known once the loop has added up the steps, about 3.88 seconds, so the
    // animation is opened here and the gathered keys follow.
    show.animation("draw", time);
    show.keys("arm", turns);
    // Labels count from 1 and lie in the last lap: prize 1 takes rest 18, at the top of the wheel,
    // and prize 9 takes rest 26.
    for (int prize = 1; prize <= kPrizes; ++prize)
        show.label(std::to_string(prize), rests[kFastLaps * kPrizes + prize - 1]);
    return time;
}

// The number is part of the names of the wheel, the prize and the armature, which keeps the three
// versions apart within one figure.
void addShow(FigurePlan& figure, const std::string& number, Color color, Size prizeSize, Draw prize) {
    figure.picture("wheel" + number, {530, 530}, wheel(color));
    figure.picture("prize" + number, prizeSize, std::move(prize));
    ArmaturePlan& show = figure.armature("召唤动画-小丑" + number);
    show.bone({.name = "wheel", .picture = "wheel" + number});
    show.bone({.name = "bulbs", .picture = "bulbs", .parent = "wheel"});
    // The arm sits at the hub, so turning this single bone carries both light and pointer round in
    // step.
    show.bone({.name = "arm", .parent = "wheel"});
    show.bone({.name = "light", .picture = "light", .parent = "arm", .at = {0, -kRadius}});
    for (int index = 0; index < kPrizes; ++index) {
        // The same share gives a prize its place and its turn, so that its top points outwards.
        const double share = static_cast<double>(index) / kPrizes;
        show.bone({.name = "prize" + std::to_string(index),
                   .picture = "prize" + number,
                   .parent = "wheel",
                   .at = onRing(share, kRadius),
                   .turn = 360 * share});
    }
    show.bone({.name = "pointer", .picture = "pointer", .parent = "arm", .at = {0, -116}});
    show.bone({.name = "jester", .picture = "jester", .parent = "wheel", .at = {0, -8}, .scale = 0.9});
    // Has to come before the keys below, because it opens the animation they belong to.
    const double seconds = runLight(show);
    show.keys("wheel", {{.at = 0, .turn = -90, .scale = 0.1, .ease = "easeOutBack"},
                        {.at = kArrival, .turn = 0, .scale = 1}});
    // 160 degrees are eight gaps between bulbs, so the ring of bulbs ends looking as it began.
    show.keys("bulbs", {{.at = 0, .turn = 0}, {.at = seconds, .turn = -160}});
    std::vector<Key> nods;
    // A nod every quarter of a second, to the left and right in turn; with 3.88 seconds there are
    // 16 keys, the last at 3.75.
    for (int beat = 0; beat * 0.25 < seconds; ++beat)
        nods.push_back({.at = beat * 0.25, .turn = beat % 2 ? 8 : -8, .ease = "easeOut"});
    show.keys("jester", nods);
}

void shows(FigurePlan& figure) {
    figure.picture("bulbs", {520, 520}, bulbs);
    figure.picture("jester", {220, 220}, jester);
    figure.picture("light", {210, 210}, [](Canvas& canvas) {
        glow(0xFFE27A)(canvas);
        glow(0xFFF6C8)(canvas);
    });
    figure.picture("pointer", {44, 40}, [](Canvas& canvas) {
        solid(canvas, Path::polygon({{22, 4}, {39, 34}, {5, 34}}), kCoral, {.outline = 2});
    });
    addShow(figure, "01", kLagoon, {92, 92}, picture(Icon::Chest));
    addShow(figure, "02", kViolet, {82, 106}, cardBack(kDeep, Icon::Compass));
    addShow(figure, "03", kCrimson, {82, 106}, cardBack(kWoodDark, Icon::Star));
}

const Recipe kRecipe{[](Plan& plan) { planFigure(plan, "texture/ui_animations/summon", shows); }};

} // namespace
} // namespace content::team
