/*
 * Plans one endlessly looping hint: a ring that spreads over a button, and a speech bubble
 * pointing at it. The text says that with auto-play on, one revives and fights on automatically.
 */
#include "content/kit/Palette.h"
#include "content/kit/Solid.h"
#include "content/motion/figures/Figure.h"

namespace content {

namespace {

using namespace palette;

// A ring that pulses on the button at 0, and a bubble below it.
void reviveHint(FigurePlan& figure) {
    figure.picture("ring", {96, 96}, [](Canvas& canvas) {
        canvas.stroke(Path::circle({48, 48}, 42), kGoldLight, 5);
    });
    figure.picture("bubble", {280, 86}, [](Canvas& canvas) {
        // The tip at 160, 5 lies 20 right of the picture's middle and 38 above it. With the bone
        // at -40, 84 it lands on -20, 46, right at the lower edge of the full-size ring.
        const Path bubble =
            Path::polygon({{8, 24}, {146, 24}, {160, 5}, {174, 24}, {272, 24}, {272, 76}, {8, 76}});
        solid(canvas, bubble, kParchment);
        canvas.write("托管后会自动复活再战", {16, 28, 248, 44},
                     {.size = 22, .paint = kWoodDark, .face = Lettering::Face::Sans});
    });
    ArmaturePlan& hint = figure.armature("tuoguan_tishi");
    hint.bone({.name = "ring", .picture = "ring", .at = {-20, 4}});
    hint.bone({.name = "bubble", .picture = "bubble", .at = {-40, 84}});
    hint.animation("beckon", 1, 0);
    // Ends at alpha 0, so the jump back to the small ring stays unseen.
    hint.keys("ring",
              {{.at = 0, .scale = 0.4, .alpha = 1, .ease = "easeOut"}, {.at = 1, .scale = 1.2, .alpha = 0}});
    hint.keys("bubble", {{.at = 0, .scale = 1}, {.at = 0.5, .scale = 1.04}, {.at = 1, .scale = 1}});
}

const Recipe kRecipe{
    [](Plan& plan) { planFigure(plan, "texture/animations/boss_fight/tuoguan_tishi", reviveHint); }};

} // namespace

} // namespace content
