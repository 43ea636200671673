/*
 * Turns a build into measures and cuts bodies and clothes from them. frameOf comes first; its half
 * widths shape the outlines of torso and garment, which the other functions fill, or use as a clip
 * for folds, hems and shadows. Both outlines share their heights, with the shoulders near 105, the
 * waist at 174 and the hips at kHips, so that cloth fits the body under it. costumeOf finds the
 * functions that dress a figure in an outfit.
 */
#include "content/figures/Tailor.h"

namespace content::figure {

using namespace palette;

Frame frameOf(const Look& look) {
    // One row for each Build, in its order: shoulders, waist, hips, arm.
    static constexpr Frame kFrames[] = {{56, 40, 57, 24}, {76, 55, 57, 33}, {48, 38, 49, 21},
                                        {55, 44, 49, 24}, {95, 72, 76, 47}, {66, 60, 65, 28}};
    const Frame& f = kFrames[static_cast<int>(look.build)];
    // The waist changes most with stoutness. A man at 1 has a waist of 55 * 1.14 * 1.08 = 67.7
    // against hips of 65 and shoulders of 80.6; at -1 the waist shrinks to 43.5.
    const double wide = 1 + look.stoutness * 0.14;
    return {f.shoulders * (1 + look.stoutness * 0.06), f.waist * wide * (1 + look.stoutness * 0.08),
            f.hips * wide, f.arm * (1 + look.stoutness * 0.1)};
}

// The outline goes down the left side, across the hips and up the right. The two sides are written
// out separately, so a change to one needs its mirror image in the other.
Path torso(const Frame& f, double neck, double top) {
    return Path()
        .move({-neck, top})
        .line({-neck, 68})
        .curve({-neck - 6, 79}, {-f.shoulders * 0.92, 76}, {-f.shoulders, 104})
        .curve({-f.shoulders + 2, 130}, {-f.waist, 150}, {-f.waist, 174})
        .curve({-f.waist, 196}, {-f.hips, 206}, {-f.hips - 4, kHips})
        .line({f.hips + 4, kHips})
        .curve({f.hips, 206}, {f.waist, 196}, {f.waist, 174})
        .curve({f.waist, 150}, {f.shoulders - 2, 130}, {f.shoulders, 104})
        .curve({f.shoulders * 0.92, 76}, {neck + 6, 79}, {neck, 68})
        .line({neck, top})
        .close();
}

void neck(Canvas& canvas, const Look& look) {
    // The wide neck is for men, giants and elders; boys count as male but have the narrow one.
    // bareChest makes the same choice, and the two should agree.
    const double width = look.isMale() && look.build != Build::Boy ? 17 : 12;
    // The skin runs down to a point at (0, 150), so that there is something to see in an open
    // neckline. Its upper end at 40 lies under the head.
    const Path path = Path()
                          .move({-width, 40})
                          .line({-width, 72})
                          .curve({-width - 6, 84}, {-40, 88}, {-46, 92})
                          .line({0, 150})
                          .line({46, 92})
                          .curve({40, 88}, {width + 6, 84}, {width, 72})
                          .line({width, 40})
                          .close();
    part(canvas, path, look.skin, 0.2);
    castShadow(canvas, path, facePath(look), look.skin);
    for (double side : {-1.0, 1.0})
        canvas.stroke(Path().move({23 * side, 94}).bend({12 * side, 98}, {5 * side, 96}),
                      Tone{lineOf(look.skin), 0.5}, 1.6);
}

void bareChest(Canvas& canvas, const Look& look, const Frame& f) {
    // Starting at 40 instead of the usual 66 makes neck and chest one piece, with no line between
    // them.
    const Path body = torso(f, look.isMale() && look.build != Build::Boy ? 17 : 12, 40);
    part(canvas, body, look.skin, 0.2);
    castShadow(canvas, body, facePath(look), look.skin);
    for (double side : {-1.0, 1.0})
        canvas.stroke(Path().move({(f.shoulders - 16) * side, 100}).bend({20 * side, 104}, {5 * side, 98}),
                      Tone{lineOf(look.skin), 0.5}, 1.8);
    // Women, girls and boys are finished here; the muscles below are for grown men.
    if (!look.isMale() || look.build == Build::Boy)
        return;
    canvas.inside(body, [&] {
        const Path muscles = Path()
                                 .move({-f.shoulders + 10, 122})
                                 .curve({-f.shoulders * 0.6, 156}, {-8, 154}, {0, 140})
                                 .curve({8, 154}, {f.shoulders * 0.6, 156}, {f.shoulders - 10, 122});
        canvas.stroke(muscles, shadeOf(look.skin, 0.3), 4);
        canvas.stroke(Path::lines({{0, 112}, {0, 210}}), Tone{shadeOf(look.skin, 0.3), 0.8}, 2.4);
    });
}

void wrap(Canvas& canvas, const Frame& f, double top, Color color) {
    // Two more at waist and hips, besides what garment adds, put the cloth 3 outside the torso at
    // both. Depth and width of 0 leave no opening at the neck.
    const Path cloth = garment({f.shoulders, f.waist + 2, f.hips + 2, f.arm}, 0, 0);
    // The region under a sagging upper edge. 140 to either side is beyond even a stout giant,
    // whose shoulders reach about 101.
    const Path below =
        Path().move({-140, top}).bend({0, top + 14}, {140, top}).line({140, 260}).line({-140, 260}).close();
    canvas.inside(below, [&] { part(canvas, cloth, color); });
    // The first clip cuts the cloth off without a line at its upper edge, so that line is drawn
    // here, this time clipped to the cloth alone.
    canvas.inside(cloth, [&] {
        canvas.stroke(Path().move({-140, top}).bend({0, top + 14}, {140, top}), lineOf(color), kLine * 2);
    });
}

// Lies slightly outside torso for the same frame, so that no skin shows at the sides. The neckline
// is a V: depth 30 and width 20 open it from 20 on either side at height 79 down to (0, 109).
Path garment(const Frame& f, double depth, double width) {
    return Path()
        .move({-width, 79})
        .curve({-f.shoulders * 0.6, 78}, {-f.shoulders * 0.96, 78}, {-f.shoulders - 1, 106})
        .curve({-f.shoulders + 2, 130}, {-f.waist, 150}, {-f.waist - 1, 174})
        .curve({-f.waist, 196}, {-f.hips, 206}, {-f.hips - 5, kHips})
        .line({f.hips + 5, kHips})
        .curve({f.hips, 206}, {f.waist, 196}, {f.waist + 1, 174})
        .curve({f.waist, 150}, {f.shoulders - 2, 130}, {f.shoulders + 1, 106})
        .curve({f.shoulders * 0.96, 78}, {f.shoulders * 0.6, 78}, {width, 79})
        .line({0, 79 + depth})
        .close();
}

void folds(Canvas& canvas, const Path& cloth, Color color) {
    canvas.inside(cloth, [&] {
        // Each fold bends inwards at the waist and ends further out over the hips: the one from
        // (-36, 146) passes towards (-31, 180) and ends at (-39.6, 218).
        for (Point at : {Point{-36, 146}, {-20, 166}, {24, 156}, {38, 172}})
            canvas.fill(Path::blade(at, at + Point{at.x < 0 ? 5.0 : -5.0, 34}, at + Point{at.x * 0.1, 72}, 8),
                        Tone{shadeOf(color, 0.5), 0.75});
    });
}

void hem(Canvas& canvas, const Path& cloth, const Path& edge, Color color, double width) {
    // The clip lets `edge` be the border of the cloth itself: the outer half of the stroke is cut
    // away. Elsewhere the line shows 1.5 on both sides.
    canvas.inside(cloth, [&] {
        canvas.stroke(edge, lineOf(color), width + 3);
        canvas.stroke(edge, color, width);
    });
}

void button(Canvas& canvas, Point at, double radius) {
    canvas.stroke(Path::circle(at, radius), lineOf(kGold), 2.4);
    canvas.fill(Path::circle(at, radius),
                Paint::ball(at, radius, at - Point{1.5, 1.5}, {{0, kGoldLight}, {1, kGoldDeep}}));
}

void gem(Canvas& canvas, Point at, double size, Color color) {
    canvas.stroke(Path::circle(at, size + 2), lineOf(kGold), 3);
    // The setting is 2 larger than the stone painted over it, which leaves a gold ring.
    canvas.fill(Path::circle(at, size + 2), goldPaint(at.y - size, at.y + size));
    canvas.fill(Path::circle(at, size),
                Paint::ball(at, size, at - Point{0.4, 0.5} * size,
                            {{0, 0xFFFFFF}, {0.35, lit(color, 0.3)}, {1, shaded(color, 0.4)}}));
}

const Costume& costumeOf(Outfit outfit) {
    // Each group returns null for outfits that aren't its own, so the first answer counts.
    for (auto costumeOf : {uniformOf, fighterOf, travellerOf}) {
        if (const Costume* costume = costumeOf(outfit))
            return *costume;
    }
    // An outfit that no group knows is dressed as a sailor. This relies on uniformOf having that
    // costume, as the pointer isn't tested.
    return *uniformOf(Outfit::Sailor);
}

} // namespace content::figure
