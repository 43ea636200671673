#include "content/figures/Tailor.h"

namespace content::figure {
namespace {

using namespace palette;

void ranger(Canvas& canvas, const Look& look, const Frame& f) {
    shortSleeves(canvas, look, f, look.cloth, 36);
    for (double side : {-1.0, 1.0}) {
        const Path limb = arm(f, side);
        canvas.inside(limb, [&] {
            canvas.fill(Path::box({-200, 186, 400, 60}), kWood);
            for (double y : {186.0, 204.0, 222.0})
                canvas.stroke(Path::lines({{-200, y}, {200, y}}), Tone{kInk, 0.8}, 2);
        });
    }
    neck(canvas, look);
    const Path tunic = garment(f, 50, 24);
    part(canvas, tunic, look.cloth, 0.35);
    folds(canvas, tunic, look.cloth);
    for (double y : {100.0, 112.0})
        canvas.stroke(Path::lines({{-(y - 86) * -0.6 - 16, y}, {16 - (y - 86) * 0.6, y + 6}}), kWoodLight,
                      2.4);
    canvas.inside(tunic, [&] {
        const Path strap = Path::lines({{-f.shoulders, 96}, {f.waist + 14, 226}});
        canvas.stroke(strap, kInk, 19);
        canvas.stroke(strap, kWood, 14);
        canvas.stroke(strap, Tone{kWoodLight, 0.8}, 1.6);
        canvas.fill(Path::box({-100, 198, 200, 16}), kWoodDark);
    });
    part(canvas, Path::box({-9, 196, 20, 20}, 4), look.trim);
    const Path hood = Path()
                          .move({-20, 74})
                          .curve({-52, 70}, {-64, 92}, {-50, 108})
                          .curve({-30, 116}, {-12, 124}, {0, 132})
                          .curve({12, 124}, {30, 116}, {50, 108})
                          .curve({64, 92}, {52, 70}, {20, 74})
                          .curve({22, 96}, {8, 108}, {0, 112})
                          .curve({-8, 108}, {-22, 96}, {-20, 74})
                          .close();
    part(canvas, hood, shaded(look.cloth, 0.25));
    button(canvas, {0, 122}, 5);
}

void dancer(Canvas& canvas, const Look& look, const Frame& f) {
    bareArms(canvas, look, f);
    neck(canvas, look);
    part(canvas, torso(f), look.skin, 0.15);
    neck(canvas, look);
    const Path top = Path()
                         .move({-f.shoulders + 3, 116})
                         .curve({-34, 104}, {-14, 112}, {0, 124})
                         .curve({14, 112}, {34, 104}, {f.shoulders - 3, 116})
                         .curve({f.shoulders - 8, 136}, {f.waist, 152}, {f.waist + 1, 174})
                         .curve({f.waist, 196}, {f.hips, 206}, {f.hips + 5, kHips})
                         .line({-f.hips - 5, kHips})
                         .curve({-f.hips, 206}, {-f.waist, 196}, {-f.waist - 1, 174})
                         .curve({-f.waist, 152}, {-f.shoulders + 8, 136}, {-f.shoulders + 3, 116})
                         .close();
    part(canvas, top, look.cloth, 0.35);
    folds(canvas, top, look.cloth);
    canvas.inside(top, [&] {
        canvas.stroke(top, look.trim, 7);
        canvas.fill(Path::box({-100, 184, 200, 12}), look.trim);
        canvas.stroke(Path::lines({{-100, 184}, {100, 184}}), kInk, 2);
        canvas.stroke(Path::lines({{-100, 196}, {100, 196}}), kInk, 2);
    });
    for (double side : {-1.0, 1.0}) {
        part(canvas, sleeve(f, side, 26).moved({4 * side, 22}), lit(look.cloth, 0.4));
        canvas.inside(arm(f, side), [&] {
            canvas.stroke(Path().move({-200, 200}).line({200, 200}), look.trim, 8);
        });
    }
    canvas.stroke(Path().move({-30, 84}).bend({0, 120}, {30, 84}), kInk, 5);
    canvas.stroke(Path().move({-30, 84}).bend({0, 120}, {30, 84}), look.trim, 3);
    gem(canvas, {0, 106}, 6, kCoral);
}

void islander(Canvas& canvas, const Look& look, const Frame& f) {
    bareArms(canvas, look, f);
    neck(canvas, look);
    part(canvas, torso(f), look.skin, 0.15);
    neck(canvas, look);
    if (look.isMale()) {
        canvas.stroke(Path()
                          .move({-36, 134})
                          .curve({-24, 146}, {-8, 146}, {0, 138})
                          .curve({8, 146}, {24, 146}, {36, 134}),
                      Tone{0xA8543C, 0.5}, 2);
        canvas.stroke(Path::lines({{0, 150}, {0, 200}}), Tone{0xA8543C, 0.4}, 2);
    } else {
        const Path band = Path()
                              .move({-f.shoulders + 6, 120})
                              .curve({-30, 112}, {-10, 116}, {0, 124})
                              .curve({10, 116}, {30, 112}, {f.shoulders - 6, 120})
                              .line({f.waist + 6, 156})
                              .bend({0, 166}, {-f.waist - 6, 156})
                              .close();
        part(canvas, band, look.trim);
    }
    for (double side : {-1.0, 1.0}) {
        const Path vest = Path()
                              .move({26 * side, 80})
                              .line({f.shoulders * side, 90})
                              .curve({(f.shoulders + 4) * side, 110}, {f.shoulders * side, 124},
                                     {(f.waist + 4) * side, 174})
                              .line({(f.hips + 6) * side, 226})
                              .line({(f.waist * 0.5) * side, 220})
                              .curve({(f.waist * 0.7) * side, 160}, {40 * side, 120}, {26 * side, 80})
                              .close();
        part(canvas, vest, look.cloth, 0.35);
        canvas.inside(vest, [&] { canvas.stroke(vest, look.trim, 6); });
        canvas.inside(arm(f, side), [&] {
            canvas.stroke(Path::lines({{-200, 150}, {200, 150}}), look.cloth, 7);
        });
    }
    const Path wrap = Path::box({-f.hips - 6, 208, f.hips * 2 + 12, 40}, 4);
    part(canvas, wrap, kCoral);
    for (int i = -4; i <= 4; ++i) {
        const Point at{i * 9.0, 112 - i * i * 1.55};
        if (look.isMale()) {
            part(canvas, Path::polygon({at + Point{-4, -4}, at + Point{4, -4}, at + Point{0, 10}}), 0xFFF6E2);
        } else {
            part(canvas, Path::star(at, 9, 5, 0.6), i % 2 ? 0xFFFFFF : 0xFF8AA8, 0.1);
            canvas.fill(Path::circle(at, 2.4), kGold);
        }
    }
}

} // namespace

Dress travellerOf(Outfit outfit) {
    switch (outfit) {
        case Outfit::Ranger:
            return ranger;
        case Outfit::Dancer:
            return dancer;
        case Outfit::Islander:
            return islander;
        default:
            return nullptr;
    }
}

} // namespace content::figure
