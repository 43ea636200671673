/*
 * Adds the health, general and loading bars to the common atlas, each as a short coloured fill and
 * a dark track with a gold edge. fill() and track() take their measures from the canvas, so the
 * same painters serve several heights.
 */
#include "content/kit/Frames.h"
#include "content/recipes/common/Parts.h"

namespace content::common {
namespace {

using namespace palette;

// Round ends of five columns each; the middle stretches.
constexpr double kLength = 24;

// `rim` stays free when the fill lies on a track of its own size.
Draw fill(Color color, double rim = 0) {
    return [=](Canvas& canvas) {
        // The rim is taken off all sides and off the radius, so it must stay below 5: a canvas of
        // 24 by 14 with a rim of 2 gives 20 by 10 with radius 3.
        const Rectangle area{rim, rim, canvas.width() - 2 * rim, canvas.height() - 2 * rim};
        canvas.fill(Path::box(area, 5 - rim),
                    Paint::down(area.y, area.y + area.height,
                                {{0, lit(color, 0.55)}, {0.45, color}, {1, shaded(color, 0.35)}}));
        canvas.fill(Path::box({area.x + 2, area.y + 1.5, area.width - 4, area.height * 0.3}, 2),
                    Tone{0xFFFFFF, 0.45});
    };
}

void track(Canvas& canvas) {
    const Path path = Path::box(canvas.area(), 6);
    canvas.fill(path, Color{0x120D18});
    canvas.stroke(Path::box({1, 1, canvas.width() - 2, canvas.height() - 2}, 5),
                  goldPaint(0, canvas.height()), 1.5);
    // Comes last, so that the shade from above falls on the gold line as well.
    canvas.innerShadow(path, {.tone = {0, 0.6}, .blur = 3, .offset = {0, 2}});
}

} // namespace

void addBars(AtlasPlan& atlas) {
    atlas.add("hp/progress_bar", {kLength, 12}, fill(kLeaf));
    atlas.add("hp/warn", {kLength, 12}, fill(0xF0463C));
    atlas.add("hp/progress_bar_bg", {kLength, 16}, track);
    // 6 higher than the fills below, which leaves 3 above and 3 below a fill set in its middle.
    atlas.add("bar/track", {32, 24}, track);
    // The first entry spells out the pair, which fixes the list's type; the plain numbers after it
    // become colours that way.
    for (auto [name, color] :
         {std::pair{"green", kLeaf}, {"gold", kGold}, {"blue", 0x33B8D8}, {"red", 0xF0463C}})
        atlas.add(std::string("bar/") + name, {kLength, 18}, fill(color));
    atlas.add("loading/line", {kLength, 14}, fill(0x33B8D8, 2));
    atlas.add("loading/bg", {kLength, 14}, track);
    // Turns at the end of the bar: a little ship's wheel.
    atlas.add("loading/round", {28, 28}, [](Canvas& canvas) {
        // Four lines through the middle, an eighth of a turn apart, make eight spokes. All the ink
        // is drawn before any wood, or a later spoke's dark edge would cross an earlier spoke.
        for (int i = 0; i < 4; ++i)
            canvas.stroke(Path::lines({{2, 14}, {26, 14}}).turned(i / 8.0, {14, 14}), kInk, 4);
        for (int i = 0; i < 4; ++i)
            canvas.stroke(Path::lines({{2.5, 14}, {25.5, 14}}).turned(i / 8.0, {14, 14}), kWoodLight, 2.2);
        canvas.stroke(Path::circle({14, 14}, 8), kInk, 5);
        canvas.stroke(Path::circle({14, 14}, 8), goldPaint(5, 23), 3);
        canvas.fill(Path::circle({14, 14}, 3),
                    Paint::ball({14, 14}, 3, {13, 13}, {{0, 0xFFFFFF}, {1, kGold}}));
    });
}

} // namespace content::common
