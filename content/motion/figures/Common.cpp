/*
 * Plans four animations that are not tied to one screen: the loading spinner, the show of a
 * reward, the ring of lights under a card and the sign for automatic rolling. Each function
 * registers its pictures, then plans bones and keys that refer to them by name, and the recipe at
 * the end ties it to a folder. The spinner, the ring and the sign loop, so their tracks must end
 * on the value they began with, or make the jump while invisible. The reward instead arrives in
 * stages and then stands.
 */
#include <cmath>
#include <numbers>

#include "content/kit/Frames.h"
#include "content/kit/Icons.h"
#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"

// The animations that all screens share.
namespace content {
namespace {

using namespace palette;

// A compass that looks for its way, in a ring of drops that light up one after the other.
void loading(FigurePlan& figure) {
    constexpr int kDrops = 10;
    constexpr double kSeconds = 1.2;
    figure.picture("shade", {190, 190}, [](Canvas& canvas) {
        // The darkness thins to nothing at the rim, so the shade shows no hard edge on whatever
        // lies below.
        canvas.fill(
            Path::circle({95, 95}, 95),
            Paint::round({95, 95}, 95, {{0, {kNight, 0.75}}, {0.6, {kNight, 0.6}}, {1, {kNight, 0}}}));
    });
    figure.picture("compass", {84, 84}, picture(Icon::Compass));
    figure.picture("drop", {20, 20}, [](Canvas& canvas) {
        solid(canvas, Path::circle({10, 10}, 7.5), kShallows, {.outline = 1.5, .shadow = 0});
    });
    ArmaturePlan& spinner = figure.armature("loading");
    spinner.bone({.name = "shade", .picture = "shade"});
    spinner.bone({.name = "compass", .picture = "compass"});
    // The 0 makes the animation repeat without end; the other looping figures here pass it too.
    spinner.animation("turn", kSeconds, 0);
    spinner.keys("compass", {{.at = 0, .turn = -9, .ease = "easeOutBack"},
                             {.at = kSeconds / 2, .turn = 9, .ease = "easeOutBack"},
                             {.at = kSeconds, .turn = -9}});
    for (int i = 0; i < kDrops; ++i) {
        const double angle = 2 * std::numbers::pi * i / kDrops;
        const std::string name = "drop" + std::to_string(i);
        // Sine for x and minus cosine for y put drop 0 at the top, at (0, -62), and let the
        // following ones go clockwise.
        spinner.bone({.name = name, .picture = "drop", .at = {62 * std::sin(angle), -62 * std::cos(angle)}});
        // Lit at its turn, then slowly out; the loop closes on itself.
        const double turn = kSeconds * i / kDrops;
        // Brightness some seconds after a drop was lit: it falls from 1 to 0.15 within 0.96
        // seconds and stays there. At 0.48 seconds it is 0.575.
        const auto after = [&](double seconds) {
            return 1 - 0.85 * std::min(1.0, seconds / (kSeconds * 0.8));
        };
        // What is left of the light when the loop ends. Drop 5 is lit at 0.6, so 0.6 seconds later
        // it still has about 0.47.
        const double left = after(kSeconds - turn);
        // The first and last keys are equal, so the loop has no jump. The two keys at the same
        // time make the drop flash up at once, and their order matters: dark first, then lit. The
        // dark scale of 0.66 is 0.6 + 0.4 * 0.15, the same formula at its lowest brightness.
        spinner.keys(name, {{.at = 0, .scale = 0.6 + 0.4 * left, .alpha = left},
                            {.at = turn, .scale = 0.66, .alpha = 0.15},
                            {.at = turn, .scale = 1, .alpha = 1},
                            {.at = kSeconds, .scale = 0.6 + 0.4 * left, .alpha = left}});
    }
}

// What was won, in front of turning rays: the client puts its picture and its name in.
void reward(FigurePlan& figure) {
    figure.picture("rays", {460, 460}, rays(0xFFD76A));
    figure.picture("glow", {300, 300}, glow(0xFFC85A, 0.9));
    figure.picture("spark", {40, 40}, spark(0xFFE9A8));
    figure.picture("banner", {360, 72}, [](Canvas& canvas) { ribbon(canvas, {4, 6, 352, 58}, kCrimson); });
    figure.picture("plate", {300, 56}, [](Canvas& canvas) {
        hollow(canvas, {4, 4, 292, 48}, 20, {kNight, 0.88});
    });
    figure.picture("title", {300, 60}, title("恭喜获得"));
    figure.picture("hint", {260, 30}, [](Canvas& canvas) {
        hollow(canvas, {40, 1, 180, 28}, 13, {kNight, 0.88});
        canvas.write("点击任意处继续", canvas.area(),
                     {.size = 20, .face = Lettering::Face::Sans, .isBold = false, .outlineWidth = 2});
    });
    ArmaturePlan& show = figure.armature("reward");
    // The pieces have arrived after 1.2 seconds; the rest of the time belongs to the rays, which
    // go on turning. Nothing is keyed to leave.
    constexpr double kSeconds = 12;
    show.bone({.name = "rays", .picture = "rays"});
    show.bone({.name = "glow", .picture = "glow"});
    show.bone({.name = "banner", .picture = "banner", .at = {0, -128}});
    // Hangs on the banner, so it unrolls sideways together with it.
    show.bone({.name = "title", .picture = "title", .parent = "banner", .at = {0, -3}});
    show.bone({.name = "head", .isForCode = true});
    show.bone({.name = "plate", .picture = "plate", .at = {0, 108}});
    show.bone({.name = "name", .at = {0, 108}, .isForCode = true});
    show.bone({.name = "hint", .picture = "hint", .at = {0, 168}});
    show.animation("show", kSeconds);
    // Turn and scale have separate keys at 0, so the easing of the growth does not touch the turn,
    // which keeps an even 10 degrees a second.
    show.keys("rays", {{.at = 0, .turn = 0},
                       {.at = 0, .scale = 0, .ease = "easeOut"},
                       {.at = 0.4, .scale = 1},
                       {.at = kSeconds, .turn = 120}});
    show.keys("glow", {{.at = 0, .scale = 0, .ease = "easeOut"}, {.at = 0.3, .scale = 1}});
    show.keys("head", {{.at = 0, .scale = 0.2, .alpha = 0, .ease = "easeOutBack"},
                       {.at = 0.35, .scale = 1.15, .alpha = 1}});
    show.keys("banner",
              {{.at = 0.1, .scaleX = 0, .scaleY = 1, .ease = "easeOutBack"}, {.at = 0.4, .scaleX = 1}});
    // The empty bone for the name stands where the plate does and gets the same fade, so text put
    // in by the client appears with its background.
    for (const char* bone : {"plate", "name"})
        show.keys(bone, {{.at = 0.2, .alpha = 0}, {.at = 0.45, .alpha = 1}});
    show.keys("hint", {{.at = 0.8, .alpha = 0}, {.at = 1.2, .alpha = 0.9}});
    for (int i = 0; i < 8; ++i) {
        // The shift of 0.3 keeps the sparks off the axes: the first flies at 13.5 degrees and the
        // others follow at steps of 45.
        const double angle = 2 * std::numbers::pi * (i + 0.3) / 8;
        const std::string name = "spark" + std::to_string(i);
        const Point far{190 * std::cos(angle), 150 * std::sin(angle)};
        show.bone({.name = name, .picture = "spark", .alpha = 0});
        // The remainder spreads the arrivals over 0.5, 0.55 and 0.6 seconds, so the sparks do not
        // stop all at once.
        show.keys(name, {{.at = 0.15, .x = 0, .y = 0, .scale = 1.2, .alpha = 1, .ease = "easeOut"},
                         {.at = 0.5 + 0.05 * (i % 3), .x = far.x, .y = far.y, .scale = 0.8, .alpha = 0.9},
                         {.at = 1.1, .scale = 0, .alpha = 0}});
    }
}

// Lights that run around the feet of the chosen card.
void ring(FigurePlan& figure) {
    constexpr int kLights = 9;
    constexpr int kSteps = 16;
    constexpr double kSeconds = 6;
    figure.picture("ground", {600, 200}, [](Canvas& canvas) {
        // Moves the origin to the middle of the picture. The oval of 262 by 74 is the path of the
        // lights below as well, so the two have to change together.
        canvas.placed({.at = {300, 100}}, [&] {
            // From wide and faint to narrow and bright, which gives the line a soft halo.
            for (const auto& [width, alpha] : {std::pair{18.0, 0.18}, {9.0, 0.35}, {3.0, 0.95}})
                canvas.stroke(Path::oval({0, 0}, 262, 74), Tone{0x8FF3E2, alpha}, width);
            canvas.stroke(Path::oval({0, 0}, 226, 60), Tone{0xFFE9A0, 0.7}, 2);
            canvas.fill(Path::oval({0, 0}, 262, 74), Tone{kLagoon, 0.28});
        });
    });
    figure.picture("light", {56, 56}, spark(0xFFEFB0));
    ArmaturePlan& circle = figure.armature("ring");
    circle.bone({.name = "ground", .picture = "ground"});
    circle.animation("turn", kSeconds, 0);
    circle.keys(
        "ground",
        {{.at = 0, .alpha = 0.75}, {.at = kSeconds / 2, .alpha = 1}, {.at = kSeconds, .alpha = 0.75}});
    for (int i = 0; i < kLights; ++i) {
        const std::string name = "light" + std::to_string(i);
        circle.bone({.name = name, .picture = "light"});
        std::vector<Key> keys;
        // Runs up to and including kSteps: the last key lies a full turn after the first, on the
        // same point, and closes the loop. With 16 steps, straight moves between keys cut inside
        // the oval by about 5 at the most.
        for (int step = 0; step <= kSteps; ++step) {
            const double angle = 2 * std::numbers::pi *
                                 (static_cast<double>(i) / kLights + static_cast<double>(step) / kSteps);
            // 1 at the bottom of the oval, the side towards the viewer, and 0 at the top. A light
            // there shrinks to 0.45 and fades to half, which makes the flat oval look like a
            // circle on the ground.
            const double near = 0.5 + 0.5 * std::sin(angle);
            keys.push_back({.at = kSeconds * step / kSteps,
                            .x = 262 * std::cos(angle),
                            .y = 74 * std::sin(angle),
                            .scale = 0.45 + 0.55 * near,
                            .alpha = 0.5 + 0.5 * near});
        }
        circle.keys(name, keys);
    }
}

// Lies on the roll button of a dungeon while the dice roll by themselves.
void autoRoll(FigurePlan& figure) {
    constexpr double kSeconds = 1.6;
    figure.picture("plate", {112, 44}, [](Canvas& canvas) {
        hollow(canvas, {2, 2, 108, 40}, 18, {kNight, 0.85});
    });
    figure.picture("text", {84, 34}, [](Canvas& canvas) {
        canvas.write("自动中", canvas.area(), {.size = 24, .paint = goldPaint(-12, 12), .outlineWidth = 2});
    });
    figure.picture("arrow", {30, 30}, picture(Icon::Right));
    ArmaturePlan& sign = figure.armature("auto");
    sign.bone({.name = "plate", .picture = "plate"});
    sign.bone({.name = "text", .picture = "text", .at = {-8, 0}});
    sign.animation("run", kSeconds, 0);
    sign.keys("text",
              {{.at = 0, .alpha = 1}, {.at = kSeconds / 2, .alpha = 0.6}, {.at = kSeconds, .alpha = 1}});
    // The second arrow follows 0.3 seconds after the first and 8 further right, so the pair seems
    // to run forwards.
    for (int i = 0; i < 2; ++i) {
        const std::string name = "arrow" + std::to_string(i);
        const double start = 0.3 * i;
        sign.bone({.name = name, .picture = "arrow", .at = {36.0 + 8 * i, 0}, .scale = 0.6});
        // The last arrow is gone at 1.3, before the loop ends at 1.6. Each jumps back to its start
        // while its alpha is 0, so the jump does not show.
        sign.keys(name, {{.at = start, .x = 32.0 + 8 * i, .alpha = 0, .ease = "easeOut"},
                         {.at = start + 0.5, .x = 38.0 + 8 * i, .alpha = 1},
                         {.at = start + 1, .alpha = 0}});
    }
}

const Recipe kRecipe{[](Plan& plan) {
    planFigure(plan, "texture/animations/loading", loading);
    planFigure(plan, "texture/animations/common/reward", reward);
    planFigure(plan, "texture/animations/chara_ring", ring);
    planFigure(plan, "texture/animations/copy/auto", autoRoll);
}};

} // namespace
} // namespace content
