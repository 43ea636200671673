/*
 * Fills one atlas with the pictures of a contest over towns, and builds four small animations.
 * Factories such as seal, badge, band and strip measure the canvas, so one function serves several
 * sizes, while emblem keeps to fixed coordinates. addChallenges, addMap and addWar put their
 * pictures into the same atlas; addMap takes the towns from towns() and the rest from its own
 * tables and calls. The animation functions name pictures, then bones that show them, then key
 * frames for the bones, and the names must agree throughout.
 */
#include "content/bake/ScreenParts.h"
#include "content/kit/Frames.h"
#include "content/kit/Scenery.h"
#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"
#include "content/recipes/guildWar/Towns.h"

namespace content::guildWar {
namespace {

using namespace palette;

Lettering words(double size, Color color = kGoldLight) {
    return {.size = size, .paint = color, .outlineWidth = 3};
}

Draw seal(std::string letter, Color color) {
    return [=](Canvas& canvas) {
        // Everything follows from half the width, y included, so the canvas has to be square. At
        // 76 the star has a radius of 35, the ring one of 25.84, and the letter a size of 36.1.
        const double half = canvas.width() / 2;
        solid(canvas, Path::star({half, half}, half - 3, 16, 0.88), color, {.outline = 1.5});
        canvas.stroke(Path::circle({half, half}, half * 0.68), Tone{kGoldLight, 0.7}, 1.5);
        canvas.write(letter, canvas.area(), words(half * 0.95));
    };
}

Draw badge(std::string text, Color color) {
    return [=](Canvas& canvas) {
        const double height = canvas.height();
        // Leaves 2 above and 3 below. At a height of 36 the radius is 14.4, just under half of the
        // box's 31, so the ends keep a short straight piece.
        solid(canvas, Path::box({2, 2, canvas.width() - 4, height - 5}, height * 0.4), color,
              {.outline = 1.5, .shadow = 0.2});
        canvas.write(text, {6, 1, canvas.width() - 12, height - 3}, words(height * 0.56, 0xFFFFFF));
    };
}

Draw emblem(Icon arms, Color color) {
    return [=](Canvas& canvas) {
        // Fixed numbers for a canvas of 64 by 64; radius 29 against 24 leaves a gold rim of 5.
        golden(canvas, Path::circle({32, 32}, 29), {.outline = 1.5});
        solid(canvas, Path::circle({32, 32}, 24), color, {.outline = 1, .shadow = 0});
        icon(canvas, arms, {12, 12, 40, 40});
    };
}

Draw band(Color color) {
    return [=](Canvas& canvas) { ribbon(canvas, {2, 2, canvas.width() - 4, canvas.height() - 4}, color); };
}

Draw strip(Color color) {
    return [=](Canvas& canvas) {
        const Path edge = Path::box({2, 2, canvas.width() - 4, canvas.height() - 4}, 22);
        canvas.fill(edge, Paint::down(0, canvas.height(), Tone{shaded(color, 0.35), 0.85},
                                      Tone{shaded(color, 0.7), 0.85}));
        // The gold line of 2 lies along the middle of the ink line of 4 and leaves 1 of ink on
        // either side.
        canvas.stroke(edge, kInk, 4);
        canvas.stroke(edge, goldPaint(0, canvas.height()), 2);
    };
}

// The town that was fought for; the winner's place shines.
void outcome(Canvas& canvas) {
    const Path edge = Path::box({2, 2, canvas.width() - 4, canvas.height() - 4}, 12);
    // The scene is clipped to the rounded edge. The edge itself is stroked afterwards, outside the
    // clip, which would otherwise cut away the outer half of the lines.
    canvas.inside(edge, [&] {
        const Scene dusk{.hour = Hour::Dusk, .horizon = 0.45, .seed = 4};
        paintSky(canvas, canvas.area(), dusk);
        paintSea(canvas, canvas.area(), dusk);
        paintSand(canvas, canvas.area(), 96, dusk.hour, dusk.seed);
        canvas.placed({.at = {140, 4}, .scale = 0.85}, [&] { paintTown(canvas, kCrimson, Icon::Flag); });
        canvas.fill(Paint::down(90, 140, Tone{kNight, 0}, Tone{kNight, 0.8}));
        canvas.fill(Paint::round({80, 70}, 72, {kGoldLight, 0.85}, {kGold, 0}));
    });
    canvas.stroke(edge, kGoldDeep, 4);
    canvas.stroke(edge, kGold, 1.5);
}

void versus(Canvas& canvas) {
    canvas.write("VS", canvas.area(),
                 {.size = canvas.height() * 0.75, .paint = goldPaint(0, canvas.height()), .outlineWidth = 4});
}

void bubble(Canvas& canvas) {
    // The tail goes first, so that the box hides its base; what shows is the part towards the tip
    // at (4, 146).
    solid(canvas, Path::polygon({{40, 90}, {4, 146}, {90, 110}}), kParchment, {.outline = 2});
    solid(canvas, Path::box({14, 4, 250, 116}, 28), kParchment, {.outline = 2, .depth = 0.12});
}

void openBar(Canvas& canvas) {
    panel(canvas, canvas.area(), 7);
    // The rows, 36 high, begin at 20, 62 and 104; the last ends at 140, which leaves 20 below as
    // above.
    double y = 20;
    for (const char* caption : {"公会战果", "我的战果", "公会币"}) {
        hollow(canvas, {140, y, 236, 36});
        canvas.write(caption, {146, y, 96, 36}, words(20, kFoam));
        y += 42;
    }
}

void closedBar(Canvas& canvas) {
    panel(canvas, canvas.area(), 7);
    icon(canvas, Icon::Clock, {40, 28, 104, 104});
    canvas.write("公会挑战休战中", {160, 30, 380, 56}, words(38));
    canvas.write("清点完战果，马上重新开战", {160, 92, 380, 36}, words(22, kFoam));
}

void addChallenges(AtlasPlan& atlas) {
    atlas.add("trade_fight/top_bg", {620, 160}, openBar);
    atlas.add("trade_fight/top_bg1", {620, 160}, closedBar);
    atlas.add("trade_fight/win", {76, 76}, seal("胜", kCrimson));
    atlas.add("trade_fight/lose", {76, 76}, seal("负", 0x52647A));
    atlas.add("trade_fight/pending", {68, 68}, picture(Icon::Arena));
    atlas.add("chatframe", {270, 150}, bubble);
}

void addMap(AtlasPlan& atlas) {
    for (const Town& town : towns()) {
        // The closure copies the town, so it doesn't depend on how long the list from towns()
        // lives.
        atlas.add("city/logo/" + town.id, kTile,
                  [town](Canvas& canvas) { paintTown(canvas, town.roofs, town.sign); });
        atlas.add("city/logo/z_" + town.id, {116, 36}, badge(town.name, kWood));
    }
    atlas.add("city/logo/other", kTile, [](Canvas& canvas) { paintTown(canvas, kWood, Icon::Flag); });
    atlas.add("city/logo/z_other", {116, 36}, badge("", kWood));
    constexpr std::pair<const char*, Icon> kIncomes[] = {{"50000004", Icon::Coin},
                                                         {"50000005", Icon::Diamond},
                                                         {"50000006", Icon::Pearl},
                                                         {"50000021", Icon::Fruit},
                                                         {"50000079", Icon::Guild}};
    for (const auto& [id, thing] : kIncomes)
        atlas.add(std::string("city/icon/") + id, {36, 36}, picture(thing));
    constexpr std::pair<const char*, Color> kOffices[] = {
        {"会长", kCrimson}, {"副会长", kViolet}, {"长老", kLeafDark}, {"会员", kLagoon}};
    int rank = 0;
    // The place in the table gives the number, 1 to 4, so the order counts. Captions and colours
    // are those of the office badges in guild/Atlas.cpp.
    for (const auto& [name, color] : kOffices)
        atlas.add("city/offical/" + std::to_string(++rank), {88, 32}, badge(name, color));
    atlas.add("city/star", {30, 30}, picture(Icon::Star));
    atlas.add("city/shine", {130, 130}, rays(kGoldLight));
    atlas.add("city/icon", {56, 28},
              [](Canvas& canvas) { canvas.write("俸禄", canvas.area(), words(20, kFoam)); });
    atlas.add("city/own", {340, 100}, [](Canvas& canvas) { panel(canvas, canvas.area(), 5); });
    atlas.add("city/frame", {609, 666}, [](Canvas& canvas) {
        // A stroke 12 wide on a path 6 inside reaches just to the picture's border. Wood at 9
        // leaves 1.5 of ink on both sides, and gold at 2 runs along the middle. Nothing is painted
        // within the frame.
        const Path edge = Path::box({6, 6, 597, 654}, 8);
        canvas.stroke(edge, kInk, 12);
        canvas.stroke(edge, kWood, 9);
        canvas.stroke(edge, kGold, 2);
    });
    atlas.add("city/btn5", {140, 46}, badge("名额已满", 0x52647A));
    atlas.add("city/btn4", {140, 46}, badge("已经报名", kLeafDark));
    atlas.add("city/label_4", {140, 46}, badge("报名截止", 0x52647A));
    addNumerals(atlas, "font5/", 24);
    atlas.addGlyphs("font5/", ".", 24 * 1.15, numerals(24), 2);
    atlas.addGlyph("font5/w", "万", 24 * 1.15, numerals(22), 2);
}

void addWar(AtlasPlan& atlas) {
    atlas.add("city/win", {40, 40}, seal("胜", kCrimson));
    atlas.add("city/lose", {40, 40}, seal("负", 0x52647A));
    // versus takes its lettering from the height, so 48 gives a size of 36 and 72 gives 54, while
    // the outline stays at 4.
    atlas.add("city/vs", {64, 48}, versus);
    atlas.add("city/v", {96, 72}, versus);
    atlas.add("city/label7", {52, 52}, seal("", kLagoon));
    atlas.add("city/a", {48, 48}, seal("攻", kCrimson));
    atlas.add("city/d", {48, 48}, seal("守", kLagoon));
    atlas.add("city/a_icon", {64, 64}, emblem(Icon::Sword, kCrimson));
    atlas.add("city/d_icon", {64, 64}, emblem(Icon::Shield, kLagoon));
    atlas.add("city/a_count", {200, 48}, strip(kCrimson));
    atlas.add("city/d_count", {200, 48}, strip(kLagoon));
    atlas.add("city/a_name", {290, 48}, strip(kCrimson));
    atlas.add("city/d_name", {290, 48}, strip(kLagoon));
    atlas.add("city/outcome", {432, 168}, outcome);
    atlas.add("city/bye", {76, 34}, badge("轮空", 0x52647A));
    atlas.add("city/label9", {30, 30}, picture(Icon::Trophy));
    atlas.add("city/round", {280, 70}, band(kCrimson));
    atlas.add("city/b", {270, 58}, band(kLagoon));
    atlas.add("city/b_attack", {270, 58}, band(kCrimson));
    atlas.add("city/bg2", {98, 98}, [](Canvas& canvas) { hollow(canvas, canvas.area(), 14); });
    // Both sides lean by 18 over the height of 250 and stay 112 apart, so two of these fit
    // together edge to edge.
    atlas.add("city/b1", {130, 250}, [](Canvas& canvas) {
        canvas.fill(Path::polygon({{18, 0}, {130, 0}, {112, 250}, {0, 250}}),
                    Paint::down(0, 250, Tone{kLagoon, 0.5}, Tone{kLagoon, 0.12}));
    });
    atlas.addGlyphs("city/font/", "0123456789-", 48, numerals(37, 0xFF4A30), 5);
}

// A flag that bobs over a town.
void callToArms(FigurePlan& figure) {
    figure.picture("flag", {52, 52}, picture(Icon::Flag));
    figure.picture("glow", {90, 90}, glow(kGoldLight));
    ArmaturePlan& call = figure.armature("apply");
    call.bone({.name = "glow", .picture = "glow"});
    call.bone({.name = "flag", .picture = "flag"});
    call.animation("wave", 1.2, 0);
    // The last key repeats the first, so the animation can run again and again without a jump. The
    // glow is brightest at 0.6, when the flag is highest.
    call.keys("glow", {{.at = 0, .alpha = 0.4}, {.at = 0.6, .alpha = 1}, {.at = 1.2, .alpha = 0.4}});
    // Negative y is up. Easing out on the way up and in on the way down makes the flag slowest at
    // the top, as a thrown thing is.
    call.keys(
        "flag",
        {{.at = 0, .y = 0, .ease = "easeOut"}, {.at = 0.6, .y = -10, .ease = "easeIn"}, {.at = 1.2, .y = 0}});
}

std::function<void(FigurePlan&)> buttonGlow(Color color) {
    // This closure runs after buttonGlow has returned, so it holds its own copy of color, and so
    // does the inner one that paints.
    return [=](FigurePlan& figure) {
        // A shadow in the given colour and without an offset serves as a soft halo. The box keeps
        // 18 free at the sides and 22 above and below, more than the blur of 10.
        figure.picture("halo", {200, 110}, [=](Canvas& canvas) {
            canvas.shadow(Path::box({18, 22, 164, 66}, 28), {.tone = color, .blur = 10, .offset = {}});
        });
        ArmaturePlan& halo = figure.armature("glow");
        halo.bone({.name = "halo", .picture = "halo"});
        halo.animation("pulse", 1.2, 0);
        halo.keys("halo", {{.at = 0, .alpha = 0.3}, {.at = 0.6, .alpha = 1}, {.at = 1.2, .alpha = 0.3}});
    };
}

void crash(FigurePlan& figure) {
    figure.picture("rays", {260, 260}, rays(kGoldLight));
    figure.picture("ring", {180, 180}, ripple(kCoral));
    figure.picture("spark", {120, 120}, spark(0xFFFFFF));
    ArmaturePlan& burst = figure.armature("crash");
    // Bone and picture share a name here, so one list serves both.
    for (const char* part : {"rays", "ring", "spark"})
        burst.bone({.name = part, .picture = part});
    burst.animation("crash", 0.5);
    burst.keys("rays", {{.at = 0, .turn = 0, .scale = 0.4, .alpha = 1, .ease = "easeOut"},
                        {.at = 0.2, .scale = 1.1, .alpha = 1},
                        {.at = 0.5, .turn = 25, .scale = 1.2, .alpha = 0}});
    burst.keys("ring", {{.at = 0, .scale = 0.2, .alpha = 1, .ease = "easeOut"},
                        {.at = 0.5, .scale = 1.4, .alpha = 0}});
    // Shrinks while the rays and the ring grow, and is gone at 0.35, before they fade out at 0.5.
    burst.keys("spark", {{.at = 0, .scale = 1.8, .alpha = 1}, {.at = 0.35, .scale = 0.4, .alpha = 0}});
}

const Recipe kRecipe{[](Plan& plan) {
    // addMap and addWar both use names under city/, so a new name there has to be compared with
    // both.
    plan.atlas("texture/trade/war", [](AtlasPlan& atlas) {
        addChallenges(atlas);
        addMap(atlas);
        addWar(atlas);
    });
    planFigure(plan, "texture/animations/city/apply", callToArms);
    // This figure and the next differ in colour alone; shape, bone and timing come from
    // buttonGlow.
    planFigure(plan, "texture/animations/city/apply_2", buttonGlow(kGoldLight));
    planFigure(plan, "texture/animations/city/enter", buttonGlow(kGold));
    planFigure(plan, "texture/animations/crash", crash);
}};

} // namespace
} // namespace content::guildWar
