/*
 * Paints the common parts of the screens on which cards grow: a darkened scene, a ring of light, a
 * frame for a head and a button to choose a card. The scene fits its canvas and the ring its given
 * radius, while the frame and the button use fixed coordinates and need a canvas of matching size.
 */
#include "content/recipes/growth/Parts.h"

#include "content/kit/Frames.h"
#include "content/kit/Icons.h"
#include "content/kit/Solid.h"

namespace content::growth {

using namespace palette;

Lettering words(double size, Color color) {
    return {.size = size, .paint = color, .face = Lettering::Face::Sans, .outlineWidth = 2.5};
}

void dimmedPlace(Canvas& canvas, Place place, Hour hour) {
    paintPlace(canvas, canvas.area(), place, {.hour = hour, .horizon = 0.5, .seed = 7});
    // Multiplying by these tones darkens the scene but keeps its shapes. They are lightest at 0.45
    // of the height, so the middle stays clearest.
    canvas.layer({.blend = Blend::Multiply}, [&] {
        canvas.fill(Paint::down(0, canvas.height(), {{0, 0x6468A8}, {0.45, 0x8C88C4}, {1, 0x484A84}}));
    });
}

// Rings and star are measured inward from the radius, which must be more than 52, the star's
// inset. At 100 the rings lie at 88 and 50, and the star reaches 48.
void sigil(Canvas& canvas, Point middle, double radius, Color color) {
    constexpr int kMarks = 20;
    const Path edge = Path::circle(middle, radius);
    canvas.fill(edge,
                Paint::round(middle, radius, {{0, {color, 0.5}}, {0.6, {kDeep, 0.6}}, {1, {kNight, 0.75}}}));
    canvas.layer({.blur = 9}, [&] { canvas.stroke(edge, Tone{color, 0.8}, 12); });
    canvas.stroke(edge, goldPaint(middle.y - radius, middle.y + radius), 5);
    canvas.stroke(Path::circle(middle, radius - 12), Tone{color, 0.7}, 1.5);
    canvas.stroke(Path::circle(middle, radius - 50), Tone{color, 0.6}, 2.5);
    canvas.stroke(Path::star(middle, radius - 52, 8, 0.72), Tone{color, 0.35}, 2);
    for (int i = 0; i < kMarks; ++i) {
        // A mark starts straight above the middle at radius - 31, halfway between the two thin
        // rings, and is then turned by i / 20 of a circle, 18 degrees a step. Without the cast,
        // whole-number division would give 0 and pile the marks on one spot.
        const Path mark = Path::star(middle + Point{0, 31 - radius}, i % 2 ? 7 : 12, 4, 0.35);
        canvas.fill(mark.turned(static_cast<double>(i) / kMarks, middle), Tone{lit(color, 0.5), 0.7});
    }
}

void slotFrame(Canvas& canvas) {
    golden(canvas, Path::box({3, 3, 114, 114}, 16), {.outline = 2});
    hollow(canvas, {10, 10, 100, 100}, 11, {kNight, 1});
    canvas.fill(Path::circle({60, 60}, 46), Paint::round({60, 60}, 46, {kLagoon, 0.6}, {kLagoon, 0}));
}

void addSelectButton(AtlasPlan& atlas) {
    atlas.add("select_role_btn", {200, 264}, [](Canvas& canvas) {
        panel(canvas, {4, 4, 192, 252}, 9);
        canvas.fill(Path::circle({100, 112}, 78),
                    Paint::round({100, 112}, 78, {kShallows, 0.55}, {kShallows, 0}));
        icon(canvas, Icon::Person, {44, 48, 112, 112});
        // The badge comes after the person, to lie over the lower right of it; disc and plus share
        // the centre (140, 148).
        solid(canvas, Path::circle({140, 148}, 23), kCoral);
        icon(canvas, Icon::Plus, {123, 131, 34, 34});
        canvas.write("选择伙伴", {20, 188, 160, 40}, {.size = 30, .paint = kGoldLight, .outlineWidth = 3});
    });
}

} // namespace content::growth
