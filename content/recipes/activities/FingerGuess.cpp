/*
 * Plans the pictures and animations of a game of paper, scissors and rock. The atlas is made from
 * the shared level parts, the price tags of the levels, the game screen and the result screen;
 * three more figures show the host's reactions, the starting ring and turning rays. hand() and
 * host() do the painting that several entries share. The tables of themes and moods are read by
 * index in more than one place, so their order is part of the meaning.
 */
#include <string>
#include <vector>

#include "content/bake/Recipe.h"
#include "content/figures/Figure.h"
#include "content/kit/Buttons.h"
#include "content/kit/Canvas.h"
#include "content/kit/Frames.h"
#include "content/kit/Icons.h"
#include "content/kit/Lettering.h"
#include "content/kit/Palette.h"
#include "content/kit/Places.h"
#include "content/kit/Scenery.h"
#include "content/kit/Solid.h"
#include "content/motion/figures/Figure.h"
#include "content/motion/figures/Lights.h"
#include "content/recipes/activities/Parts.h"
#include "content/texts/Texts.h"

namespace content::activities {

namespace {

using namespace palette;

// Used twice: as the figure that host() paints and as the card of the host in the level parts.
constexpr const char* kHost = "13000036";
constexpr Theme kTheme{Place::Village, Hour::Noon, 0x1E7F92};
// One theme for each level, in order; the price tags take their colours from here too.
constexpr std::array<Theme, 3> kLevelThemes{{{Place::Beach, Hour::Noon, 0x2C6B3F},
                                             {Place::Ship, Hour::Dawn, 0x1E5F9A},
                                             {Place::Village, Hour::Night, 0x6A2A8E}}};
constexpr Color kSkin = 0xFFD2A8;

// Paper, scissors or rock, about 240 high around 0.
void hand(Canvas& canvas, int shape) {
    // The root is where the finger leaves the palm: the box reaches length above it and 20 below,
    // and turns around it. The second finger of paper, root at y -12 and length 108, spans -120 to
    // 8, so the palm from -26 down hides its lower end.
    const auto finger = [&](Point root, double length, double turns) {
        solid(canvas, Path::box({root.x - 16, root.y - length, 32, length + 20}, 16).turned(turns, root),
              kSkin, {.outline = 4, .shadow = 0.2, .depth = 0.15});
    };
    // Slants and lengths of the four fingers of an open hand; scissors use the first two lengths
    // but a slant of their own.
    constexpr double kSpread[] = {-0.035, -0.01, 0.015, 0.045};
    constexpr double kLength[] = {96, 108, 98, 76};
    // Shape 0 is paper with four fingers out, 1 is scissors with two, and anything else is a rock
    // with none.
    const int stretched = shape == 0 ? 4 : shape == 1 ? 2 : 0;
    // For scissors, (i * 2 - 1) * 0.04 gives -0.04 and 0.04, which opens the two fingers into a V.
    for (int i = 0; i < stretched; ++i)
        finger({-45.0 + i * 30, -12}, kLength[i], shape == 1 ? (i * 2 - 1) * 0.04 : kSpread[i]);
    // The open thumb is painted before the palm, which covers its base; a folded thumb comes later
    // and lies on top.
    if (shape == 0)
        finger({-44, 50}, 74, -0.14);
    solid(canvas, Path::box({-64, -26, 128, 116}, 36), kSkin, {.outline = 4, .depth = 0.2});
    // The fingers not stretched are short and go over the palm, so they look curled in: the last
    // two for scissors, all four for a rock.
    for (int i = stretched; i < 4; ++i)
        finger({-47.0 + i * 31.5, 4}, 52, 0);
    if (shape != 0)
        finger({-48, 46}, 66, 0.22);
    // The cuff comes last and covers the lower edge of the palm, which ends at 90.
    solid(canvas, Path::box({-52, 82, 104, 34}, 10), kCoral, {.outline = 4});
}

// Starts from the look of the host's card, then takes the weapon away and sets the face, so that
// all moods show the same person.
void host(Canvas& canvas, Point face, double scale, Eyes eyes, Mouth mouth) {
    Look look = lookOf(kHost, 1, 1);
    look.weapon = Icon::None;
    look.eyes = eyes;
    look.mouth = mouth;
    canvas.placed({.at = face, .scale = scale}, [&] { paintFigure(canvas, look); });
}

// Rows of this are told apart by their place in the table: the result pictures number them from 1,
// and the animations compare addresses with the first and second row.
struct Mood {
    const char* name;
    Eyes eyes;
    Mouth mouth;
};
// From the worst answer to the best.
constexpr Mood kMoods[] = {{"wrong", Eyes::Narrow, Mouth::Smirk},
                           {"general", Eyes::Round, Mouth::Smile},
                           {"correct", Eyes::Smiling, Mouth::Laugh}};

void addGame(AtlasPlan& atlas) {
    atlas.add("bg", {640, 960}, [](Canvas& canvas) {
        paintPlace(canvas, canvas.area(), Place::Village, {.hour = Hour::Dusk, .horizon = 0.5, .seed = 5});
        canvas.fill(Tone{kNight, 0.3});
    });
    atlas.add("game/pBg", {600, 250}, [](Canvas& canvas) { backdrop(canvas, kTheme); });
    atlas.add("game/zi1", {300, 130}, words(std::vector<std::string>{"看清要求", "再出手！"}, heading(38)));
    atlas.add("game/zi", {520, 150},
              words(std::vector<std::string>{"按要求赢、输或打平", "准备——"}, heading(42)));
    atlas.add("game/box", {440, 380}, [](Canvas& canvas) { panel(canvas, {4, 4, 432, 372}); });
    atlas.add("game/target_label/bg", {360, 100}, [](Canvas& canvas) { parchment(canvas, {4, 4, 352, 92}); });
    atlas.add("game/timeBg", {110, 110}, knob(ButtonStyle::Quiet, Icon::None));
    atlas.add("game/right", {170, 170}, knob(ButtonStyle::Accept, Icon::Check));
    atlas.add("game/wrong", {170, 170}, knob(ButtonStyle::Main, Icon::Close));
    constexpr const char* kTargets[] = {"要输给它", "要赢过它", "要打平它"};
    constexpr Color kTargetColors[] = {0x1B5FB4, kCrimson, kLeafDark};
    // Keys and names follow the shapes of hand(): "4" is paper, "2" scissors and "0" rock.
    constexpr const char* kKeys[] = {"4", "2", "0"};
    constexpr const char* kNames[] = {"布", "剪刀", "石头"};
    // One loop fills lists that only share their length: the targets 0, 1 and 2 are to lose, to
    // win and to draw, and have nothing to do with the shape of the same number.
    for (int i = 0; i < 3; ++i) {
        atlas.add("game/target_label/" + std::to_string(i), {320, 80},
                  words(kTargets[i], {.size = 58,
                                      .paint = kTargetColors[i],
                                      .face = Lettering::Face::Sans,
                                      .outline = 0xFFFBEE,
                                      .outlineWidth = 3,
                                      .spacing = 6}));
        atlas.add("game/finger/" + std::to_string(i), {260, 270}, [i](Canvas& canvas) {
            // A little right of the middle, 138 of 260, because the thumb sticks out to the left.
            canvas.placed({.at = {138, 138}}, [&] { hand(canvas, i); });
        });
        // The pointer itself is captured, not the local table, and the literal it points to lives
        // as long as the program.
        atlas.add(std::string("game/key") + kKeys[i], {180, 184}, [name = kNames[i]](Canvas& canvas) {
            solid(canvas, Path::box({5, 5, 170, 170}, 30), kLagoon);
            canvas.write(name, {0, 136, 180, 34}, plain(26));
        });
    }
    atlas.addGlyphs("game/font/", "0123456789", 60, numerals(50));
    atlas.addGlyphs("game/font1/", "0123456789", 180, numerals(160));
}

void addResult(AtlasPlan& atlas) {
    atlas.add("reward/box", {540, 500}, [](Canvas& canvas) {
        panel(canvas, {4, 34, 532, 462});
        ribbon(canvas, {100, 4, 340, 76});
        canvas.write("猜拳结果", {140, 8, 260, 58}, heading(40));
        // Three columns 160 apart, at 30, 190 and 350: right answers, wrong answers and score,
        // each with an empty field below for its number.
        double x = 30;
        for (const char* name : {"答对", "答错", "得分"}) {
            canvas.write(name, {x, 112, 160, 40}, plain(28, 0xFFE9A8));
            hollow(canvas, {x + 12, 160, 136, 80}, 14);
            x += 160;
        }
    });
    // "reward/1" shows the mood for the worst result and "reward/3" the one for the best.
    for (int i = 0; i < 3; ++i)
        atlas.add("reward/" + std::to_string(i + 1), {300, 340}, [i](Canvas& canvas) {
            host(canvas, {150, 126}, 1, kMoods[i].eyes, kMoods[i].mouth);
        });
    atlas.addGlyphs("reward/font/", "0123456789", 66, numerals(54));
}

// What each level pays at least.
void addPrizeTags(AtlasPlan& atlas) {
    for (int i = 0; i < 3; ++i) {
        const std::string level = std::to_string(i + 1);
        // For the first level this looks up guess.levels.1.coins in the rules, so the tag follows
        // the rules without a change here; the sign after it means "and up".
        const std::string least = withFigures("${rules/activities.json:guess.levels." + level + ".coins}起");
        atlas.add("prize" + level, {76, 26}, [least, color = kLevelThemes[i].color](Canvas& canvas) {
            solid(canvas, Path::box({2, 2, 72, 22}, 11), color, {.outline = 1.5, .shadow = 0});
            canvas.write(least, {5, 1, 66, 24}, plain(17));
        });
    }
}

void drawFingerGuess(AtlasPlan& atlas) {
    addLevelParts(atlas, {.title = "猜拳盛会",
                          .motto = "来比比谁的手快",
                          .explanation = {"看清对方的手势和要求，快速出拳。", "答对加3分，答错扣3分。",
                                          "难度和得分越高，金币越多。"},
                          .theme = kTheme,
                          .hostPicture = "boy",
                          .hostCard = kHost,
                          .play = "开始",
                          .names = {"初出茅庐", "眼疾手快", "出神入化"},
                          .themes = kLevelThemes,
                          .emblem = [](Canvas& canvas, int level) {
                              // Level 1 gives shape 2, a rock; level 2 gives scissors and level 3
                              // paper.
                              canvas.placed({.at = {84, 78}, .scale = 0.5}, [&] { hand(canvas, 3 - level); });
                          }});
    addPrizeTags(atlas);
    addGame(atlas);
    addResult(atlas);
}

void reactions(FigurePlan& figure) {
    // By reference, since the comparisons with &kMoods below would never match a copy.
    for (const Mood& mood : kMoods) {
        figure.picture(mood.name, {240, 320}, [mood](Canvas& canvas) {
            host(canvas, {120, 120}, 0.85, mood.eyes, mood.mouth);
        });
        ArmaturePlan& armature = figure.armature(mood.name);
        // The pivot is the point where host() puts the figure: 0.5 * 240 and 0.375 * 320 are both
        // 120. The host therefore turns around it and not around the middle of the picture.
        armature.bone({.name = "host", .picture = mood.name, .pivot = {0.5, 0.375}});
        armature.animation(mood.name, 1, &mood == &kMoods[1] ? 0 : 1);
        // The worst mood shakes from side to side, the others move along y: by 4 for the middle
        // one, by -18 for the best. All end where they began.
        if (&mood == &kMoods[0])
            armature.keys("host", {{.at = 0, .turn = 0},
                                   {.at = 0.15, .turn = -7},
                                   {.at = 0.4, .turn = 7},
                                   {.at = 0.65, .turn = 0}});
        else
            armature.keys(
                "host",
                {{.at = 0, .y = 0}, {.at = 0.3, .y = &mood == &kMoods[1] ? 4 : -18}, {.at = 1, .y = 0}});
    }
}

void start(FigurePlan& figure) {
    figure.picture("ring", {300, 300}, ripple(0xFFD76A));
    ArmaturePlan& beat = figure.armature("start");
    beat.bone({.name = "ring", .picture = "ring"});
    beat.animation("beat", 1, 4);
    // Fast at first and slower towards the end, the ring widens from 180 to 480 while it fades
    // out.
    beat.keys("ring",
              {{.at = 0, .scale = 0.6, .alpha = 1, .ease = "easeOut"}, {.at = 1, .scale = 1.6, .alpha = 0}});
}

void ray(FigurePlan& figure) {
    figure.picture("rays", {400, 400}, rays(0xFFD76A));
    ArmaturePlan& sun = figure.armature("cray");
    // Enlarged from 400 to 1040, so a small picture is enough for very wide rays.
    sun.bone({.name = "rays", .picture = "rays", .scale = 2.6});
    sun.animation("turn", 6, 0);
    sun.keys("rays", {{.at = 0, .turn = 0}, {.at = 6, .turn = 90}});
}

const Recipe kRecipe{[](Plan& plan) {
    // The atlas names what its drawing reads besides this code: the figures, for the host, and the
    // rules, for the coins on the tags.
    plan.atlas("texture/finger_guess/finger_guess", drawFingerGuess,
               Plan::sourcesOf("figures") + Plan::source("rules/activities.json"));
    planFigure(plan, "texture/animations/FingerWR", reactions);
    planFigure(plan, "texture/animations/FingerGuess_Start", start);
    planFigure(plan, "texture/animations/ray", ray);
}};

} // namespace

} // namespace content::activities
