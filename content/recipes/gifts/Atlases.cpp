/*
 * Paints the pictures of the gift bag and the task list into an atlas each, and plans an animation
 * of two sparks running along a lit frame. Some painters draw straight onto the canvas at fixed
 * coordinates; others are made by functions such as band and goldArrow, which return a painter
 * holding copies of its values. drawGiftBag and drawTasks pair the painters with names and sizes,
 * and the recipe at the end ties them and the animation to their output paths. litFrame serves
 * both the gift bag's atlas and the animation, so a change to it shows in both.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"

namespace content {

namespace {

using namespace palette;

// Painted from back to front: steam, foot, bowl, rim, broth, noodles, toppings and last the
// chopsticks. Each step covers part of the ones before it, so the order matters.
void noodles(Canvas& canvas) {
    for (double x : {100, 140, 180})
        canvas.stroke(Path::thread({{x, 60}, {x - 9, 44}, {x + 8, 26}, {x, 8}}), Tone{kFoam, 0.6}, 6);
    // The bowl, painted next, hides the upper part of this foot. Its curve is lowest at 2 * 0.125
    // * 92 + 2 * 0.375 * 215, about 184, so in the middle the foot shows from there to 196.
    solid(canvas, Path::box({100, 176, 80, 20}, 6), shaded(kCrimson, 0.3));
    solid(canvas, Path().move({20, 92}).curve({24, 215}, {256, 215}, {260, 92}).close(), kCrimson);
    for (double x : {84, 140, 196})
        canvas.stroke(waveCurl({x, 152}, 13), kGoldLight, 3);
    solid(canvas, Path::oval({140, 92}, 120, 36), kParchment);
    canvas.fill(Path::oval({140, 93}, 107, 28), 0xD9923C);
    // Seven strands, 6.5 apart, lie from y = 72 to 111, inside the broth's 65 to 121.
    for (int strand = 0; strand < 7; ++strand) {
        const double y = 72 + strand * 6.5;
        canvas.stroke(Path::thread({{84, y + 4}, {112, y - 4}, {140, y + 2}, {168, y - 5}, {196, y + 3}}),
                      kGoldLight, 4);
    }
    const Relief topping{.outline = 1.5, .shadow = 0.25};
    solid(canvas, Path::oval({78, 90}, 27, 15), 0xFFFBF0, topping);
    canvas.fill(Path::oval({78, 89}, 13, 8), 0xF7A21B);
    for (Point slice : {Point{202, 86}, Point{182, 100}})
        solid(canvas, Path::oval(slice, 26, 13), 0xD98068, topping);
    for (Point leek : {Point{126, 84}, Point{142, 96}, Point{152, 78}, Point{116, 102}})
        solid(canvas, Path::oval(leek, 6, 4), kLeaf, {.outline = 1, .shadow = 0});
    for (double y : {22, 36})
        solid(canvas, Path::polygon({{158, 76}, {266, y}, {270, y + 7}, {160, 80}}), kWoodLight, topping);
}

void litFrame(Canvas& canvas) {
    const Path edge = Path::box({14, 14, 112, 112}, 14);
    // The wide blurred stroke is the glow and goes under the sharp line. It reaches 8 outwards
    // from an edge set in by 14, which leaves 6 for the blur before the picture ends.
    canvas.layer({.blur = 6}, [&] { canvas.stroke(edge, kGold, 16); });
    canvas.fill(edge, Tone{kGoldLight, 0.22});
    canvas.stroke(edge, 0xFFFBE0, 6);
}

void startKnob(Canvas& canvas) {
    golden(canvas, Path::circle({62, 60}, 56));
    solid(canvas, Path::circle({62, 60}, 47), kCoral, {.outline = 2, .shadow = 0});
}

void reelWindow(Canvas& canvas) {
    const Path window = Path::box(canvas.area(), 6);
    // Light in the middle and dark at both ends, which makes the flat window look like a round
    // drum. The 150 is the picture's height in drawGiftBag and must follow it.
    canvas.fill(
        window,
        Paint::down(0, 150,
                    {{0, kWoodLight}, {0.3, kParchment}, {0.5, 0xFFFDF4}, {0.7, kParchment}, {1, kWood}}));
    canvas.stroke(window, kInk, 2);
}

void lever(Canvas& canvas) {
    // The rod goes first, so that the ball, which reaches down to y = 59, covers its upper end at
    // 40. Both are centred on x = 35.
    solid(canvas, Path::box({29, 40, 12, 84}, 5), kSteel, {.outline = 2});
    solid(canvas, Path::circle({35, 32}, 27), kCoral);
    sparkle(canvas, {25, 21}, 9);
}

Draw goldArrow(std::vector<Point> corners) {
    return [corners](Canvas& canvas) { golden(canvas, Path::polygon(corners), {.outline = 2}); };
}

Draw band(Color color, std::string text, double size) {
    return [=](Canvas& canvas) {
        const Rectangle area{1, 1, canvas.width() - 2, canvas.height() - 3};
        // A corner of half the height makes the ends fully round: a picture 52 high gives an area
        // of 49 and a radius of 24.5.
        solid(canvas, Path::box(area, area.height / 2), color, {.outline = 1.5, .shadow = 0});
        // Without text the band stays plain and the size is not used.
        if (!text.empty())
            canvas.write(
                text, area,
                {.size = size, .paint = kGoldLight, .face = Lettering::Face::Sans, .outlineWidth = 2});
    };
}

void drawGiftBag(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("礼包"));
    atlas.add("turn_left", {40, 40}, knob(ButtonStyle::Plain, Icon::Left));
    atlas.add("turn_right", {40, 40}, knob(ButtonStyle::Plain, Icon::Right));
    atlas.add("tip", {400, 52}, band(kLeafDark, "首充好礼已寄到邮箱", 25));
    atlas.add("energy", {280, 204}, noodles);
    atlas.add("weal/frame", {140, 140}, litFrame);
    atlas.add("weal/btn", {124, 124}, startKnob);
    atlas.add("weal/label", {80, 48}, caption("开始"));
    atlas.add("goldpoint_lucky/icon", {34, 34}, picture(Icon::Star));
    atlas.add("laba/shape", {60, 150}, reelWindow);
    atlas.add("laba/btn2", {70, 124}, lever);
    atlas.addGlyphs("laba/font/", "0123456789", 96,
                    {.size = 76, .paint = kCrimson, .face = Lettering::Face::Sans, .outlineWidth = 2});
    // The corners go round the outline in order. The tip at (24, 46) makes this arrow point down,
    // while the bank's, with its tip at (84, 30), points right.
    atlas.add("pointer", {48, 52},
              goldArrow({{15, 4}, {33, 4}, {33, 24}, {44, 24}, {24, 46}, {4, 24}, {15, 24}}));
    atlas.add("bank/arrow", {90, 64},
              goldArrow({{5, 21}, {50, 21}, {50, 5}, {84, 30}, {50, 56}, {50, 40}, {5, 40}}));
}

void drawTasks(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("任务"));
    atlas.add("day_desc", {116, 27}, band(kWood, "", 0));
    atlas.add("recommend_icon", {52, 28}, band(kCrimson, "推荐", 16));
}

// Two sparks chase each other round the day that can be claimed.
void signInShine(FigurePlan& figure) {
    // The animation brings its own pictures; the bones below refer to them by these names.
    figure.picture("frame", {140, 140}, litFrame);
    figure.picture("spark", {44, 44}, spark(kGoldLight));
    ArmaturePlan& shine = figure.armature("shine");
    shine.bone({.name = "frame", .picture = "frame", .scale = 0.98});
    shine.bone({.name = "first", .picture = "spark"});
    shine.bone({.name = "second", .picture = "spark"});
    shine.animation("shine", 2, 0);
    shine.keys("frame", {{.at = 0, .alpha = 1}, {.at = 1, .alpha = 0.45}, {.at = 2, .alpha = 1}});
    // Each spark runs along two sides only: the first goes from the upper left over the upper
    // right to the lower right, the second the opposite way round the middle. After 2 seconds each
    // stands where the other began, and as they look alike, a repeat seems to carry them on round
    // the frame. The distance of 54 keeps them close to the frame's edge, which is 56 from the
    // middle before its scale of 0.98.
    for (const auto& [bone, far] : {std::pair{"first", 54.0}, std::pair{"second", -54.0}})
        shine.keys(
            bone,
            {{.at = 0, .x = -far, .y = -far}, {.at = 1, .x = far, .y = -far}, {.at = 2, .x = far, .y = far}});
}

const Recipe kRecipe{[](Plan& plan) {
    plan.atlas("texture/gift_bag/gift_bag", drawGiftBag);
    plan.atlas("texture/task/task", drawTasks);
    planFigure(plan, "texture/animations/login_shine", signInShine);
}};

} // namespace

} // namespace content
