/*
 * Paints ten plain symbols in white with a dark rim. Most build a single path and pass it to
 * sign(), which gives them a common look; close and plus do their own stroking and filling because
 * they consist of two crossing bars. The four directions come from one arrow, mirrored or turned
 * about the centre (50, 50). signPainter chooses by Icon and returns nullptr for others.
 */
#include "content/kit/Icons.h"
#include "content/kit/Lettering.h"

namespace content {
namespace {

using namespace palette;

// Shadow, rim and face must go down in this order. The fill hides the inner half of the 8 wide
// stroke and leaves 4 outside the path. The gradient is tied to y 10 to 90 of the canvas, not to
// the path's own height.
void sign(Canvas& c, const Path& path) {
    c.shadow(path, {.tone = {0x100818, 0.55}, .blur = 5, .offset = {0, 4}});
    c.stroke(path, Tone{kInk, 0.85}, 8);
    c.fill(path, Paint::down(10, 90, 0xFFFFFF, 0xFFE9BE));
}

// The bar is centred on its pivot, from x 14 to 86 and y 40 to 60, so any two turned bars cross
// exactly in the middle.
Path bar(double turns) {
    return Path::box({14, 40, 72, 20}, 9).turned(turns, {50, 50});
}
// Points left, with its tip at x 28; the other directions depend on that.
Path arrow() {
    return Path()
        .move({28, 50})
        .line({64, 14})
        .line({76, 26})
        .line({54, 50})
        .line({76, 74})
        .line({64, 86})
        .close();
}

void close(Canvas& c) {
    // One outline round both bars: the crossing stays clean.
    for (const Path& path : {bar(0.125), bar(-0.125)})
        c.stroke(path, Tone{kInk, 0.85}, 8);
    for (const Path& path : {bar(0.125), bar(-0.125)})
        c.fill(path, Paint::down(10, 90, 0xFFFFFF, 0xFFE9BE));
}
void plus(Canvas& c) {
    // Both rims come before both faces. Finishing one bar at a time would draw the second rim
    // across the first face.
    for (const Path& path : {bar(0), bar(0.25)})
        c.stroke(path, Tone{kInk, 0.85}, 8);
    for (const Path& path : {bar(0), bar(0.25)})
        c.fill(path, Color{0xFFFFFF});
}
void minus(Canvas& c) {
    sign(c, bar(0));
}
void left(Canvas& c) {
    sign(c, arrow());
}
void right(Canvas& c) {
    sign(c, arrow().mirrored(50));
}
void up(Canvas& c) {
    // A quarter turn forward takes left to up, so positive turns run clockwise on screen.
    sign(c, arrow().turned(0.25, {50, 50}));
}
void down(Canvas& c) {
    sign(c, arrow().turned(-0.25, {50, 50}));
}
void check(Canvas& c) {
    sign(c, Path::polygon({{10, 54}, {24, 40}, {42, 57}, {76, 18}, {90, 31}, {43, 84}}));
}
void question(Canvas& c) {
    const Path mark = letters("?", {.size = 96, .face = Lettering::Face::Sans});
    // Centres the glyph by its measured bounds: if x were 2 and width 40, the shift would be 28
    // and the glyph would span 30 to 70. The vertical shift is a fixed 50.
    sign(c, mark.moved({50 - mark.bounds().x - mark.bounds().width / 2, 50}));
}
void swap(Canvas& c) {
    const Path half = Path()
                          .move({14, 34})
                          .line({60, 34})
                          .line({60, 18})
                          .line({90, 41})
                          .line({60, 62})
                          .line({60, 48})
                          .line({14, 48})
                          .close();
    // Half a turn makes the second arrow point the other way. The shifts of 8 move the pair apart:
    // the upper shaft ends at y 40 and the lower head begins at y 46.
    sign(c, half.moved({0, -8}));
    sign(c, half.turned(0.5, {50, 50}).moved({0, 8}));
}

} // namespace

IconPainter signPainter(Icon icon) {
    switch (icon) {
        case Icon::Close:
            return close;
        case Icon::Plus:
            return plus;
        case Icon::Minus:
            return minus;
        case Icon::Left:
            return left;
        case Icon::Right:
            return right;
        case Icon::Up:
            return up;
        case Icon::Down:
            return down;
        case Icon::Check:
            return check;
        case Icon::Question:
            return question;
        case Icon::Swap:
            return swap;
        default:
            return nullptr;
    }
}

} // namespace content
