/*
 * Paints eyes and brows around an origin in the middle of one eye, with y growing downward. Build,
 * temper and eyeSize become one EyeShape, and lid, lashes, white and iris all derive from its
 * three numbers, so they keep fitting each other. onEye then moves, scales and mirrors the canvas,
 * which lets each part be written once with the inner corner at negative x. Brows use the same
 * shape and placing, so they follow the eyes.
 */
#include <cmath>

#include "content/figures/Face.h"

namespace content::figure {
namespace {

using namespace palette;

constexpr Color kLash = 0x2C1418;

// Half of an eye's width and height, and how much higher the outer corner lies.
struct EyeShape {
    double width;
    double height;
    // Not scaled by eyeSize; a negative value lets the outer corner droop.
    double slant;
};

EyeShape shapeOf(const Look& look) {
    // By build: the younger, the larger.
    static constexpr double kWidths[] = {16, 14.6, 16.6, 15.6, 13.2, 12.8};
    static constexpr double kHeights[] = {17, 13.6, 18.6, 16.8, 11.4, 10.6};
    // By temper: open, gentle, fierce, stern, cheerful.
    static constexpr EyeShape kTempers[] = {
        {1, 1, 1.5}, {1.03, 0.9, -2}, {1.08, 0.8, 7}, {1.06, 0.7, 4}, {1, 1, 0}};
    const int build = static_cast<int>(look.build);
    const EyeShape& temper = kTempers[static_cast<int>(look.eyes)];
    return {kWidths[build] * temper.width * look.eyeSize, kHeights[build] * temper.height * look.eyeSize,
            temper.slant};
}

// Everything here is painted for the right side; the left one is its mirror image, but for the light in it.
Path upperLid(const EyeShape& s, double lift) {
    // Left open at the outer corner, so that callers can close it in their own way. lift raises
    // only the control points: the corners stay put and the lid bulges between them.
    return Path()
        .move({-s.width, s.height * 0.22})
        .curve({-s.width * 0.86, -s.height * 0.8 - lift},
               {s.width * 0.25, -s.height * 1.2 - s.slant * 0.6 - lift}, {s.width, -s.slant - 1});
}

void lashes(Canvas& canvas, const Look& look, const EyeShape& s) {
    const double thick = look.isMale() ? 3 : 5;
    // Out along a lifted lid, round a tip past the outer corner and back on a lower curve; the gap
    // between them is the lash line.
    Path lid = upperLid(s, thick * 0.9);
    lid.line({s.width + (look.isMale() ? 1.5 : 5), -s.slant - (look.isMale() ? 2 : 5)})
        .bend({s.width + 2, -s.slant + 1}, {s.width - 0.5, -s.slant + 3})
        .curve({s.width * 0.3, -s.height * 1.1 - s.slant * 0.6}, {-s.width * 0.7, -s.height * 0.78},
               {-s.width - 0.5, s.height * 0.3})
        .close();
    canvas.fill(lid, kLash);
    if (!look.isMale())
        canvas.fill(Path::blade({s.width - 2, -s.slant + 1}, {s.width + 3, -s.slant + 1},
                                {s.width + 5.5, -s.slant - 1}, 3, 0.3),
                    kLash);
    // The fold of the lid, and the lower lashes.
    canvas.stroke(upperLid({s.width * 0.72, s.height * 0.96, s.slant}, thick + 3.4),
                  shadeOf(shadeOf(look.skin)), 1.5);
    canvas.stroke(
        Path()
            .move({s.width * 0.82, s.height * 0.4})
            .curve({s.width * 0.5, s.height * 0.9}, {0, s.height * 0.98}, {-s.width * 0.35, s.height * 0.88}),
        Tone{kLash, 0.75}, look.isMale() ? 1.5 : 1.9);
}

void iris(Canvas& canvas, const Look& look, const EyeShape& s) {
    // A mirrored canvas flips x, so the sign flips too and the large glint lands on the same side
    // of the picture in both eyes.
    const double left = canvas.isMirrored() ? 1 : -1;
    // A narrow eye keeps a large iris that the lids cut off. The last build with the stern temper
    // is 13.57 by 7.42: ry becomes max(6.83, 8.95) = 8.95, more than the eye's half height, and rx
    // min(9.23, 8.06) = 8.06.
    const double ry = std::max(s.height * 0.92, s.width * 0.66);
    const double rx = std::min(s.width * 0.68, ry * 0.9);
    const Point at{-0.6, s.height * 0.02};
    canvas.fill(Path::oval(at, rx, ry), mix(shaded(look.iris, 0.8), kLash, 0.4));
    canvas.inside(Path::oval(at, rx - 1.5, ry - 1.6), [&] {
        canvas.fill(Path::oval(at, rx, ry), shaded(look.iris, 0.35));
        // Light falls through from above and gathers at the lower edge.
        canvas.fill(Path::oval(at + Point{0, ry * 0.62}, rx * 1.1, ry * 0.78), look.iris);
        canvas.fill(Path::oval(at + Point{0, ry * 0.96}, rx * 0.8, ry * 0.5), lit(look.iris, 0.55));
    });
    canvas.fill(Path::oval(at + Point{0, -ry * 0.06}, rx * 0.4, ry * 0.44), Color{0x1A0C1E});
    // The lid's shadow on the eyeball. Its top overshoots the white and is cut by the clip in
    // openEye; the glints come after it to stay bright.
    Path shade = upperLid(s, 8);
    shade.line({s.width, -s.slant + 3})
        .curve({s.width * 0.3, -s.height * 0.7}, {-s.width * 0.7, -s.height * 0.5},
               {-s.width, s.height * 0.5})
        .close();
    canvas.fill(shade, Tone{0x5A3A78, 0.3});
    canvas.fill(Path::oval(at + Point{left * rx * 0.4, -ry * 0.4}, rx * 0.38, ry * 0.3), Color{0xFFFFFF});
    canvas.fill(Path::circle(at + Point{-left * rx * 0.42, ry * 0.42}, rx * 0.18), Tone{0xFFFFFF, 0.9});
}

void openEye(Canvas& canvas, const Look& look, const EyeShape& s) {
    Path white = upperLid(s, 0);
    white
        .curve({s.width * 0.9, s.height * 0.8}, {-s.width * 0.5, s.height * 1.12},
               {-s.width, s.height * 0.22})
        .close();
    canvas.fill(white, Color{0xFFFFFF});
    // The iris relies on this clip; the lashes follow outside it and cover its upper edge.
    canvas.inside(white, [&] { iris(canvas, look, s); });
    lashes(canvas, look, s);
}

// A happy arc.
void closedEye(Canvas& canvas, const Look& look, const EyeShape& s) {
    canvas.fill(Path()
                    .move({-s.width, 5})
                    .curve({-s.width * 0.6, -9}, {s.width * 0.6, -10}, {s.width + 2, 3})
                    .curve({s.width * 0.5, -4}, {-s.width * 0.5, -4}, {-s.width, 5})
                    .close(),
                kLash);
    if (!look.isMale())
        canvas.stroke(Path::lines({{s.width - 1, 0}, {s.width + 5, -3}}), kLash, 2.2);
}

} // namespace

void onEye(Canvas& canvas, const Look& look, double side, const Canvas::Painting& painting) {
    // The far one is a little smaller.
    canvas.placed({.at = {side * (kEyeX + look.eyeGap), kEyeY},
                   .scale = side == look.faces ? 0.94 : 1.02,
                   .isMirrored = side < 0},
                  painting);
}

void paintEyes(Canvas& canvas, const Look& look) {
    const EyeShape shape = shapeOf(look);
    for (double side : {-1.0, 1.0}) {
        // Only the left eye is skipped; paintBrows has no such test and still paints that brow.
        if (side < 0 && look.mark == Mark::Patch)
            continue;
        onEye(canvas, look, side,
              [&] { (look.eyes == Eyes::Smiling ? closedEye : openEye)(canvas, look, shape); });
    }
}

void paintBrows(Canvas& canvas, const Look& look, double alpha) {
    const EyeShape shape = shapeOf(look);
    // By temper: how much higher the outer end lies.
    static constexpr double kSteepness[] = {0, -4, 9, 6, 1};
    const double steep = kSteepness[static_cast<int>(look.eyes)] + look.brow;
    const double thick = look.build == Build::Elder || look.build == Build::Giant ? 8.5
                         : look.isMale()                                          ? 6.6
                                                                                  : 3.8;
    const double y = -shape.height - (steep > 3 ? 7 : 10);
    const Color color = look.build == Build::Elder ? mix(look.hair, lineOf(look.hair), 0.3)
                                                   : mix(shaded(look.hair, 0.45), lineOf(look.skin), 0.4);
    for (double side : {-1.0, 1.0}) {
        onEye(canvas, look, side, [&] {
            // A positive steep lowers the inner end and raises the outer one: 9 puts them at y +
            // 7.3 and y - 2.4, the middle at y - 5.
            canvas.fill(
                Path::blade({-14, y + steep * 0.7 + 1}, {0, y - 5}, {16, y - steep * 0.6 + 3}, thick, 0.32),
                Tone{color, alpha});
        });
    }
}

} // namespace content::figure
