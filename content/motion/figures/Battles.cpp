/*
 * Draws and times the animations around a battle: three openings where a slanted curtain of two
 * leaves shuts over the screen and parts again, the banner for a win or a loss, the round counter,
 * a light around a prize and the shine on the experience bar. The recipe at the end pairs each
 * folder with a function that gives the figure its pictures by name, then plans an armature whose
 * bones show them. Bones refer to pictures and parents by plain strings, so a renamed one must
 * change in both places. Times are in seconds and y grows downwards.
 */
#include "content/kit/Dice.h"
#include "content/kit/Frames.h"
#include "content/kit/Lettering.h"
#include "content/kit/Places.h"
#include "content/motion/figures/Emblems.h"
#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"

// How battles begin and end.
namespace content {
namespace {

using namespace palette;

struct Opening {
    const char* folder;
    const char* title;
    Place place;
    Color enemy;
    bool hasBars = false;
};
// The recipe loops over these rows, so a new row is all that another opening needs. A row that
// leaves out the last field gets no bars.
constexpr Opening kOpenings[] = {
    {"fight_start", "遭遇战", Place::Beach, kCrimson},
    {"fight_start_pvp", "强者对决", Place::Temple, 0xD0661C},
    {"fight_start_prison", "冲出牢笼", Place::Grotto, 0x5A2A8A, true},
};

constexpr Size kCurtain{640, 530}; // The curtain has two, which meet along a slant.
// How far the seam drops from the left edge to the right. In its own picture the upper leaf ends
// at 430 on the left and 530 on the right; the lower one starts at 0 and 100 and is placed at y
// 430, so both edges coincide. On a screen 960 high this holds only while the curtain's height is
// (960 + kSlant) / 2.
constexpr double kSlant = 100;
// Seconds on the timeline of the opening. The leaves have come to rest well before kShut and still
// stand a little after it; kOpen is the length of the whole animation.
constexpr double kShut = 1;
constexpr double kOpen = 1.6;

// Gives back a drawing rather than drawing at once, so text, size and rim are captured by value
// and outlive the call. Outline and gold scale with the size: at 140 the outline is 10 wide and
// the gold runs from -70 to 70.
Draw word(std::string text, double size, Color rim = 0x5A0E12) {
    return [=](Canvas& canvas) {
        canvas.write(text, canvas.area(),
                     {.size = size,
                      .paint = goldPaint(-size / 2, size / 2),
                      .outline = {rim, 1},
                      .outlineWidth = size / 14,
                      .shadowAlpha = 0.7,
                      .spacing = 3});
    };
}

// Paints one leaf over its whole rectangle and trims it to the slanted shape at the end, so the
// steps in between need not care about the seam.
void leaf(Canvas& canvas, const Opening& opening, bool isUpper) {
    const Color color = isUpper ? opening.enemy : Color{0x1C6CB8};
    const Point left{0, isUpper ? kCurtain.height - kSlant : 0};
    const Point right{kCurtain.width, left.y + kSlant};
    paintPlace(canvas, canvas.area(), opening.place,
               {.hour = isUpper ? Hour::Dusk : Hour::Noon, .seed = 2 + isUpper});
    // The wash runs in opposite directions on the two leaves. It is thin on the right of the upper
    // leaf and the left of the lower one, where the bones for code stand, and dense on the other
    // side, behind the title and the cry.
    canvas.fill(Paint::line({isUpper ? 640.0 : 0, 0}, {isUpper ? 0 : 640.0, 0},
                            {{0, {lit(color, 0.15), 0.55}}, {1, {shaded(color, 0.55), 0.88}}}));
    // The flag serves as the seed, 1 or 0, so the two leaves get different streaks.
    Dice dice(isUpper);
    for (int i = 0; i < 26; ++i) {
        const Point from{dice.between(-200, 560), dice.between(-40, kCurtain.height)};
        // A multiple of the seam's own direction, 640 across and 100 down, which keeps the streaks
        // parallel to it whatever their length.
        const Point way = Point{kCurtain.width, kSlant} * dice.between(0.3, 0.7);
        canvas.fill(Path::blade(from, from + way * 0.5, from + way, dice.between(2, 8)),
                    Tone{lit(color, 0.8), dice.between(0.1, 0.4)});
    }
    // Without bars the condition fails at once. With them nine are drawn, at x 30 to 606, each
    // reaching 20 past the top and bottom so that its outlined ends stay out of the picture.
    for (double x = 30; opening.hasBars && x < kCurtain.width; x += 72)
        solid(canvas, Path::box({x, -20, 13, kCurtain.height + 40}), 0x3C4254, {.outline = 2});
    // Both leaves draw the same bar along the seam and each keeps its own part of it, so the
    // halves join into one when the curtain shuts. It overhangs the sides by 20 to hide its ends.
    golden(canvas,
           Path::polygon(
               {left + Point{-20, -14}, right + Point{20, -8}, right + Point{20, 14}, left + Point{-20, 8}}),
           {.outline = 2});
    const double outer = isUpper ? 0 : kCurtain.height;
    const Point lap{0, isUpper ? 1.0 : -1.0}; // So that no light comes through the seam.
    // Has to come last: it trims the place, the wash, the streaks and the gold bar together. The
    // outline runs from the seam to the leaf's outer edge, which is the top for the upper leaf and
    // the bottom for the lower.
    canvas.cut(Path::polygon({left + lap, right + lap, {kCurtain.width, outer}, {0, outer}}));
}

// Comes in, stands while the curtain is shut, and goes the way it came.
void slide(ArmaturePlan& plan, const std::string& bone, Point at, Point away, double start) {
    // A later start also means an earlier leave, by half as much. With start 0 the bone rests from
    // 0.35 to 1.3 and is out at 1.6; with 0.3 it rests from 0.65 to 1.15 and is out at 1.45. The
    // keys stay in order only while start is below about 0.63.
    const Point out = at + away;
    plan.keys(bone, {{.at = start, .x = out.x, .y = out.y, .ease = "easeOutExpo"},
                     {.at = start + 0.35, .x = at.x, .y = at.y},
                     {.at = kShut + 0.3 - start / 2, .x = at.x, .y = at.y, .ease = "easeIn"},
                     {.at = kOpen - start / 2, .x = out.x, .y = out.y}});
}

void start(FigurePlan& figure, const Opening& opening) {
    figure.picture("upper", kCurtain, [&](Canvas& canvas) { leaf(canvas, opening, true); });
    figure.picture("lower", kCurtain, [&](Canvas& canvas) { leaf(canvas, opening, false); });
    figure.picture("versus", {240, 170}, word("VS", 140));
    figure.picture("title", {280, 90}, word(opening.title, 60));
    figure.picture("cry", {280, 90}, word("出战!", 64, kNight));
    figure.picture("rays", {400, 400}, rays(0xFFD76A, 16));
    ArmaturePlan& plan = figure.armature("battle start");
    // The pivot in the corner lets the leaves be placed by their top left, as the slides below do;
    // the other bones are placed by their middle.
    plan.bone({.name = "upper", .picture = "upper", .pivot = {0, 0}});
    plan.bone({.name = "lower", .picture = "lower", .pivot = {0, 0}});
    // The seam falls 100 over 640, close to 9 degrees, so the words lie along it, and their slides
    // of 340 by 54 follow the same slope.
    plan.bone({.name = "title", .picture = "title", .turn = 9});
    plan.bone({.name = "cry", .picture = "cry", .turn = 9});
    plan.bone({.name = "图层 7", .turn = 4, .scale = 0.9, .isForCode = true});
    plan.bone({.name = "图层 6", .turn = 4, .scale = 0.9, .isForCode = true});
    // The middle of the seam, halfway between (0, 430) and (640, 530).
    plan.bone({.name = "rays", .picture = "rays", .at = {320, 480}});
    plan.bone({.name = "versus", .picture = "versus", .at = {320, 480}});
    plan.animation("start", kOpen);
    slide(plan, "upper", {0, 0}, {0, -kCurtain.height}, 0);
    slide(plan, "lower", {0, 960 - kCurtain.height}, {0, kCurtain.height}, 0);
    slide(plan, "图层 7", {455, 385}, {420, 60}, 0.2);
    slide(plan, "图层 6", {165, 865}, {-420, -60}, 0.2);
    slide(plan, "title", {158, 210}, {-340, -54}, 0.3);
    slide(plan, "cry", {486, 750}, {340, 54}, 0.3);
    // Drops in from five times its size, dips to 0.9 on landing and settles. It has faded by 1.25,
    // just before the leaves begin to part at 1.3.
    plan.keys("versus", {{.at = 0.5, .scale = 5, .alpha = 0, .ease = "easeIn"},
                         {.at = 0.68, .scale = 0.9, .alpha = 1},
                         {.at = 0.78, .scale = 1},
                         {.at = kShut, .scale = 1, .alpha = 1, .ease = "easeIn"},
                         {.at = kShut + 0.25, .scale = 2.4, .alpha = 0}});
    // Bursts out at 0.66 as the letters land at 0.68, and is gone at 1.3, when the leaves move.
    plan.keys("rays", {{.at = 0.66, .turn = 0, .scale = 0, .alpha = 1, .ease = "easeOut"},
                       {.at = kShut, .turn = 30, .scale = 1.1, .alpha = 1},
                       {.at = kShut + 0.3, .turn = 50, .scale = 2.2, .alpha = 0}});
    // Marks a moment when both leaves stand still and cover the screen, so what lies behind them
    // can change unseen.
    plan.label("start", kShut);
}

// Win and loss share bones, timing and the animation name "show"; they differ in the armature's
// name, the pictures, and how the emblem and the sparks move.
void banner(FigurePlan& figure, Fortune fortune) {
    constexpr double kSeconds = 1.9;
    constexpr double kFade = kSeconds - 0.25;
    const bool isWon = fortune == Fortune::Victory;
    figure.picture("emblem", kEmblemSize, emblem(fortune));
    figure.picture("word", kVerdictSize, verdict(fortune));
    figure.picture("light", {360, 360}, isWon ? rays(0xFFD76A, 16) : glow(0x3C5A9C, 0.6));
    figure.picture("spark", {50, 50}, spark(isWon ? kGold : kSteel));
    ArmaturePlan& plan = figure.armature(isWon ? "win" : "lose");
    plan.animation("show", kSeconds);
    plan.bone(
        {.name = "all", .at = {isWon ? -12.0 : -21.0, 20}}); // The client puts them right of the middle.
    // The fade sits on the parent of the other bones, so the banner goes out as one from 1.65 on
    // and the children need no fade of their own.
    plan.keys("all", {{.at = kFade, .alpha = 1}, {.at = kSeconds, .alpha = 0}});
    plan.bone({.name = "light", .picture = "light", .parent = "all"});
    // The key at 0.6 names no turn, so the turn runs on from 0.2 to the end while the growth stops
    // at 2.
    plan.keys("light", {{.at = 0.2, .turn = 0, .scale = 0, .ease = "easeOut"},
                        {.at = 0.6, .scale = 2},
                        {.at = kSeconds, .turn = 70}});
    plan.bone({.name = "emblem", .picture = "emblem", .parent = "all"});
    // A won emblem springs up from nothing in 0.35 seconds; a lost one drops from 560 above and
    // bounces to rest at 0.5. Both end at scale 1.15.
    if (isWon)
        plan.keys("emblem", {{.at = 0, .scale = 0, .ease = "easeOutBack"}, {.at = 0.35, .scale = 1.15}});
    else
        plan.keys("emblem",
                  {{.at = 0, .y = -560, .scale = 1.15, .ease = "easeOutBounce"}, {.at = 0.5, .y = 0}});
    plan.bone({.name = "word", .picture = "word", .parent = "all", .at = {0, 55}});
    plan.keys("word", {{.at = 0.35, .scale = 4, .alpha = 0, .ease = "easeIn"},
                       {.at = 0.55, .scale = 1.15, .alpha = 1}});
    Dice dice(5);
    for (int i = 0; i < 18; ++i) {
        const std::string name = "spark" + std::to_string(i);
        const Point far{dice.between(-300, 300), dice.between(-260, 200)};
        plan.bone({.name = name, .picture = "spark", .parent = "all"});
        // The sparks start as the word lands at 0.55. For a win they shoot from the middle to
        // their far point; for a loss they appear 60 above it and sink, smaller. The last key
        // names no x, so they fall straight down while they shrink.
        plan.keys(name, {{.at = 0.55,
                          .x = isWon ? 0 : far.x,
                          .y = isWon ? 0 : far.y - 60,
                          .scale = 0,
                          .ease = "easeOutExpo"},
                         {.at = 1.1, .x = far.x, .y = far.y, .scale = dice.between(0.4, isWon ? 1.3 : 0.6)},
                         {.at = kSeconds, .y = far.y + 90, .scale = 0}});
    }
}

// "第 2/3 战". The client writes both numbers with the glyphs here, 32 closer than they are wide.
void bout(FigurePlan& figure) {
    constexpr double kSeconds = 1.2;
    // Makes one picture for each digit, "元件 0" to "元件 9". The braces around digit build a string
    // of that single character.
    for (char digit = '0'; digit <= '9'; ++digit)
        figure.picture(std::string("元件 ") + digit, {72, 96}, word({digit}, 70));
    figure.picture("band", {560, 130}, [](Canvas& canvas) { ribbon(canvas, {6, 6, 548, 118}); });
    figure.picture("first", {80, 80}, word("第", 56));
    figure.picture("stroke", {50, 80}, word("/", 56));
    figure.picture("last", {80, 80}, word("战", 56));
    ArmaturePlan& plan = figure.armature("bout");
    plan.bone({.name = "all"});
    plan.bone({.name = "band", .picture = "band", .parent = "all", .at = {0, 8}});
    plan.bone({.name = "first", .picture = "first", .parent = "all", .at = {-136, 0}});
    plan.bone({.name = "nums", .parent = "all"});
    // Both number bones show the picture of 1 as planned, at equal distances from the stroke.
    plan.bone({.name = "num01", .picture = "元件 1", .parent = "all", .at = {-46, 0}});
    plan.bone({.name = "stroke", .picture = "stroke", .parent = "all"});
    plan.bone({.name = "num02", .picture = "元件 1", .parent = "all", .at = {46, 0}});
    plan.bone({.name = "last", .picture = "last", .parent = "all", .at = {136, 0}});
    plan.animation("show", kSeconds);
    // Rushes in from the left, drifts only 16 to the right between 0.3 and 1 so that it can be
    // read, and leaves on the right.
    plan.keys("all", {{.at = 0, .x = -640, .ease = "easeOutExpo"},
                      {.at = 0.3, .x = -8},
                      {.at = 1, .x = 8, .ease = "easeIn"},
                      {.at = kSeconds, .x = 640}});
}

// A light runs once around the head of something won.
void headLight(FigurePlan& figure) {
    constexpr double kHalf = 54;
    figure.picture("glow", {170, 170}, glow(kGoldLight));
    figure.picture("spark", {60, 60}, spark(kGold));
    ArmaturePlan& plan = figure.armature("open");
    plan.animation("open", 0.5);
    plan.bone({.name = "glow", .picture = "glow"});
    plan.keys("glow", {{.at = 0, .alpha = 1}, {.at = 0.4, .alpha = 0}});
    // Two sparks start in opposite corners and each runs along two sides. The upper one goes from
    // (-54, -54) to (54, -54) and down to (54, 54); the lower one mirrors it, so together they
    // pass over the four sides in 0.4 seconds.
    for (double side : {-1.0, 1.0}) {
        const std::string name = side < 0 ? "upper" : "lower";
        const double corner = kHalf * side;
        plan.bone({.name = name, .picture = "spark"});
        plan.keys(name, {{.at = 0, .x = corner, .y = corner},
                         {.at = 0.2, .x = -corner, .y = corner},
                         {.at = 0.4, .y = -corner, .scale = 1},
                         {.at = 0.5, .scale = 0}});
    }
}

// Over the full bar of experience, from its middle.
void levelUp(FigurePlan& figure) {
    figure.picture("glow", {200, 200}, glow(kGold));
    figure.picture("streak", {200, 36}, streak(kGoldLight));
    figure.picture("word", {170, 64}, word("升级!", 44));
    ArmaturePlan& plan = figure.armature("expbar");
    plan.animation("shine", 0.7);
    plan.bone({.name = "glow", .picture = "glow"});
    // Unequal scales flatten the round glow to the shape of a bar, 400 by 60 at first and 560 by
    // 140 at the end.
    plan.keys("glow", {{.at = 0, .scaleX = 2, .scaleY = 0.3, .alpha = 1},
                       {.at = 0.7, .scaleX = 2.8, .scaleY = 0.7, .alpha = 0}});
    plan.bone({.name = "streak", .picture = "streak"});
    plan.keys("streak",
              {{.at = 0, .x = -130, .alpha = 1}, {.at = 0.3, .x = 100, .alpha = 1}, {.at = 0.4, .alpha = 0}});
    plan.bone({.name = "word", .picture = "word"});
    // The rise begins at 0.2, since the key at 0.55 names no y; that key only holds the word
    // opaque until the fade.
    plan.keys("word", {{.at = 0, .scale = 0, .ease = "easeOutBack"},
                       {.at = 0.2, .y = 0, .scale = 1},
                       {.at = 0.55, .alpha = 1},
                       {.at = 0.7, .y = -14, .alpha = 0}});
}

const Recipe kRecipe{[](Plan& plan) {
    // The openings live under another root than the figures below, and their folder comes from the
    // row.
    for (const Opening& opening : kOpenings)
        planFigure(plan, std::string("texture/ui_animations/") + opening.folder,
                   [&](FigurePlan& figure) { start(figure, opening); });
    planFigure(plan, "texture/animations/fightResultwin",
               [](FigurePlan& figure) { banner(figure, Fortune::Victory); });
    planFigure(plan, "texture/animations/fightResultlose",
               [](FigurePlan& figure) { banner(figure, Fortune::Defeat); });
    planFigure(plan, "texture/animations/fight_bout", bout);
    planFigure(plan, "texture/animations/truning_line", headLight);
    planFigure(plan, "texture/animations/expbar", levelUp);
}};

} // namespace
} // namespace content
