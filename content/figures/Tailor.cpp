#include "content/figures/Tailor.h"

namespace content::figure {

using namespace palette;

const Frame& frameOf(Build build) {
    static const Frame kFrames[] = {{58, 41, 58, 25}, {78, 60, 62, 34}, {50, 39, 50, 22},
                                    {58, 46, 50, 25}, {94, 78, 80, 46}, {70, 60, 64, 30}};
    return kFrames[static_cast<int>(build)];
}

Path torso(const Frame& f) {
    return Path()
        .move({-14, 66})
        .curve({-22, 80}, {-f.shoulders * 0.7, 82}, {-f.shoulders, 98})
        .curve({-f.shoulders + 2, 124}, {-f.waist, 150}, {-f.waist, 174})
        .curve({-f.waist, 196}, {-f.hips, 206}, {-f.hips - 4, kHips})
        .line({f.hips + 4, kHips})
        .curve({f.hips, 206}, {f.waist, 196}, {f.waist, 174})
        .curve({f.waist, 150}, {f.shoulders - 2, 124}, {f.shoulders, 98})
        .curve({f.shoulders * 0.7, 82}, {22, 80}, {14, 66})
        .close();
}

Path arm(const Frame& f, double side) {
    const double in = f.shoulders - f.arm * 0.55;
    const double out = f.shoulders + f.arm * 0.62;
    const Path path = Path()
                          .move({in, 96})
                          .curve({out - 4, 88}, {out + 3, 112}, {out + 5, 140})
                          .curve({out + 8, 176}, {out + 4, 210}, {out + 2, kHips})
                          .line({in + 10, kHips})
                          .curve({in + 10, 200}, {in + 4, 160}, {in, 130})
                          .close();
    return side > 0 ? path : path.mirrored(0);
}

Path sleeve(const Frame& f, double side, double length) {
    const double in = f.shoulders - f.arm * 0.62;
    const double out = f.shoulders + f.arm * 0.74;
    const Path path = Path()
                          .move({in, 92})
                          .curve({out - 6, 82}, {out + 3, 104}, {out + 6, 96 + length})
                          .line({in + 2, 100 + length})
                          .close();
    return side > 0 ? path : path.mirrored(0);
}

void neck(Canvas& canvas, const Look& look) {
    const double width = look.isMale() && look.build != Build::Boy ? 18 : 13;
    const Path path = Path()
                          .move({-width, 40})
                          .line({-width, 72})
                          .curve({-width - 6, 84}, {-40, 88}, {-46, 92})
                          .line({0, 150})
                          .line({46, 92})
                          .curve({40, 88}, {width + 6, 84}, {width, 72})
                          .line({width, 40})
                          .close();
    part(canvas, path, look.skin, 0.1);
    canvas.inside(path, [&] {
        canvas.fill(Path::oval({3, 52}, 40, 20), Tone{mix(look.skin, 0x9A3A56, 0.55), 0.45});
    });
    canvas.stroke(Path().move({-22, 92}).bend({-12, 96}, {-5, 95}), Tone{0xA8543C, 0.5}, 1.6);
    canvas.stroke(Path().move({22, 92}).bend({12, 96}, {5, 95}), Tone{0xA8543C, 0.5}, 1.6);
}

Path garment(const Frame& f, double depth, double width) {
    return Path()
        .move({-width, 79})
        .curve({-f.shoulders * 0.7, 82}, {-f.shoulders, 90}, {-f.shoulders - 1, 98})
        .curve({-f.shoulders + 2, 124}, {-f.waist, 150}, {-f.waist - 1, 174})
        .curve({-f.waist, 196}, {-f.hips, 206}, {-f.hips - 5, kHips})
        .line({f.hips + 5, kHips})
        .curve({f.hips, 206}, {f.waist, 196}, {f.waist + 1, 174})
        .curve({f.waist, 150}, {f.shoulders - 2, 124}, {f.shoulders + 1, 98})
        .curve({f.shoulders, 90}, {f.shoulders * 0.7, 82}, {width, 79})
        .line({0, 79 + depth})
        .close();
}

void folds(Canvas& canvas, const Path& cloth, Color color) {
    canvas.inside(cloth, [&] {
        for (Point at : {Point{-34, 150}, {-18, 164}, {26, 156}, {38, 176}})
            canvas.fill(Path::blade(at, at + Point{at.x < 0 ? 4.0 : -4.0, 34}, at + Point{at.x * 0.1, 76}, 7),
                        Tone{shaded(color, 0.6), 0.35});
    });
}

void button(Canvas& canvas, Point at, double radius) {
    canvas.stroke(Path::circle(at, radius), kInk, 2.4);
    canvas.fill(Path::circle(at, radius),
                Paint::ball(at, radius, at - Point{1.5, 1.5}, {{0, kGoldLight}, {1, kGoldDeep}}));
}

void gem(Canvas& canvas, Point at, double size, Color color) {
    canvas.stroke(Path::circle(at, size + 2), kInk, 3);
    canvas.fill(Path::circle(at, size + 2), goldPaint(at.y - size, at.y + size));
    canvas.fill(Path::circle(at, size),
                Paint::ball(at, size, at - Point{0.4, 0.5} * size,
                            {{0, 0xFFFFFF}, {0.35, lit(color, 0.3)}, {1, shaded(color, 0.4)}}));
}

void bareArms(Canvas& canvas, const Look& look, const Frame& f) {
    for (double side : {-1.0, 1.0})
        part(canvas, arm(f, side), look.skin);
}

void longSleeves(Canvas& canvas, const Frame& f, Color color, Color cuff) {
    for (double side : {-1.0, 1.0}) {
        const Path path = arm(f, side);
        part(canvas, path, color, 0.35);
        canvas.inside(path, [&] {
            canvas.fill(Path::box({-200, 212, 400, 40}), cuff);
            canvas.stroke(Path::lines({{-200, 212}, {200, 212}}), kInk, 2.5);
        });
    }
}

void shortSleeves(Canvas& canvas, const Look& look, const Frame& f, Color color, double length) {
    bareArms(canvas, look, f);
    for (double side : {-1.0, 1.0})
        part(canvas, sleeve(f, side, length), color);
}

} // namespace content::figure
