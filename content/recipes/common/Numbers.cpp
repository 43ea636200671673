/*
 * Adds two sets of digits to the common atlas: large ones with signs and a point, and small ones
 * for the red count bubble, which is added beside them with an N. Both use the same face and
 * differ in size and outline.
 */
#include "content/kit/Frames.h"
#include "content/recipes/common/Parts.h"

namespace content::common {
namespace {

using namespace palette;

constexpr Lettering::Face kFace = Lettering::Face::Sans;

void bubble(Canvas& canvas) {
    // A radius of 15.5 in a canvas of 38 leaves 3.5 all round for the outline and the shadow.
    solid(canvas, Path::circle({19, 19}, 15.5), 0xF0402E, {.outline = 1, .shadow = 0.6, .gloss = 0.6});
    canvas.stroke(Path::circle({19, 19}, 15), Color{0xFFF6E0}, 2.4);
    canvas.fill(Path::oval({15, 11}, 6, 3.4), Tone{0xFFFFFF, 0.5});
}

} // namespace

void addNumbers(AtlasPlan& atlas) {
    const Lettering big{.size = 40,
                        .paint = Paint::down(-18, 18, {{0, 0xFFFFFF}, {0.55, 0xFFF6DC}, {1, 0xF2D29C}}),
                        .face = kFace,
                        .outline = {kInk, 1},
                        .outlineWidth = 4};
    atlas.addGlyphs("font/", "0123456789.-+", 46, big);
    const Lettering small{.size = 21, .face = kFace, .outline = {0x7A1410, 0.9}, .outlineWidth = 1};
    atlas.add("bubble/tips_bubble", {38, 38}, bubble);
    atlas.addGlyphs("bubble/", "0123456789", 26, small);
    atlas.addGlyph("bubble/n", "N", 26, small);
}

} // namespace content::common
