#include <cmath>

#include "content/figures/Tailor.h"
#include "content/kit/Frames.h"

namespace content::figure {
namespace {

using namespace palette;

void sailor(Canvas& canvas, const Look& look, const Frame& f) {
    shortSleeves(canvas, look, f, 0xF6F3EA);
    neck(canvas, look);
    const Path shirt = garment(f, 44, 25);
    part(canvas, shirt, 0xF6F3EA, 0.2);
    canvas.inside(shirt, [&] {
        for (double y = 118; y < kHips; y += 17)
            canvas.stroke(Path().move({-100, y}).bend({0, y + 12}, {100, y}), look.cloth, 6);
    });
    const Path collar = Path()
                            .move({-24, 78})
                            .line({0, 126})
                            .line({24, 78})
                            .line({52, 90})
                            .line({46, 118})
                            .line({0, 152})
                            .line({-46, 118})
                            .line({-52, 90})
                            .close();
    part(canvas, collar, look.cloth);
    canvas.stroke(Path::lines({{-45, 94}, {-40, 115}, {0, 144}, {40, 115}, {45, 94}}), Color{0xFFFFFF}, 2.4);
    part(canvas,
         spiked({{-5, 134},
                 {-24, 168},
                 {-14, 166},
                 {-8, 178},
                 {0, 146},
                 {8, 178},
                 {14, 166},
                 {24, 168},
                 {5, 134}},
                0.05),
         kCoral);
    part(canvas, Path::box({-7, 128, 14, 13}, 4), kCoral);
}

void captain(Canvas& canvas, const Look& look, const Frame& f) {
    longSleeves(canvas, f, look.cloth, look.trim);
    neck(canvas, look);
    part(canvas, garment(f, 20, 20), 0xFBF6E8, 0.16);
    part(canvas,
         spiked({{-14, 88},
                 {-20, 110},
                 {-10, 108},
                 {-14, 134},
                 {0, 124},
                 {14, 134},
                 {10, 108},
                 {20, 110},
                 {14, 88},
                 {0, 94}},
                0.08),
         0xFFFFFF);
    const Path half = Path()
                          .move({-24, 77})
                          .curve({-f.shoulders * 0.7, 80}, {-f.shoulders - 3, 88}, {-f.shoulders - 4, 100})
                          .curve({-f.shoulders, 126}, {-f.waist - 5, 150}, {-f.waist - 4, 174})
                          .curve({-f.waist - 4, 196}, {-f.hips - 6, 206}, {-f.hips - 10, kHips})
                          .line({-12, kHips})
                          .curve({-10, 190}, {-18, 140}, {-24, 77})
                          .close();
    for (bool isRight : {false, true}) {
        const double side = isRight ? 1 : -1;
        const Path coat = isRight ? half.mirrored(0) : half;
        part(canvas, coat, look.cloth, 0.35);
        folds(canvas, coat, look.cloth);
        const Path lapel = Path()
                               .move({23 * side, 76})
                               .line({46 * side, 88})
                               .line({42 * side, 118})
                               .line({50 * side, 122})
                               .line({15 * side, 190})
                               .curve({17 * side, 150}, {19 * side, 110}, {23 * side, 76})
                               .close();
        part(canvas, lapel, shaded(look.cloth, 0.35));
        canvas.inside(lapel, [&] { canvas.stroke(lapel, look.trim, 5); });
        for (double y : {150.0, 176.0, 202.0})
            button(canvas, {(f.waist * 0.55 + 6) * side, y});
        const Point at{f.shoulders * side, 92};
        for (int i = -3; i <= 3; ++i)
            part(canvas, Path::box({at.x + i * 8 - 4, at.y + 4, 8, 24}, 4), look.trim, 0.4);
        part(canvas, Path::oval(at, 32, 12), look.trim, 0.3);
    }
}

void noble(Canvas& canvas, const Look& look, const Frame& f) {
    longSleeves(canvas, f, look.cloth, 0xFBF6E8);
    for (double side : {-1.0, 1.0})
        part(canvas, Path::oval({f.shoulders * side, 108}, 27, 24), lit(look.cloth, 0.12));
    neck(canvas, look);
    const Path coat = garment(f, 30, 22);
    part(canvas, coat, look.cloth, 0.35);
    canvas.inside(coat, [&] {
        canvas.fill(Path().move({-20, 80}).line({20, 80}).line({24, kHips}).line({-24, kHips}).close(),
                    lit(look.cloth, 0.4));
        for (double side : {-1.0, 1.0}) {
            canvas.stroke(
                Path().move({22 * side, 80}).curve({18 * side, 140}, {20 * side, 180}, {26 * side, kHips}),
                look.trim, 5);
            for (double y : {140.0, 172.0, 204.0})
                canvas.stroke(waveCurl({side > 0 ? 30.0 : -50.0, y}, 20, side < 0), look.trim, 1.6);
        }
        for (double y = 118; y < kHips; y += 22)
            button(canvas, {0, y}, 3.6);
    });
    for (int row : {0, 1}) {
        for (int i = -4; i <= 4; ++i)
            part(canvas, Path::oval({i * (9.6 - row), 84 + row * 9.0 - std::abs(i) * 1.6}, 8, 10), 0xFFFFFF,
                 0.14);
    }
}

} // namespace

Dress uniformOf(Outfit outfit) {
    switch (outfit) {
        case Outfit::Sailor:
            return sailor;
        case Outfit::Captain:
            return captain;
        case Outfit::Noble:
            return noble;
        default:
            return nullptr;
    }
}

} // namespace content::figure
