/*
 * Builds a head from back to front around the middle of the face, with y growing downward. shapeOf
 * turns build, stoutness and chin into a few measures, and facePath makes of them the one outline
 * that paintHead strokes, fills and clips the shading to. Ears come before the skin and the
 * features after it, since each step paints over the last. The nose shifts with look.faces, while
 * the outline itself stays symmetrical.
 */
#include "content/figures/Face.h"

#include "content/figures/Locks.h"

namespace content::figure {
namespace {

using namespace palette;

// Half widths and heights of a face, from the cheeks down.
struct FaceShape {
    double cheek;
    double jaw;
    // The height at which the outline is exactly jaw wide on either side.
    double jawY;
    double chin; // How broad it is.
    double chinY;
};

FaceShape shapeOf(const Look& look) {
    static constexpr FaceShape kShapes[] = {
        {50, 38, 35, 8, 59},  {49, 39, 41, 14, 63}, {52, 41, 35, 13, 56},
        {51, 40, 35, 12, 57}, {51, 44, 42, 20, 64}, {49, 40, 40, 14, 61},
    };
    FaceShape shape = kShapes[static_cast<int>(look.build)];
    // Weight shows in the jaw and, less, in the chin: stoutness 1 widens them by 2.4 and 1.92, or
    // by 5 and 4 for an Elder.
    const double plump = look.stoutness * (look.build == Build::Elder ? 5 : 2.4);
    shape.jaw += plump;
    shape.chin += plump * 0.8;
    shape.chinY += look.chin;
    return shape;
}

void ear(Canvas& canvas, const Look& look, double side) {
    // Centred at 52, close to the cheek's half width of 49 to 52, so the face painted later hides
    // about the inner half. The turn's sign follows the side, which keeps the ears symmetrical.
    part(canvas, Path::oval({52 * side, 10}, 8.5, 13.5).turned(side * 0.02, {52 * side, 10}), look.skin, 0.2);
    canvas.stroke(Path().move({56 * side, 3}).curve({49 * side, 2}, {50 * side, 12}, {54 * side, 15}),
                  Tone{lineOf(shadeOf(look.skin)), 0.6}, 1.6);
}

void shades(Canvas& canvas, const Look& look, const FaceShape& shape) {
    const Color shade = shadeOf(look.skin);
    // The fringe's own locks, moved 8 down and 3 sideways, serve as its shadow on the forehead.
    // The sideways step changes sign on a mirrored canvas, so the shadow falls the same way in the
    // picture.
    for (const Lock& lock : fringeOf(look))
        canvas.fill(pathOf(lock).moved({canvas.isMirrored() ? -3.0 : 3.0, 8}), shade);
    // The side away from the light, down to the chin.
    canvas.fill(Path()
                    .move({60, -50})
                    .line({shape.cheek - 7, -10})
                    .curve({shape.cheek - 5, 20}, {shape.jaw - 8, shape.jawY}, {10, shape.chinY - 3})
                    .line({-6, shape.chinY + 8})
                    .line({80, 80})
                    .close(),
                shade);
    const double blush = look.isMale() ? 0.26 : 0.5;
    const Color red = mix(look.skin, 0xFF4A50, 0.62);
    for (double side : {-1.0, 1.0}) {
        const Point at{34 * side, 29};
        canvas.fill(Path::oval(at, 14, 9), Paint::round(at, 14, {red, blush}, {red, 0}));
        for (double x : {-4.0, 1.0, 6.0})
            if (!look.isMale())
                canvas.stroke(Path::lines({at + Point{x + 1.4, -2}, at + Point{x - 1.4, 3}}), Tone{red, 0.8},
                              1.5);
    }
}

void wrinkles(Canvas& canvas, const Look& look) {
    const Tone line{lineOf(shadeOf(look.skin)), 0.45};
    for (double side : {-1.0, 1.0}) {
        canvas.stroke(Path().move({13 * side, 21}).bend({22 * side, 26}, {32 * side, 22}), line, 1.6);
        canvas.stroke(Path().move({13 * side, 30}).bend({20 * side, 34}, {20 * side, 43}), line, 1.8);
        for (double y : {3.0, 9.0})
            canvas.stroke(Path::lines({{41 * side, y + 2}, {47 * side, y}}), line, 1.5);
    }
    for (double y : {-22.0, -30.0})
        canvas.stroke(Path().move({-20, y + 2}).bend({0, y - 3}, {20, y + 2}), line, 1.6);
}

// Points to where the face looks.
void nose(Canvas& canvas, const Look& look) {
    const Color shade = shadeOf(look.skin);
    const Tone line{lineOf(shade), 0.75};
    // Multiplying x by faces mirrors the nose for 1 and -1. The glints keep a fixed step to the
    // left, so the light does not turn with the head.
    const double to = look.faces;
    if (look.build == Build::Elder || look.build == Build::Giant) {
        canvas.fill(Path::oval({to * 2, 23}, 8.5, 6.5), mix(look.skin, 0xFF5A50, 0.2));
        canvas.stroke(Path().move({-to * 5, 20}).curve({-to * 8, 30}, {to * 10, 33}, {to * 10, 22}), line,
                      2.2);
        return canvas.fill(Path::oval({to * 2 - 2.5, 20}, 3, 2), Tone{0xFFFFFF, 0.5});
    }
    // Raises the top of the bridge from 19 to 15 for this build only.
    const double long_ = look.build == Build::Man ? 4 : 0;
    canvas.fill(Path::polygon({{to * 1, 19 - long_}, {to * 6.5, 26}, {-to * 1, 27.5}}), shade);
    canvas.stroke(Path().move({to * 4.5, 22}).bend({to * 8, 26.5}, {to * 1.5, 27.5}), line,
                  look.isMale() ? 2.2 : 1.8);
    canvas.fill(Path::circle({to * 2.4 - 1, 21.5}, 1.3), Tone{0xFFFFFF, 0.7});
}

void mouth(Canvas& canvas, const Look& look) {
    const Color ink = 0x5A2420;
    const double y = 40;
    // Teeth and tongue are larger than the mouth and get their shape from the clip; the outline
    // comes last to cover the cut edge. The teeth end at y + 1.5 = 41.5.
    const auto open = [&](const Path& path) {
        canvas.fill(path, Color{0x8E2A34});
        canvas.inside(path, [&] {
            canvas.fill(Path::oval({0, y + 13}, 9, 6), Color{0xF0807C});
            canvas.fill(Path::box({-20, y - 8, 40, 9.5}), Color{0xFFFFFF});
        });
        canvas.stroke(path, ink, 2);
    };
    const auto closed = [&](const Path& path) {
        canvas.stroke(path, ink, 2.5);
        // The line below the lip would lie on top of the beard, because a bearded mouth is painted
        // after it.
        if (look.mark == Mark::Beard)
            return;
        canvas.stroke(Path().move({-4, y + 9}).bend({0, y + 10.5}, {4, y + 9}), Tone{shadeOf(look.skin), 0.9},
                      2);
    };
    switch (look.mouth) {
        case Mouth::Laugh:
            return open(Path()
                            .move({-13, y - 4})
                            .curve({-6, y - 1.5}, {6, y - 1.5}, {13, y - 4})
                            .curve({11, y + 14}, {-11, y + 14}, {-13, y - 4})
                            .close());
        case Mouth::Fang:
            open(Path()
                     .move({-10, y - 1})
                     .bend({0, y + 1}, {11, y - 4})
                     .curve({10, y + 9}, {-5, y + 10}, {-10, y - 1})
                     .close());
            // Painted after the outline, so the tooth crosses the lip, down to y + 5.5.
            return canvas.fill(Path::polygon({{4, y - 1}, {9.5, y - 2}, {7.5, y + 5.5}}), Color{0xFFFFFF});
        case Mouth::Gap:
            open(Path()
                     .move({-14, y - 4})
                     .curve({-6, y - 1}, {6, y - 1}, {14, y - 4})
                     .curve({11, y + 13}, {-11, y + 13}, {-14, y - 4})
                     .close());
            // The missing tooth: a dark box from 37.6 to 41.8, just past the teeth's lower edge at
            // 41.5, so no white is left below it.
            return canvas.fill(Path::box({2, y - 2.4, 5, 4.2}, 1), Color{0x6A1E2A});
        case Mouth::Smirk:
            return closed(Path().move({-8, y + 1.5}).curve({-2, y + 4}, {6, y + 2}, {11, y - 4}));
        case Mouth::Calm:
            return closed(Path().move({-6.5, y}).bend({0, y + 2.5}, {6.5, y}));
        default:
            return closed(Path().move({-10, y - 2}).curve({-5, y + 5}, {5, y + 5}, {10, y - 2}));
    }
}

} // namespace

// paintFigure multiplies this in and the head picture divides it out again, so both must use the
// same value.
double headScale(const Look& look) {
    return look.build == Build::Giant ? 0.92 : 1;
}

Path facePath(const Look& look) {
    const FaceShape s = shapeOf(look);
    // The height of two control points, not of the skull: as a cubic curve from y -14, the top
    // lies near -57.5 for -72 and near -80 for -102.
    const double crown = look.fringe == Fringe::Bald ? -102 : -72;
    return Path()
        .move({-s.cheek, -14})
        .curve({-s.cheek - 1, 10}, {-s.jaw - 4, s.jawY - 12}, {-s.jaw, s.jawY})
        .curve({-s.jaw + 7, s.jawY + 13}, {-s.chin - 4, s.chinY}, {0, s.chinY})
        .curve({s.chin + 4, s.chinY}, {s.jaw - 7, s.jawY + 13}, {s.jaw, s.jawY})
        .curve({s.jaw + 4, s.jawY - 12}, {s.cheek + 1, 10}, {s.cheek, -14})
        .curve({s.cheek, crown}, {-s.cheek, crown}, {-s.cheek, -14})
        .close();
}

void paintHead(Canvas& canvas, const Look& look) {
    for (double side : {-1.0, 1.0})
        ear(canvas, look, side);
    const Path face = facePath(look);
    // The fill covers the inner half of this stroke, which leaves a line of kLine outside the
    // face.
    canvas.stroke(face, lineOf(shadeOf(look.skin)), kLine * 2);
    canvas.fill(face, look.skin);
    canvas.inside(face, [&] { shades(canvas, look, shapeOf(look)); });
    if (look.fringe == Fringe::Bald)
        canvas.fill(Path::oval({-20, -56}, 13, 6).turned(-0.06, {-20, -56}), Tone{0xFFFFFF, 0.55});
    if (look.build == Build::Elder)
        wrinkles(canvas, look);
    paintEyes(canvas, look);
    paintBrows(canvas, look);
    nose(canvas, look);
    // Other marks may lie over the mouth, but a beard would hide it, so there the mouth comes
    // after the mark.
    if (look.mark != Mark::Beard)
        mouth(canvas, look);
    paintMark(canvas, look);
    if (look.mark == Mark::Beard)
        mouth(canvas, look);
}

} // namespace content::figure
