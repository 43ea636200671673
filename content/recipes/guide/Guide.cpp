#include "content/bake/Recipe.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/kit/Palette.h"
#include "content/kit/Solid.h"
#include "content/texts/Texts.h"

namespace content {

namespace {

using namespace palette;

// A gloved hand whose forefinger points upwards, along the middle of the picture.
void hand(Canvas& canvas) {
    constexpr Color kGlove = 0xFFF8E8;
    const Path parts[] = {
        Path::box({31, 5, 18, 62}, 9),    // The forefinger,
        Path::box({46, 38, 15, 34}, 7.5), // the folded ones,
        Path::box({58, 43, 15, 32}, 7.5),
        Path::box({12, 48, 17, 38}, 8.5).turned(-0.09, {24, 76}), // the thumb,
        Path::box({24, 52, 49, 42}, 18),                          // and the back of the hand.
    };
    for (const Path& part : parts)
        canvas.shadow(part);
    for (const Path& part : parts)
        canvas.stroke(part, kInk, 6);
    for (const Path& part : parts)
        canvas.fill(part, Paint::down(5, 100, kGlove, kParchmentShade));
    for (double x : {48.0, 60.0})
        canvas.stroke(Path::lines({{x, 45}, {x, 59}}), Tone{kInk, 0.5}, 2);
    solid(canvas, Path::box({25, 89, 46, 16}, 6), kCoral);
    golden(canvas, Path::circle({60, 97}, 4), {.outline = 1});
}

void ring(Canvas& canvas) {
    canvas.stroke(Path::circle({64, 64}, 58), Tone{kGold, 0.4}, 10);
    canvas.stroke(Path::circle({64, 64}, 58), kGoldLight, 4);
}

// A light around the hole in the mask, whose edge lies 14 inside. It stretches between 24 and 40.
void spotlight(Canvas& canvas) {
    const Path edge = Path::box({12, 12, 40, 40}, 6);
    canvas.layer({.blur = 4}, [&] { canvas.stroke(edge, Tone{kGold, 0.9}, 8); });
    canvas.stroke(edge, kGold, 5);
    canvas.stroke(edge, kGoldLight, 2);
}

void dusk(Canvas& canvas) {
    canvas.fill(Paint::down(0, canvas.height(), Tone{kNight, 0.1}, Tone{kNight, 0.8}));
}

void drawGuide(AtlasPlan& atlas) {
    // The client turns it about (75, 75), and puts that point beside what it shows: the finger reaches over.
    atlas.add("pointer", {150, 114}, [](Canvas& canvas) {
        canvas.placed({.at = {35, 0}}, [&] { hand(canvas); });
    });
    atlas.add("circle", {128, 128}, ring);
    atlas.add("spotlight", {64, 64}, spotlight);
    atlas.add("mask", {64, 96}, dusk);
    atlas.add("dialog", {70, 60}, speech); // It stretches between (20, 20) and (50, 40).
    atlas.add("btn", {26, 26}, [](Canvas& canvas) {
        golden(canvas, Path::polygon({{4, 5}, {22, 5}, {13, 20}}), {.outline = 2});
    });
    atlas.add("tip_title", {230, 58}, [](Canvas& canvas) {
        ribbon(canvas, {4, 4, 222, 48});
        canvas.write("冒险指南", {40, 4, 150, 42}, {.size = 26, .paint = kGoldLight, .outlineWidth = 2});
    });
    atlas.add("close_btn", {50, 50}, knob(ButtonStyle::Main, Icon::Close));
    atlas.add("block", {48, 48}, [](Canvas& canvas) { hollow(canvas, {1, 1, 46, 46}); });
}

const Recipe kRecipe{[](Plan& plan) {
    plan.atlas("texture/guide/guide", drawGuide);
    const std::string lines = withFigures(Plan::source("recipes/guide/dialog.json"));
    plan.file(
        Plan::assetFile("texture/guide/dialog.json"), [lines] { return lines; }, lines);
}};

} // namespace

} // namespace content
