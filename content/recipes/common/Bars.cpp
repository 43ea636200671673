#include "content/kit/Frames.h"
#include "content/recipes/common/Parts.h"

namespace content::common {
namespace {

using namespace palette;

// Round ends of five columns each; the middle stretches.
constexpr double kLength = 24;

Draw fill(Color color) {
    return [=](Canvas& canvas) {
        const Path path = Path::box(canvas.area(), 5);
        canvas.fill(path, Paint::down(0, canvas.height(),
                                      {{0, lit(color, 0.55)}, {0.45, color}, {1, shaded(color, 0.35)}}));
        canvas.fill(Path::box({2, 1.5, canvas.width() - 4, canvas.height() * 0.3}, 2), Tone{0xFFFFFF, 0.45});
    };
}

void track(Canvas& canvas) {
    const Path path = Path::box(canvas.area(), 6);
    canvas.fill(path, Color{0x120D18});
    canvas.stroke(Path::box({1, 1, canvas.width() - 2, canvas.height() - 2}, 5),
                  goldPaint(0, canvas.height()), 1.5);
    canvas.innerShadow(path, {.tone = {0, 0.6}, .blur = 3, .offset = {0, 2}});
}

} // namespace

void addBars(AtlasPlan& atlas) {
    atlas.add("hp/progress_bar", {kLength, 12}, fill(kLeaf));
    atlas.add("hp/warn", {kLength, 12}, fill(0xF0463C));
    atlas.add("hp/progress_bar_bg", {kLength, 16}, track);
    atlas.add("loading/line", {kLength, 14}, fill(0x33B8D8));
    atlas.add("loading/bg", {kLength, 14}, track);
    // Turns at the end of the bar: a little ship's wheel.
    atlas.add("loading/round", {28, 28}, [](Canvas& canvas) {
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
