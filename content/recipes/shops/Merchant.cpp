/*
 * Draws the merchant's shop and plans its moving lights. drawMerchant fills the atlas with the
 * stall, the signs and the buttons, while flames and flash plan figures made of pictures, bones
 * and keys. There a picture is made first, a bone then refers to it by name, and the keys move the
 * bone by its own name. The recipe joins all of it and uses flash twice with different colours.
 */
#include "content/bake/Recipe.h"
#include "content/figures/Figure.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/kit/Lettering.h"
#include "content/kit/Scenery.h"
#include "content/kit/Solid.h"
#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"

namespace content {
namespace {

using namespace palette;

constexpr Color kCloth = 0x5B3A8E;

void shelves(Canvas& canvas) {
    canvas.fill(Path::box({24, 110, 592, 456}), Paint::down(110, 566, 0x1B1238, 0x35225C));
    // The two heights are the centres of the lights behind the goods. The boards lie 56 below
    // them, at y 310 and 518, and are painted after the lights of their row.
    for (double y : {254.0, 462.0}) {
        for (double x : {128.0, 320.0, 512.0})
            canvas.fill(Paint::round({x, y}, 100, {kGold, 0.45}, {kViolet, 0}));
        plank(canvas, Path::box({20, y + 56, 600, 46}, 4));
    }
    // The posts come last, as they have to cover the ends of the boards.
    for (double x : {8.0, 606.0})
        plank(canvas, Path::box({x, 90, 26, 730}, 4), kWoodDark);
}

void awning(Canvas& canvas) {
    // Ten stripes of 64 fill the width of 640. Even ones have the cloth's colour, odd ones that of
    // parchment.
    for (int stripe = 0; stripe < 10; ++stripe) {
        solid(canvas, Path::box({stripe * 64.0, 0, 64, 146}, 30), stripe % 2 ? kParchment : kCloth,
              {.outline = 1.5});
    }
}

void stall(Canvas& canvas) {
    const Scene night{.hour = Hour::Night, .horizon = 0.72, .seed = 9};
    paintSky(canvas, canvas.area(), night);
    paintSea(canvas, canvas.area(), night);
    paintIslands(canvas, canvas.area(), night);
    // Shelves and awning cover much of the night scene. The merchant is painted before the
    // counter, which hides his lower part, and bottle and chest come last because they stand on
    // it.
    shelves(canvas);
    awning(canvas);
    paintLantern(canvas, {570, 600}, 20);
    paintLantern(canvas, {400, 596}, 16, kGold);
    canvas.placed({.at = {160, 694}, .scale = 0.74}, [&] { paintFigure(canvas, lookOf("merchant", 1, 1)); });
    plank(canvas, Path::box({-6, 816, 652, 144}), kWoodDark);
    plank(canvas, Path::box({-6, 798, 652, 28}, 4), kWoodLight);
    icon(canvas, Icon::Bottle, {26, 748, 62, 62});
    icon(canvas, Icon::Chest, {240, 746, 68, 68});
}

Draw soul(Color color) {
    return [=](Canvas& canvas) {
        icon(canvas, Icon::Soul, canvas.area());
        // The tint works on what is already on the canvas, so the icon has to be drawn before it.
        canvas.tint(color, 0.9);
    };
}

Draw purse(std::string name, double nameX) {
    // The name is held as a string of its own in the closure. The 60 wide box for it starts at 16
    // for the one purse and at 174 for the other, which leaves 16 free at the left or at the right
    // of 250.
    return [=](Canvas& canvas) {
        hollow(canvas, {2, 2, canvas.width() - 4, canvas.height() - 4}, 18);
        canvas.write(name, {nameX, 2, 60, canvas.height() - 4},
                     {.size = 22, .paint = kGoldLight, .outlineWidth = 1.5});
    };
}

void buttonGlow(Canvas& canvas) {
    // With a picture of 214 by 82 the edge is 190 by 58, just the size of "btn1". The 12 around it
    // give the blurred line room to fade.
    const Path edge = Path::box({12, 12, canvas.width() - 24, canvas.height() - 24}, 20);
    canvas.layer({.blur = 4}, [&] { canvas.stroke(edge, kGold, 9); });
    canvas.stroke(edge, kGoldLight, 3);
}

// Its tail is on the right: the one who shows it mirrors it.
void speechBubble(Canvas& canvas) {
    // The tail is joined to the box before anything is drawn, so one outline runs around both. The
    // fill covers the inner half of that line.
    const Path edge = Path::box({4, 4, 172, 74}, 16).add(Path::polygon({{170, 44}, {196, 80}, {164, 68}}));
    canvas.stroke(edge, kWoodDark, 4);
    canvas.fill(edge, kParchment);
}

void drawMerchant(AtlasPlan& atlas) {
    atlas.add("stall", {640, 960}, stall);
    atlas.add("title1", {220, 50}, title("神秘商船"));
    atlas.add("soldOut", {124, 70}, [](Canvas& canvas) {
        // The origin moves to the middle of the picture, so the stamp turns about its own centre,
        // by about 11 degrees.
        canvas.placed({.at = {62, 35}, .turns = -0.03}, [&] {
            solid(canvas, Path::box({-50, -18, 100, 36}, 8), kCrimson, {.outline = 2});
            canvas.write("已售完", {-46, -18, 92, 35},
                         {.size = 24, .paint = kGoldLight, .outlineWidth = 1.5});
        });
    });
    atlas.add("label", {184, 42}, [](Canvas& canvas) { ribbon(canvas, {2, 3, 180, 36}, kLagoon); });
    atlas.add("priceBg", {176, 36}, [](Canvas& canvas) { hollow(canvas, {1, 1, 174, 34}); });
    atlas.add("icon/50000005", {30, 30}, picture(Icon::Diamond));
    atlas.add("icon/50000006", {30, 30}, picture(Icon::Pearl));
    atlas.add("icon/50000026", {30, 30}, soul(kGold));
    atlas.add("icon/50000027", {30, 30}, soul(kViolet));
    atlas.add("userGold", {250, 46}, purse("金魂", 16));
    atlas.add("userSilver", {250, 46}, purse("紫魂", 174));
    atlas.add("timeBg", {300, 154}, [](Canvas& canvas) { panel(canvas, canvas.area()); });
    atlas.add("btn1", {190, 58}, button(ButtonStyle::Main, "立即换货", Icon::Diamond));
    atlas.add("btn", {214, 82}, buttonGlow);
    atlas.add("chatframe", {200, 86}, speechBubble);
}

void flames(FigurePlan& figure) {
    // The first pair spells out its type and the second takes it over. Each name serves as
    // picture, as armature and as the stem of the halo's name.
    for (const auto& [name, color] : {std::pair{"goldsoul", kGold}, {"purplesoul", kViolet}}) {
        const std::string halo = std::string(name) + "_halo";
        figure.picture(name, {48, 48}, soul(color));
        figure.picture(halo, {80, 80}, glow(color));
        ArmaturePlan& flame = figure.armature(name);
        flame.bone({.name = "halo", .picture = halo});
        flame.bone({.name = "flame", .picture = name});
        flame.animation("burn", 1.6, 0);
        // The first and last keys are alike in both tracks, so the flame can start again without a
        // jump. The halo is brightest at 0.8, when the flame is furthest from its place.
        flame.keys("halo", {{.at = 0, .alpha = 0.4}, {.at = 0.8, .alpha = 1}, {.at = 1.6, .alpha = 0.4}});
        flame.keys("flame", {{.at = 0, .y = 0}, {.at = 0.8, .y = -6}, {.at = 1.6, .y = 0}});
    }
}

// A flash over an offer, with a ring that runs out from it.
auto flash(Color color) {
    return [=](FigurePlan& figure) {
        figure.picture("rays", {200, 200}, rays(color));
        figure.picture("glow", {170, 170}, glow(color));
        figure.picture("ring", {150, 150}, ripple(0xFFFFFF));
        ArmaturePlan& burst = figure.armature("flash");
        for (const char* part : {"rays", "glow", "ring"})
            burst.bone({.name = part, .picture = part});
        burst.animation("burst", 0.8);
        // The rays open fast until 0.35, then turn and fade. The glow is gone at 0.6, the ring at
        // 0.7 and the rays at 0.8, so nothing is left to see when the burst ends.
        burst.keys("rays", {{.at = 0, .turn = 0, .scale = 0.3, .ease = "easeOut"},
                            {.at = 0.35, .scale = 1.1, .alpha = 1},
                            {.at = 0.8, .turn = 60, .alpha = 0}});
        burst.keys("glow", {{.at = 0, .scale = 1.4, .alpha = 1}, {.at = 0.6, .scale = 0.7, .alpha = 0}});
        burst.keys("ring", {{.at = 0, .scale = 0.3, .alpha = 1, .ease = "easeOut"},
                            {.at = 0.7, .scale = 1.3, .alpha = 0}});
    };
}

const Recipe kRecipe{[](Plan& plan) {
    plan.atlas("texture/mystery_shop/mystery_shop", drawMerchant, Plan::sourcesOf("figures"));
    planFigure(plan, "texture/animations/mystery_shop/gold_perple", flames);
    // Both flashes use the same names for their parts inside. The path and the colour are what
    // tells them apart.
    planFigure(plan, "texture/animations/Refresh_Goods", flash(0xD9B3FF));
    planFigure(plan, "texture/animations/buy", flash(0xFFD76A));
}};

} // namespace
} // namespace content
