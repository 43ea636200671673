#include <algorithm>
#include <cmath>

#include "content/figures/Parts.h"
#include "content/kit/Frames.h"

namespace content::figure {
namespace {

using namespace palette;

constexpr double kHips = 236;

struct Frame {
    double shoulders;
    double waist;
    double hips;
    double arm;
};

const Frame& frameOf(Build build) {
    static const Frame kFrames[] = {{58, 41, 58, 25}, {78, 60, 62, 34}, {50, 39, 50, 22}, {58, 46, 50, 25}, {94, 78, 80, 46}, {70, 60, 64, 30}};
    return kFrames[static_cast<int>(build)];
}

Path torso(const Frame& f) {
    return Path().move({-14, 66}).curve({-22, 80}, {-f.shoulders * 0.7, 82}, {-f.shoulders, 98}).curve({-f.shoulders + 2, 124}, {-f.waist, 150}, {-f.waist, 174})
        .curve({-f.waist, 196}, {-f.hips, 206}, {-f.hips - 4, kHips}).line({f.hips + 4, kHips}).curve({f.hips, 206}, {f.waist, 196}, {f.waist, 174})
        .curve({f.waist, 150}, {f.shoulders - 2, 124}, {f.shoulders, 98}).curve({f.shoulders * 0.7, 82}, {22, 80}, {14, 66}).close();
}

Path arm(const Frame& f, double side) {
    const double in = f.shoulders - f.arm * 0.55;
    const double out = f.shoulders + f.arm * 0.62;
    const Path path = Path().move({in, 96}).curve({out - 4, 88}, {out + 3, 112}, {out + 5, 140}).curve({out + 8, 176}, {out + 4, 210}, {out + 2, kHips})
                          .line({in + 10, kHips}).curve({in + 10, 200}, {in + 4, 160}, {in, 130}).close();
    return side > 0 ? path : path.mirrored(0);
}

Path sleeve(const Frame& f, double side, double length) {
    const double in = f.shoulders - f.arm * 0.62;
    const double out = f.shoulders + f.arm * 0.74;
    const Path path = Path().move({in, 92}).curve({out - 6, 82}, {out + 3, 104}, {out + 6, 96 + length}).line({in + 2, 100 + length}).close();
    return side > 0 ? path : path.mirrored(0);
}

void neck(Canvas& canvas, const Look& look) {
    const double width = look.isMale() && look.build != Build::Boy ? 18 : 13;
    const Path path = Path().move({-width, 40}).line({-width, 72}).curve({-width - 6, 84}, {-40, 88}, {-46, 92}).line({0, 150}).line({46, 92})
                          .curve({40, 88}, {width + 6, 84}, {width, 72}).line({width, 40}).close();
    part(canvas, path, look.skin, 0.1);
    canvas.inside(path, [&] { canvas.fill(Path::oval({3, 52}, 40, 20), Tone{mix(look.skin, 0x9A3A56, 0.55), 0.45}); });
    canvas.stroke(Path().move({-22, 92}).bend({-12, 96}, {-5, 95}), Tone{0xA8543C, 0.5}, 1.6);
    canvas.stroke(Path().move({22, 92}).bend({12, 96}, {5, 95}), Tone{0xA8543C, 0.5}, 1.6);
}

// The dress without its opening at the neck.
Path garment(const Frame& f, double depth, double width) {
    return Path().move({-width, 79}).curve({-f.shoulders * 0.7, 82}, {-f.shoulders, 90}, {-f.shoulders - 1, 98}).curve({-f.shoulders + 2, 124}, {-f.waist, 150}, {-f.waist - 1, 174})
        .curve({-f.waist, 196}, {-f.hips, 206}, {-f.hips - 5, kHips}).line({f.hips + 5, kHips}).curve({f.hips, 206}, {f.waist, 196}, {f.waist + 1, 174})
        .curve({f.waist, 150}, {f.shoulders - 2, 124}, {f.shoulders + 1, 98}).curve({f.shoulders, 90}, {f.shoulders * 0.7, 82}, {width, 79}).line({0, 79 + depth}).close();
}

void folds(Canvas& canvas, const Path& cloth, Color color) {
    canvas.inside(cloth, [&] {
        for (Point at : {Point{-34, 150}, {-18, 164}, {26, 156}, {38, 176}})
            canvas.fill(Path::blade(at, at + Point{at.x < 0 ? 4.0 : -4.0, 34}, at + Point{at.x * 0.1, 76}, 7), Tone{shaded(color, 0.6), 0.35});
    });
}

void pauldron(Canvas& canvas, const Frame& f, double side, Color color, Color trim) {
    const double x = f.shoulders * side;
    const auto plate = [&](double drop, double size) {
        const Path path = Path().move({x - 30 * side * size, 92 + drop}).curve({x - 20 * side, 66 + drop}, {x + 34 * side * size, 68 + drop}, {x + 36 * side * size, 112 + drop})
                              .curve({x + 16 * side, 104 + drop}, {x - 8 * side, 106 + drop}, {x - 30 * side * size, 92 + drop}).close();
        part(canvas, path, color, 0.4);
        canvas.inside(path, [&] { canvas.stroke(path, trim, 7); });
        canvas.stroke(path, kInk, 1.4);
    };
    plate(20, 0.9);
    plate(0, 1);
}

void button(Canvas& canvas, Point at, double radius = 4) {
    canvas.stroke(Path::circle(at, radius), kInk, 2.4);
    canvas.fill(Path::circle(at, radius), Paint::ball(at, radius, at - Point{1.5, 1.5}, {{0, kGoldLight}, {1, kGoldDeep}}));
}

void gem(Canvas& canvas, Point at, double size, Color color) {
    canvas.stroke(Path::circle(at, size + 2), kInk, 3);
    canvas.fill(Path::circle(at, size + 2), goldPaint(at.y - size, at.y + size));
    canvas.fill(Path::circle(at, size), Paint::ball(at, size, at - Point{0.4, 0.5} * size, {{0, 0xFFFFFF}, {0.35, lit(color, 0.3)}, {1, shaded(color, 0.4)}}));
}

using Dress = void (*)(Canvas&, const Look&, const Frame&);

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
void shortSleeves(Canvas& canvas, const Look& look, const Frame& f, Color color, double length = 44) {
    bareArms(canvas, look, f);
    for (double side : {-1.0, 1.0})
        part(canvas, sleeve(f, side, length), color);
}

void sailor(Canvas& canvas, const Look& look, const Frame& f) {
    shortSleeves(canvas, look, f, 0xF6F3EA);
    neck(canvas, look);
    const Path shirt = garment(f, 44, 25);
    part(canvas, shirt, 0xF6F3EA, 0.2);
    canvas.inside(shirt, [&] {
        for (double y = 118; y < kHips; y += 17)
            canvas.stroke(Path().move({-100, y}).bend({0, y + 12}, {100, y}), look.cloth, 6);
    });
    const Path collar = Path().move({-24, 78}).line({0, 126}).line({24, 78}).line({52, 90}).line({46, 118}).line({0, 152}).line({-46, 118}).line({-52, 90}).close();
    part(canvas, collar, look.cloth);
    canvas.stroke(Path::lines({{-45, 94}, {-40, 115}, {0, 144}, {40, 115}, {45, 94}}), Color{0xFFFFFF}, 2.4);
    part(canvas, spiked({{-5, 134}, {-24, 168}, {-14, 166}, {-8, 178}, {0, 146}, {8, 178}, {14, 166}, {24, 168}, {5, 134}}, 0.05), kCoral);
    part(canvas, Path::box({-7, 128, 14, 13}, 4), kCoral);
}

void armour(Canvas& canvas, const Look& look, const Frame& f) {
    const Color steel = mix(0xB4C6D6, look.cloth, 0.28);
    longSleeves(canvas, f, shaded(steel, 0.25), steel);
    neck(canvas, look);
    const Path plate = garment(f, 14, 28);
    part(canvas, plate, steel, 0.45);
    canvas.inside(plate, [&] {
        canvas.fill(Path().move({-30, 90}).curve({-50, 130}, {-30, 160}, {-14, 166}).line({-22, 120}).close(), Tone{0xFFFFFF, 0.5});
        canvas.stroke(Path().move({-80, 150}).curve({-30, 176}, {-10, 170}, {0, 162}).curve({10, 170}, {30, 176}, {80, 150}), Tone{kInk, 0.75}, 2.6);
        for (double y : {186.0, 208.0})
            canvas.stroke(Path().move({-80, y}).bend({0, y + 16}, {80, y}), Tone{kInk, 0.7}, 2.4);
        canvas.stroke(Path::lines({{0, 92}, {0, 162}}), Tone{kInk, 0.5}, 2);
    });
    const Path gorget = Path().move({-30, 76}).curve({-14, 92}, {14, 92}, {30, 76}).line({40, 90}).curve({18, 112}, {-18, 112}, {-40, 90}).close();
    part(canvas, gorget, look.trim, 0.4);
    gem(canvas, {0, 126}, 9, look.cloth);
    for (double side : {-1.0, 1.0})
        pauldron(canvas, f, side, steel, look.trim);
}

void mage(Canvas& canvas, const Look& look, const Frame& f) {
    for (double side : {-1.0, 1.0})
        part(canvas, Path().move({10 * side, 92}).line({18 * side, 78}).line({46 * side, 46}).curve({60 * side, 62}, {56 * side, 86}, {44 * side, 98}).close(), shaded(look.cloth, 0.3));
    longSleeves(canvas, f, look.cloth, look.trim);
    neck(canvas, look);
    const Path robe = garment(f, 36, 24);
    part(canvas, robe, look.cloth, 0.35);
    folds(canvas, robe, look.cloth);
    canvas.inside(robe, [&] {
        canvas.fill(Path().move({0, 112}).line({-13, 128}).line({-16, kHips}).line({16, kHips}).line({13, 128}).close(), lit(look.cloth, 0.55));
        for (double side : {-1.0, 1.0}) {
            canvas.stroke(Path::lines({{24 * side, 78}, {11 * side, 126}, {16 * side, kHips}}), kInk, 8);
            canvas.stroke(Path::lines({{24 * side, 78}, {11 * side, 126}, {16 * side, kHips}}), look.trim, 5);
        }
        for (double y : {150.0, 180.0, 210.0})
            canvas.fill(Path::star({0, y}, 6, 4, 0.35), look.trim);
    });
    const Path cape = Path().move({-24, 80}).curve({-56, 84}, {-f.shoulders - 20, 96}, {-f.shoulders - 22, 126}).curve({-50, 132}, {-20, 128}, {-8, 122}).close();
    for (const Path& half : {cape, cape.mirrored(0)}) {
        part(canvas, half, shaded(look.cloth, 0.22));
        canvas.inside(half, [&] { canvas.stroke(half, look.trim, 4); });
    }
    gem(canvas, {0, 122}, 9, look.iris);
}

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
        canvas.stroke(Path::lines({{-(y - 86) * -0.6 - 16, y}, {16 - (y - 86) * 0.6, y + 6}}), kWoodLight, 2.4);
    canvas.inside(tunic, [&] {
        const Path strap = Path::lines({{-f.shoulders, 96}, {f.waist + 14, 226}});
        canvas.stroke(strap, kInk, 19);
        canvas.stroke(strap, kWood, 14);
        canvas.stroke(strap, Tone{kWoodLight, 0.8}, 1.6);
        canvas.fill(Path::box({-100, 198, 200, 16}), kWoodDark);
    });
    part(canvas, Path::box({-9, 196, 20, 20}, 4), look.trim);
    const Path hood = Path().move({-20, 74}).curve({-52, 70}, {-64, 92}, {-50, 108}).curve({-30, 116}, {-12, 124}, {0, 132}).curve({12, 124}, {30, 116}, {50, 108}).curve({64, 92}, {52, 70}, {20, 74})
                          .curve({22, 96}, {8, 108}, {0, 112}).curve({-8, 108}, {-22, 96}, {-20, 74}).close();
    part(canvas, hood, shaded(look.cloth, 0.25));
    button(canvas, {0, 122}, 5);
}

void captain(Canvas& canvas, const Look& look, const Frame& f) {
    longSleeves(canvas, f, look.cloth, look.trim);
    neck(canvas, look);
    part(canvas, garment(f, 20, 20), 0xFBF6E8, 0.16);
    part(canvas, spiked({{-14, 88}, {-20, 110}, {-10, 108}, {-14, 134}, {0, 124}, {14, 134}, {10, 108}, {20, 110}, {14, 88}, {0, 94}}, 0.08), 0xFFFFFF);
    const Path half = Path().move({-24, 77}).curve({-f.shoulders * 0.7, 80}, {-f.shoulders - 3, 88}, {-f.shoulders - 4, 100}).curve({-f.shoulders, 126}, {-f.waist - 5, 150}, {-f.waist - 4, 174})
                          .curve({-f.waist - 4, 196}, {-f.hips - 6, 206}, {-f.hips - 10, kHips}).line({-12, kHips}).curve({-10, 190}, {-18, 140}, {-24, 77}).close();
    for (bool isRight : {false, true}) {
        const double side = isRight ? 1 : -1;
        const Path coat = isRight ? half.mirrored(0) : half;
        part(canvas, coat, look.cloth, 0.35);
        folds(canvas, coat, look.cloth);
        const Path lapel = Path().move({23 * side, 76}).line({46 * side, 88}).line({42 * side, 118}).line({50 * side, 122}).line({15 * side, 190}).curve({17 * side, 150}, {19 * side, 110}, {23 * side, 76}).close();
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
            const Path edge = Path().move({25 * side, 76}).curve({22 * side, 120}, {0, 160}, {-40 * side, 196});
            canvas.stroke(edge, kInk, 17);
            canvas.stroke(edge, look.trim, 12);
        }
        canvas.fill(Path::box({-100, 192, 200, 22}), kInk);
        canvas.fill(Path::box({-100, 194, 200, 18}), Paint::down(194, 212, lit(kCrimson, 0.2), shaded(kCrimson, 0.3)));
    });
    part(canvas, Path::blade({4, 204}, {26, 214}, {24, 246}, 16), kCrimson);
    part(canvas, Path::blade({-4, 204}, {-22, 216}, {-16, 246}, 16), kCrimson);
    part(canvas, Path::oval({0, 203}, 10, 9), kCrimson);
}

void dancer(Canvas& canvas, const Look& look, const Frame& f) {
    bareArms(canvas, look, f);
    neck(canvas, look);
    part(canvas, torso(f), look.skin, 0.15);
    neck(canvas, look);
    const Path top = Path().move({-f.shoulders + 3, 116}).curve({-34, 104}, {-14, 112}, {0, 124}).curve({14, 112}, {34, 104}, {f.shoulders - 3, 116}).curve({f.shoulders - 8, 136}, {f.waist, 152}, {f.waist + 1, 174})
                         .curve({f.waist, 196}, {f.hips, 206}, {f.hips + 5, kHips}).line({-f.hips - 5, kHips}).curve({-f.hips, 206}, {-f.waist, 196}, {-f.waist - 1, 174})
                         .curve({-f.waist, 152}, {-f.shoulders + 8, 136}, {-f.shoulders + 3, 116}).close();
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
        canvas.inside(arm(f, side), [&] { canvas.stroke(Path().move({-200, 200}).line({200, 200}), look.trim, 8); });
    }
    canvas.stroke(Path().move({-30, 84}).bend({0, 120}, {30, 84}), kInk, 5);
    canvas.stroke(Path().move({-30, 84}).bend({0, 120}, {30, 84}), look.trim, 3);
    gem(canvas, {0, 106}, 6, kCoral);
}

void noble(Canvas& canvas, const Look& look, const Frame& f) {
    longSleeves(canvas, f, look.cloth, 0xFBF6E8);
    for (double side : {-1.0, 1.0})
        part(canvas, Path::oval({f.shoulders * side, 108}, 27, 24), lit(look.cloth, 0.12));
    neck(canvas, look);
    const Path coat = garment(f, 30, 22);
    part(canvas, coat, look.cloth, 0.35);
    canvas.inside(coat, [&] {
        canvas.fill(Path().move({-20, 80}).line({20, 80}).line({24, kHips}).line({-24, kHips}).close(), lit(look.cloth, 0.4));
        for (double side : {-1.0, 1.0}) {
            canvas.stroke(Path().move({22 * side, 80}).curve({18 * side, 140}, {20 * side, 180}, {26 * side, kHips}), look.trim, 5);
            for (double y : {140.0, 172.0, 204.0})
                canvas.stroke(waveCurl({side > 0 ? 30.0 : -50.0, y}, 20, side < 0), look.trim, 1.6);
        }
        for (double y = 118; y < kHips; y += 22)
            button(canvas, {0, y}, 3.6);
    });
    for (int row : {0, 1}) {
        for (int i = -4; i <= 4; ++i)
            part(canvas, Path::oval({i * (9.6 - row), 84 + row * 9.0 - std::abs(i) * 1.6}, 8, 10), 0xFFFFFF, 0.14);
    }
}

void shadow(Canvas& canvas, const Look& look, const Frame& f) {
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
    part(canvas, spiked({{30, 96}, {70, 112}, {112, 104}, {104, 124}, {126, 136}, {92, 146}, {52, 132}}, 0.1), kCrimson);
    const Path scarf = Path().move({-38, 62}).curve({-64, 76}, {-58, 112}, {-30, 118}).curve({-10, 124}, {14, 124}, {34, 116}).curve({60, 108}, {62, 76}, {38, 62}).curve({20, 80}, {-20, 80}, {-38, 62}).close();
    part(canvas, scarf, kCrimson);
    canvas.inside(scarf, [&] {
        for (double y : {84.0, 98.0})
            canvas.stroke(Path().move({-60, y - 8}).bend({0, y + 20}, {60, y - 10}), Tone{shaded(kCrimson, 0.6), 0.6}, 2.4);
    });
}

void islander(Canvas& canvas, const Look& look, const Frame& f) {
    bareArms(canvas, look, f);
    neck(canvas, look);
    part(canvas, torso(f), look.skin, 0.15);
    neck(canvas, look);
    if (look.isMale()) {
        canvas.stroke(Path().move({-36, 134}).curve({-24, 146}, {-8, 146}, {0, 138}).curve({8, 146}, {24, 146}, {36, 134}), Tone{0xA8543C, 0.5}, 2);
        canvas.stroke(Path::lines({{0, 150}, {0, 200}}), Tone{0xA8543C, 0.4}, 2);
    } else {
        const Path band = Path().move({-f.shoulders + 6, 120}).curve({-30, 112}, {-10, 116}, {0, 124}).curve({10, 116}, {30, 112}, {f.shoulders - 6, 120}).line({f.waist + 6, 156}).bend({0, 166}, {-f.waist - 6, 156}).close();
        part(canvas, band, look.trim);
    }
    for (double side : {-1.0, 1.0}) {
        const Path vest = Path().move({26 * side, 80}).line({f.shoulders * side, 90}).curve({(f.shoulders + 4) * side, 110}, {f.shoulders * side, 124}, {(f.waist + 4) * side, 174})
                              .line({(f.hips + 6) * side, 226}).line({(f.waist * 0.5) * side, 220}).curve({(f.waist * 0.7) * side, 160}, {40 * side, 120}, {26 * side, 80}).close();
        part(canvas, vest, look.cloth, 0.35);
        canvas.inside(vest, [&] { canvas.stroke(vest, look.trim, 6); });
        canvas.inside(arm(f, side), [&] { canvas.stroke(Path::lines({{-200, 150}, {200, 150}}), look.cloth, 7); });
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

Dress dressOf(Outfit outfit) {
    static const Dress kDresses[] = {sailor, armour, mage, ranger, captain, fighter, dancer, noble, shadow, islander};
    return kDresses[static_cast<int>(outfit)];
}

}  // namespace

bool isHeld(const Look& look) {
    return look.weapon == Icon::Staff || look.weapon == Icon::Spear || look.weapon == Icon::Fan || look.weapon == Icon::Potion;
}

void paintHand(Canvas& canvas, const Look& look) {
    const Frame& f = frameOf(look.build);
    const Point elbow{f.shoulders + f.arm * 0.3, 196};
    const Point hand{std::min(f.shoulders + f.arm * 0.3 + 26, 108.0), 134};
    const bool isLong = look.weapon == Icon::Staff || look.weapon == Icon::Spear;
    if (isLong) {
        // The icon leans by an eighth of a turn; in the hand it stands upright.
        canvas.placed({.at = hand, .turns = -0.12}, [&] { icon(canvas, look.weapon, {-95, -195, 290, 290}); });
    } else {
        canvas.placed({.at = hand, .turns = 0.03}, [&] { icon(canvas, look.weapon, {-40, -84, 84, 84}); });
    }
    const double width = f.arm * 0.42;
    const bool isBare = look.outfit == Outfit::Ranger || look.outfit == Outfit::Sailor || look.outfit == Outfit::Dancer || look.outfit == Outfit::Islander || look.outfit == Outfit::Fighter;
    const Path forearm = Path().move(elbow + Point{-width * 1.5, 10}).curve(elbow + Point{-width * 1.5, -16}, hand + Point{-width, 24}, hand + Point{-width * 0.8, 6})
                             .line(hand + Point{width * 0.9, 6}).curve(hand + Point{width * 1.3, 30}, elbow + Point{width * 1.6, -14}, elbow + Point{width * 1.3, 14})
                             .bend(elbow + Point{0, 28}, elbow + Point{-width * 1.5, 10}).close();
    part(canvas, forearm, isBare ? look.skin : look.cloth, 0.3);
    part(canvas, Path::box({hand.x - width * 1.05, hand.y + 8, width * 2.2, 11}, 4), look.trim);
    part(canvas, Path::blob({hand + Point{-width, 4}, hand + Point{-width * 1.1, -9}, hand + Point{0, -14}, hand + Point{width * 1.1, -9}, hand + Point{width, 5}, hand + Point{0, 9}}), look.skin);
    for (double y : {-6.0, 0.0})
        canvas.stroke(Path().move(hand + Point{-width * 0.2, y}).bend(hand + Point{width * 0.5, y - 2}, hand + Point{width * 1.05, y}), Tone{0x8A4632, 0.8}, 1.6);
}

Path bodyPath(const Look& look) { return torso(frameOf(look.build)); }

void paintBody(Canvas& canvas, const Look& look) { dressOf(look.outfit)(canvas, look, frameOf(look.build)); }

}  // namespace content::figure
