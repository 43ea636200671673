#include <cmath>

#include "content/figures/Parts.h"

namespace content::figure {
namespace {

using namespace palette;

constexpr double kEyeX = 24;
constexpr double kEyeY = 9;

struct EyeShape {
    double width;
    double height;
    double slant; // How much higher the outer corner lies.
};

EyeShape eyeShape(const Look& look) {
    const bool isSmall = look.build == Build::Man || look.build == Build::Giant || look.build == Build::Elder;
    const double open = isSmall ? 0.72 : 1;
    switch (look.eyes) {
        case Eyes::Gentle:
            return {13, 13 * open, -1.5};
        case Eyes::Sharp:
            return {13.5, 11.5 * open, 4};
        case Eyes::Narrow:
            return {13, 8.5 * open, 2.5};
        default:
            return {12.5, 15 * open, 1};
    }
}

// Painted for the right side; the left one is its mirror image, but for the light in it.
void closedEye(Canvas& canvas) {
    canvas.stroke(Path().move({-12, 4}).curve({-7, -8}, {7, -8}, {12, 3}), Color{0x2C1614}, 3.6);
    canvas.stroke(Path::lines({{11, 2}, {15, -1}}), Color{0x2C1614}, 2.4);
}

void openEye(Canvas& canvas, const Look& look, const EyeShape& shape, bool isMirrored) {
    const double w = shape.width;
    const double h = shape.height;
    const Path white =
        Path()
            .move({-w, 2})
            .curve({-w * 0.8, -h * 0.9}, {w * 0.3, -h * 1.25 - shape.slant}, {w, -shape.slant - 1})
            .curve({w * 0.9, h * 0.7}, {-w * 0.5, h * 0.95}, {-w, 2})
            .close();
    canvas.fill(white, Paint::down(-h, h, 0xE4DDE6, 0xFFFFFF));
    canvas.inside(white, [&] {
        const Point centre{isMirrored ? 0.5 : -0.5, -0.5};
        const double r = std::min(w * 0.66, h * 0.8 + 1.5);
        const Path iris = Path::oval(centre, r, r * 1.18);
        canvas.fill(iris,
                    Paint::down(centre.y - r * 1.2, centre.y + r * 1.2,
                                {{0, shaded(look.iris, 0.75)}, {0.5, look.iris}, {1, lit(look.iris, 0.6)}}));
        canvas.stroke(iris, Tone{shaded(look.iris, 0.8), 0.9}, 1.4);
        canvas.fill(Path::oval(centre - Point{0, 0.6}, r * 0.42, r * 0.58), Color{0x160C1C});
        canvas.fill(Path()
                        .move({-w, -h * 1.3})
                        .line({w, -h * 1.3})
                        .line({w, -h * 0.42})
                        .bend({0, -h * 0.72}, {-w, -h * 0.3})
                        .close(),
                    Tone{0x2A1430, 0.35});
        // The light comes from the left in both eyes.
        const double side = isMirrored ? 1 : -1;
        canvas.fill(Path::oval(centre + Point{side * r * 0.36, -r * 0.5}, r * 0.33, r * 0.4),
                    Color{0xFFFFFF});
        canvas.fill(Path::circle(centre + Point{-side * r * 0.36, r * 0.55}, r * 0.17), Tone{0xFFFFFF, 0.85});
    });
    const double lash = look.isMale() ? 2.8 : 3.8;
    const Path upper =
        Path()
            .move({-w - 0.5, 2})
            .curve({-w * 0.8, -h * 0.9}, {w * 0.3, -h * 1.25 - shape.slant}, {w + 0.5, -shape.slant - 1});
    canvas.stroke(upper, Color{0x2C1614}, lash);
    if (!look.isMale()) {
        canvas.stroke(Path::lines({{w, -shape.slant - 1}, {w + 4, -shape.slant - 4.5}}), Color{0x2C1614},
                      2.6);
        canvas.stroke(Path::lines({{w - 1, -shape.slant + 2}, {w + 3, -shape.slant}}), Color{0x2C1614}, 1.8);
    }
    canvas.stroke(Path()
                      .move({w * 0.7, h * 0.34})
                      .curve({w * 0.3, h * 0.74}, {-w * 0.3, h * 0.74}, {-w * 0.6, h * 0.46}),
                  Tone{0x5A2E28, 0.65}, 1.3);
}

void paintEyes(Canvas& canvas, const Look& look) {
    const EyeShape shape = eyeShape(look);
    for (bool isMirrored : {true, false}) {
        if (isMirrored && look.mark == Mark::Patch)
            continue;
        canvas.placed({.at = {isMirrored ? -kEyeX : kEyeX, kEyeY},
                       .scale = look.isMale() ? 1.06 : 1.14,
                       .isMirrored = isMirrored},
                      [&] {
                          if (look.eyes == Eyes::Smiling) {
                              closedEye(canvas);
                          } else {
                              openEye(canvas, look, shape, isMirrored);
                          }
                          const bool isFierce = look.eyes == Eyes::Sharp || look.eyes == Eyes::Narrow;
                          const double top = -shape.height - (isFierce ? 5 : 9);
                          const Path brow =
                              Path::blade({-12, top + (isFierce ? 5 : 1)}, {2, top - (isFierce ? 2 : 5)},
                                          {14, top + (isFierce ? -2 : 2)}, look.isMale() ? 5.5 : 3.2, 0.3);
                          canvas.fill(brow, shaded(look.hair, 0.45));
                      });
    }
}

void paintMouth(Canvas& canvas, const Look& look) {
    const Color ink = 0x5A241E;
    const double y = 38;
    const auto open = [&](const Path& path) {
        canvas.fill(path, Paint::down(y - 3, y + 12, 0x8E2A2E, 0xC8504E));
        canvas.inside(path, [&] {
            canvas.fill(Path::box({-20, y - 6, 40, 8}), Color{0xFFFFFF});
            canvas.fill(Path::oval({0, y + 13}, 9, 5), Color{0xF08A80});
        });
        canvas.stroke(path, ink, 2);
    };
    switch (look.mouth) {
        case Mouth::Laugh:
            return open(Path()
                            .move({-13, y - 3})
                            .curve({-6, y - 1}, {6, y - 1}, {13, y - 3})
                            .curve({11, y + 15}, {-11, y + 15}, {-13, y - 3})
                            .close());
        case Mouth::Fang:
            open(Path()
                     .move({-11, y - 1})
                     .bend({0, y + 1}, {12, y - 4})
                     .curve({10, y + 9}, {-5, y + 10}, {-11, y - 1})
                     .close());
            return canvas.fill(Path::polygon({{5, y - 1}, {10, y - 2}, {8, y + 5}}), Color{0xFFFFFF});
        case Mouth::Smirk:
            return canvas.stroke(Path().move({-9, y + 2}).curve({-2, y + 4}, {6, y + 2}, {12, y - 4}), ink,
                                 2.6);
        case Mouth::Calm:
            return canvas.stroke(Path().move({-7, y + 1}).bend({0, y + 2.5}, {7, y + 1}), ink, 2.6);
        default:
            return canvas.stroke(Path().move({-11, y - 2}).curve({-5, y + 6}, {5, y + 6}, {11, y - 2}), ink,
                                 2.6);
    }
}

void paintMark(Canvas& canvas, const Look& look) {
    const Color hair = look.build == Build::Elder ? 0xE9EDF0 : look.hair;
    switch (look.mark) {
        case Mark::Scar:
            canvas.stroke(Path::lines({{-34, 20}, {-20, 34}}), Tone{0xB0524A, 0.9}, 2.6);
            for (double t : {0.25, 0.6})
                canvas.stroke(
                    Path::lines({{-34 + t * 14 - 3, 20 + t * 14 + 3}, {-34 + t * 14 + 3, 20 + t * 14 - 3}}),
                    Tone{0xB0524A, 0.8}, 1.8);
            break;
        case Mark::Patch:
            canvas.stroke(Path().move({-52, -14}).curve({-20, -10}, {30, -28}, {50, -36}), kInk, 3.5);
            part(canvas, Path::blob({{-36, 0}, {-22, -6}, {-9, 0}, {-10, 15}, {-23, 23}, {-35, 15}}),
                 0x3A2A2E);
            break;
        case Mark::Glasses:
            for (double x : {-kEyeX, kEyeX}) {
                canvas.fill(Path::circle({x, kEyeY}, 17), Tone{0xCFF3FF, 0.25});
                canvas.stroke(Path::circle({x, kEyeY}, 17), kInk, 4);
                canvas.stroke(Path::circle({x, kEyeY}, 17), kGold, 2);
            }
            canvas.stroke(Path().move({-6, 7}).bend({0, 3}, {6, 7}), kInk, 3);
            break;
        case Mark::Freckles:
            for (double side : {-1.0, 1.0}) {
                for (Point at : {Point{26, 25}, {33, 23}, {30, 30}})
                    canvas.fill(Path::circle({at.x * side, at.y}, 1.5), Tone{0xB8683E, 0.8});
            }
            break;
        case Mark::Paint:
            for (double side : {-1.0, 1.0})
                canvas.fill(Path::blade({24 * side, 27}, {34 * side, 25}, {43 * side, 18}, 6),
                            Tone{look.trim, 0.95});
            canvas.fill(Path::polygon({{-4, -26}, {0, -36}, {4, -26}, {0, -18}}), Tone{look.trim, 0.95});
            break;
        case Mark::Beard:
            part(canvas,
                 spiked({{-47, 8},
                         {-44, 44},
                         {-30, 66},
                         {-20, 66},
                         {-8, 82},
                         {0, 78},
                         {10, 82},
                         {20, 66},
                         {32, 64},
                         {45, 42},
                         {47, 8},
                         {34, 28},
                         {18, 30},
                         {0, 27},
                         {-18, 30},
                         {-34, 28}},
                        0.08),
                 hair);
            break;
        case Mark::Moustache:
            for (double side : {-1.0, 1.0})
                part(canvas, Path::blade({1 * side, 31}, {16 * side, 26}, {30 * side, 34}, 10, 0.4), hair,
                     0.1);
            break;
        default:
            break;
    }
}

} // namespace

double headScale(const Look& look) {
    return look.build == Build::Giant ? 0.92 : 1;
}

Path facePath(const Look& look) {
    const bool isBroad = look.build == Build::Giant || look.build == Build::Elder || look.build == Build::Man;
    if (isBroad)
        return Path()
            .move({-50, -16})
            .curve({-52, 20}, {-46, 40}, {-24, 55})
            .curve({-10, 64}, {10, 64}, {24, 55})
            .curve({46, 40}, {52, 20}, {50, -16})
            .curve({50, -70}, {-50, -70}, {-50, -16})
            .close();
    return Path()
        .move({-51, -14})
        .curve({-54, 18}, {-42, 38}, {-18, 53})
        .curve({-8, 60}, {8, 60}, {18, 53})
        .curve({42, 38}, {54, 18}, {51, -14})
        .curve({50, -70}, {-50, -70}, {-51, -14})
        .close();
}

void paintHead(Canvas& canvas, const Look& look) {
    for (double side : {-1.0, 1.0}) {
        part(canvas, Path::oval({52 * side, 8}, 8, 13), look.skin);
        canvas.stroke(Path().move({54 * side, 2}).bend({49 * side, 8}, {53 * side, 14}), Tone{0xB0583E, 0.7},
                      1.6);
    }
    const Path face = facePath(look);
    part(canvas, face, look.skin, 0.12);
    canvas.inside(face, [&] {
        // The shadow of the fringe.
        canvas.layer({.alpha = 0.42, .blur = 1.5}, [&] {
            canvas.fill(fringePath(look).moved({2, 8}), mix(look.skin, 0xA03A50, 0.55));
        });
        canvas.fill(Path().move({60, -40}).curve({44, 10}, {40, 40}, {4, 70}).line({70, 70}).close(),
                    Tone{mix(look.skin, 0x9A3A56, 0.5), 0.3});
        const double blush = look.isMale() ? 0.25 : 0.55;
        for (double side : {-1.0, 1.0})
            canvas.fill(Path::circle({33 * side, 27}, 15),
                        Paint::round({33 * side, 27}, 15, {0xFF6E6A, blush}, {0xFF6E6A, 0}));
    });
    paintEyes(canvas, look);
    canvas.stroke(Path().move({1, 20}).bend({5, 25}, {0, 26}), Tone{0xA8543C, 0.8}, 1.8);
    if (look.mark != Mark::Beard)
        paintMouth(canvas, look);
    paintMark(canvas, look);
    if (look.mark == Mark::Beard)
        paintMouth(canvas, look);
}

} // namespace content::figure
