#include "content/figures/Tailor.h"

namespace content::figure {
namespace {

using namespace palette;

void pauldron(Canvas& canvas, const Frame& f, double side, Color color, Color trim) {
    const double x = f.shoulders * side;
    const auto plate = [&](double drop, double size) {
        const Path path = Path()
                              .move({x - 30 * side * size, 92 + drop})
                              .curve({x - 20 * side, 66 + drop}, {x + 34 * side * size, 68 + drop},
                                     {x + 36 * side * size, 112 + drop})
                              .curve({x + 16 * side, 104 + drop}, {x - 8 * side, 106 + drop},
                                     {x - 30 * side * size, 92 + drop})
                              .close();
        part(canvas, path, color, 0.4);
        canvas.inside(path, [&] { canvas.stroke(path, trim, 7); });
        canvas.stroke(path, kInk, 1.4);
    };
    plate(20, 0.9);
    plate(0, 1);
}

void armour(Canvas& canvas, const Look& look, const Frame& f) {
    const Color steel = mix(0xB4C6D6, look.cloth, 0.28);
    longSleeves(canvas, f, shaded(steel, 0.25), steel);
    neck(canvas, look);
    const Path plate = garment(f, 14, 28);
    part(canvas, plate, steel, 0.45);
    canvas.inside(plate, [&] {
        canvas.fill(Path().move({-30, 90}).curve({-50, 130}, {-30, 160}, {-14, 166}).line({-22, 120}).close(),
                    Tone{0xFFFFFF, 0.5});
        canvas.stroke(Path()
                          .move({-80, 150})
                          .curve({-30, 176}, {-10, 170}, {0, 162})
                          .curve({10, 170}, {30, 176}, {80, 150}),
                      Tone{kInk, 0.75}, 2.6);
        for (double y : {186.0, 208.0})
            canvas.stroke(Path().move({-80, y}).bend({0, y + 16}, {80, y}), Tone{kInk, 0.7}, 2.4);
        canvas.stroke(Path::lines({{0, 92}, {0, 162}}), Tone{kInk, 0.5}, 2);
    });
    const Path gorget = Path()
                            .move({-30, 76})
                            .curve({-14, 92}, {14, 92}, {30, 76})
                            .line({40, 90})
                            .curve({18, 112}, {-18, 112}, {-40, 90})
                            .close();
    part(canvas, gorget, look.trim, 0.4);
    gem(canvas, {0, 126}, 9, look.cloth);
    for (double side : {-1.0, 1.0})
        pauldron(canvas, f, side, steel, look.trim);
}

void mage(Canvas& canvas, const Look& look, const Frame& f) {
    for (double side : {-1.0, 1.0})
        part(canvas,
             Path()
                 .move({10 * side, 92})
                 .line({18 * side, 78})
                 .line({46 * side, 46})
                 .curve({60 * side, 62}, {56 * side, 86}, {44 * side, 98})
                 .close(),
             shaded(look.cloth, 0.3));
    longSleeves(canvas, f, look.cloth, look.trim);
    neck(canvas, look);
    const Path robe = garment(f, 36, 24);
    part(canvas, robe, look.cloth, 0.35);
    folds(canvas, robe, look.cloth);
    canvas.inside(robe, [&] {
        canvas.fill(Path()
                        .move({0, 112})
                        .line({-13, 128})
                        .line({-16, kHips})
                        .line({16, kHips})
                        .line({13, 128})
                        .close(),
                    lit(look.cloth, 0.55));
        for (double side : {-1.0, 1.0}) {
            canvas.stroke(Path::lines({{24 * side, 78}, {11 * side, 126}, {16 * side, kHips}}), kInk, 8);
            canvas.stroke(Path::lines({{24 * side, 78}, {11 * side, 126}, {16 * side, kHips}}), look.trim, 5);
        }
        for (double y : {150.0, 180.0, 210.0})
            canvas.fill(Path::star({0, y}, 6, 4, 0.35), look.trim);
    });
    const Path cape = Path()
                          .move({-24, 80})
                          .curve({-56, 84}, {-f.shoulders - 20, 96}, {-f.shoulders - 22, 126})
                          .curve({-50, 132}, {-20, 128}, {-8, 122})
                          .close();
    for (const Path& half : {cape, cape.mirrored(0)}) {
        part(canvas, half, shaded(look.cloth, 0.22));
        canvas.inside(half, [&] { canvas.stroke(half, look.trim, 4); });
    }
    gem(canvas, {0, 122}, 9, look.iris);
}

void shadow(Canvas& canvas, const Look& look, const Frame& f) {
    const Color cloth = shaded(look.iris, 0.12);
    const Color dark = mix(look.cloth, 0x1C2030, 0.6);
    longSleeves(canvas, f, dark, shaded(dark, 0.3));
    neck(canvas, look);
    const Path suit = garment(f, 20, 24);
    part(canvas, suit, dark, 0.35);
    canvas.inside(suit, [&] {
        for (double side : {-1.0, 1.0}) {
            canvas.stroke(Path::lines({{f.shoulders * side, 90}, {-f.waist * side, 226}}), kInk, 15);
            canvas.stroke(Path::lines({{f.shoulders * side, 90}, {-f.waist * side, 226}}), look.cloth, 10);
        }
    });
    gem(canvas, {0, 158}, 8, look.trim);
    part(canvas, spiked({{30, 96}, {70, 112}, {112, 104}, {104, 124}, {126, 136}, {92, 146}, {52, 132}}, 0.1),
         cloth);
    const Path scarf = Path()
                           .move({-38, 62})
                           .curve({-64, 76}, {-58, 112}, {-30, 118})
                           .curve({-10, 124}, {14, 124}, {34, 116})
                           .curve({60, 108}, {62, 76}, {38, 62})
                           .curve({20, 80}, {-20, 80}, {-38, 62})
                           .close();
    part(canvas, scarf, cloth);
    canvas.inside(scarf, [&] {
        for (double y : {84.0, 98.0})
            canvas.stroke(Path().move({-60, y - 8}).bend({0, y + 20}, {60, y - 10}),
                          Tone{shaded(cloth, 0.6), 0.6}, 2.4);
    });
}

void fighter(Canvas& canvas, const Look& look, const Frame& f) {
    bareArms(canvas, look, f);
    for (double side : {-1.0, 1.0}) {
        canvas.inside(arm(f, side), [&] {
            for (double y = 196; y < 240; y += 10)
                canvas.stroke(Path::lines({{-200, y}, {200, y + 7 * side}}), Color{0xF4EAD2}, 8);
        });
    }
    neck(canvas, look);
    const Path jacket = garment(f, 74, 26);
    part(canvas, jacket, look.cloth, 0.35);
    folds(canvas, jacket, look.cloth);
    canvas.inside(jacket, [&] {
        for (double side : {1.0, -1.0}) {
            const Path edge =
                Path().move({25 * side, 76}).curve({22 * side, 120}, {0, 160}, {-40 * side, 196});
            canvas.stroke(edge, kInk, 17);
            canvas.stroke(edge, look.trim, 12);
        }
        canvas.fill(Path::box({-100, 192, 200, 22}), kInk);
        canvas.fill(Path::box({-100, 194, 200, 18}),
                    Paint::down(194, 212, lit(kCrimson, 0.2), shaded(kCrimson, 0.3)));
    });
    part(canvas, Path::blade({4, 204}, {26, 214}, {24, 246}, 16), kCrimson);
    part(canvas, Path::blade({-4, 204}, {-22, 216}, {-16, 246}, 16), kCrimson);
    part(canvas, Path::oval({0, 203}, 10, 9), kCrimson);
}

} // namespace

Dress fighterOf(Outfit outfit) {
    switch (outfit) {
        case Outfit::Armour:
            return armour;
        case Outfit::Mage:
            return mage;
        case Outfit::Shadow:
            return shadow;
        case Outfit::Fighter:
            return fighter;
        default:
            return nullptr;
    }
}

} // namespace content::figure
