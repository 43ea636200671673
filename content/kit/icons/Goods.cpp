#include <cmath>

#include "content/kit/Icons.h"

namespace content {
namespace {

using namespace palette;

void coin(Canvas& c) {
    golden(c, Path::circle({50, 50}, 45), {.outline = 3.5, .gloss = 0.7});
    c.stroke(Path::circle({50, 50}, 34), Tone{kGoldDeep, 0.9}, 3);
    c.fill(Path::circle({50, 50}, 32), Paint::down(18, 82, {0xF0B03A, 1}, {0xFFDD80, 1}));
    solid(c, Path::star({50, 51}, 24, 5, 0.5), 0xFFF0B0, {.outline = 1.5, .shadow = 0.3});
    c.fill(Path::oval({34, 30}, 11, 6).turned(-0.12, {34, 30}), Tone{0xFFFFFF, 0.55});
}

void gem(Canvas& c, Color color) {
    const Path outline = Path::polygon({{26, 14}, {74, 14}, {97, 40}, {50, 93}, {3, 40}});
    solid(c, outline, color, {.outline = 3.5, .gloss = 0.5});
    const Color light = lit(color, 0.65);
    c.fill(Path::polygon({{26, 14}, {50, 14}, {34, 40}, {3, 40}}), Tone{light, 0.6});
    c.fill(Path::polygon({{50, 14}, {66, 40}, {34, 40}}), Tone{0xFFFFFF, 0.65});
    c.fill(Path::polygon({{74, 14}, {97, 40}, {66, 40}, {50, 14}}), Tone{color, 0.3});
    c.fill(Path::polygon({{34, 40}, {66, 40}, {50, 93}}), Tone{light, 0.35});
    c.fill(Path::polygon({{66, 40}, {97, 40}, {50, 93}}), Tone{shaded(color, 0.5), 0.4});
    sparkle(c, {30, 26}, 12);
}
void diamond(Canvas& c) { gem(c, 0x36B4F0); }

void pearl(Canvas& c) {
    // A shell with its pearl.
    for (int i = 0; i < 5; ++i) {
        const double turn = (i - 2) * 0.085;
        solid(c, Path().move({50, 88}).curve({30, 60}, {34, 20}, {50, 16}).curve({66, 20}, {70, 60}, {50, 88}).close().turned(turn, {50, 90}),
              i % 2 ? 0xF7A8A0 : 0xFFC6B4, {.outline = 2.5, .shadow = 0.2});
    }
    solid(c, Path::box({34, 80, 32, 14}, 6), 0xF29488, {.outline = 2.5});
    c.shadow(Path::circle({50, 58}, 20));
    c.stroke(Path::circle({50, 58}, 20), kInk, 4);
    c.fill(Path::circle({50, 58}, 20), Paint::ball({50, 58}, 21, {43, 50}, {{0, 0xFFFFFF}, {0.5, 0xF1ECFF}, {0.85, 0xB8B4E0}, {1, 0xE9CFE8}}));
}

void energy(Canvas& c) {
    // Roast on the bone: what gives adventurers their strength.
    c.stroke(Path::lines({{60, 62}, {82, 84}}), kInk, 17);
    for (Point at : {Point{88, 78}, {78, 90}})
        solid(c, Path::circle(at, 8), 0xFFF3DC, {.outline = 3, .shadow = 0.2});
    c.stroke(Path::lines({{60, 62}, {82, 84}}), Color{0xFFF3DC}, 11);
    solid(c, Path::blob({{10, 34}, {26, 10}, {54, 10}, {72, 32}, {72, 62}, {56, 72}, {30, 66}, {12, 54}}), 0xC66A2E, {.outline = 3.5, .gloss = 0.6});
    c.stroke(Path().move({22, 34}).bend({26, 20}, {42, 18}), Tone{0xFFD9A0, 0.9}, 6);
    c.stroke(Path().move({40, 52}).bend({54, 50}, {60, 38}), Tone{0x6E2E12, 0.5}, 4);
}

void experience(Canvas& c) {
    solid(c, Path::box({14, 10, 70, 82}, 6), 0x2F6CB0, {.outline = 3.5});
    solid(c, Path::box({22, 84, 62, 9}, 2), 0xFFF3DC, {.outline = 2, .shadow = 0});
    golden(c, Path::box({14, 10, 11, 82}, 4), {.outline = 2, .shadow = 0});
    golden(c, Path::star({55, 46}, 23), {.outline = 2.5, .gloss = 0.8});
}

void chest(Canvas& c) {
    solid(c, Path::box({8, 46, 84, 44}, 5), kWood, {.outline = 3.5});
    solid(c, Path().move({8, 50}).line({8, 36}).curve({8, 8}, {92, 8}, {92, 36}).line({92, 50}).close(), 0xA5683C, {.outline = 3.5});
    for (double x : {18.0, 70.0})
        golden(c, Path::box({x, 16, 12, 74}, 2), {.outline = 2, .shadow = 0.2});
    golden(c, Path::box({8, 44, 84, 9}, 2), {.outline = 2, .shadow = 0.3});
    golden(c, Path::box({40, 40, 20, 24}, 5), {.outline = 2.5});
    c.fill(Path::circle({50, 50}, 3.6), kInk);
    c.fill(Path::polygon({{48.5, 50}, {51.5, 50}, {53, 59}, {47, 59}}), kInk);
}

void key(Canvas& c) {
    const auto put = [](const Path& path) { return path.turned(0.125, {50, 50}); };
    golden(c, put(Path::box({40, 42, 54, 12}, 4)), {.outline = 3});
    golden(c, put(Path::box({74, 50, 8, 18}, 2)), {.outline = 3});
    golden(c, put(Path::box({86, 50, 8, 14}, 2)), {.outline = 3});
    c.stroke(put(Path::circle({26, 48}, 17)), kInk, 15);
    c.stroke(put(Path::circle({26, 48}, 17)), goldPaint(20, 70), 9);
}

void potion(Canvas& c) {
    const Path glass = Path().move({40, 22}).line({40, 40}).curve({4, 54}, {8, 94}, {50, 94}).curve({92, 94}, {96, 54}, {60, 40}).line({60, 22}).close();
    solid(c, glass, 0xDDF4F2, {.outline = 3.5, .gloss = 0.9});
    c.inside(glass, [&] {
        c.fill(Path::blob({{-5, 62}, {30, 57}, {60, 64}, {105, 58}, {105, 105}, {-5, 105}}), Paint::down(56, 94, 0xFF8A7A, 0xC3274E));
        for (Point at : {Point{36, 74}, {56, 82}, {64, 70}})
            c.fill(Path::circle(at, 4), Tone{0xFFFFFF, 0.5});
        c.stroke(Path().move({21, 76}).bend({20, 58}, {38, 50}), Tone{0xFFFFFF, 0.8}, 5);
    });
    golden(c, Path::box({35, 20, 30, 9}, 3), {.outline = 2.5});
    solid(c, Path::box({41, 6, 18, 16}, 4), 0xC08A52, {.outline = 3});
}

void ticket(Canvas& c) {
    const Path paper = Path().move({6, 26}).line({94, 26}).line({94, 42}).curve({84, 42}, {84, 58}, {94, 58}).line({94, 76}).line({6, 76}).line({6, 58})
                           .curve({16, 58}, {16, 42}, {6, 42}).close().turned(-0.04, {50, 50});
    solid(c, paper, kViolet, {.outline = 3.5, .gloss = 0.6});
    c.inside(paper, [&] { c.stroke(paper, kGold, 6); });
    golden(c, Path::star({50, 50}, 18), {.outline = 2.5});
}

void fruit(Canvas& c) {
    solid(c, Path::blob({{50, 26}, {74, 20}, {93, 42}, {84, 76}, {60, 92}, {50, 89}, {40, 92}, {16, 76}, {7, 42}, {26, 20}}), 0xF0603E, {.outline = 3.5, .gloss = 0.7});
    c.fill(Path::oval({28, 40}, 9, 14).turned(0.06, {28, 40}), Tone{0xFFFFFF, 0.5});
    c.stroke(Path().move({50, 28}).bend({50, 14}, {58, 6}), kWoodDark, 6);
    solid(c, Path::blade({54, 20}, {70, 2}, {92, 12}, 20), kLeaf, {.outline = 2.5});
}

void feather(Canvas& c) {
    solid(c, Path::blade({12, 92}, {26, 30}, {90, 8}, 40, 0.6), kShallows, {.outline = 3.5, .gloss = 0.6});
    c.stroke(Path().move({12, 92}).bend({30, 42}, {82, 14}), Color{0xFFFBEA}, 3.5);
    for (double t : {0.35, 0.5, 0.65})
        c.stroke(Path::lines({{16 + t * 60, 84 - t * 66}, {26 + t * 66, 84 - t * 52}}), Tone{kDeep, 0.5}, 2.5);
}

void stone(Canvas& c) {
    const Path rock = Path::polygon({{30, 12}, {66, 6}, {92, 36}, {84, 78}, {48, 94}, {12, 74}, {8, 38}});
    solid(c, rock, kViolet, {.outline = 3.5, .gloss = 0.6});
    c.fill(Path::polygon({{30, 12}, {66, 6}, {56, 38}, {34, 40}}), Tone{0xFFFFFF, 0.5});
    c.fill(Path::polygon({{56, 38}, {92, 36}, {84, 78}, {60, 66}}), Tone{0x3A1470, 0.3});
    c.fill(Path::polygon({{34, 40}, {56, 38}, {60, 66}, {36, 70}}), Tone{0xFFFFFF, 0.2});
    sparkle(c, {38, 26}, 11);
}

void beetle(Canvas& c) {
    for (double side : {-1.0, 1.0}) {
        for (double y : {34.0, 54.0, 74.0}) {
            const Path leg = Path::lines({{50 + 20 * side, y}, {50 + 42 * side, y - 8}, {50 + 46 * side, y + 8}});
            c.stroke(leg, kInk, 9);
            c.stroke(leg, kGoldDeep, 4);
        }
        c.stroke(Path().move({50 + 8 * side, 16}).bend({50 + 22 * side, 2}, {50 + 28 * side, 10}), kInk, 5);
    }
    solid(c, Path::oval({50, 24}, 18, 14), 0x2E8494, {.outline = 3});
    solid(c, Path::oval({50, 60}, 31, 35), 0x36A878, {.outline = 3.5, .gloss = 0.9});
    c.stroke(Path::lines({{50, 28}, {50, 94}}), Tone{kInk, 0.85}, 3.5);
    c.stroke(Path().move({24, 44}).bend({50, 32}, {76, 44}), kGold, 5);
    c.fill(Path::oval({36, 56}, 6, 15).turned(0.04, {36, 56}), Tone{0xFFFFFF, 0.5});
}

void medal(Canvas& c) {
    for (double side : {-1.0, 1.0})
        solid(c, Path::polygon({{50 + 4 * side, 4}, {50 + 32 * side, 4}, {50 + 14 * side, 50}, {50 - 10 * side, 46}}), side < 0 ? kCrimson : kCoral, {.outline = 3});
    golden(c, Path::star({50, 64}, 34, 12, 0.84), {.outline = 3.5, .gloss = 0.7});
    solid(c, Path::circle({50, 64}, 21), kCrimson, {.outline = 2, .shadow = 0, .gloss = 0.5});
    golden(c, Path::star({50, 65}, 15), {.outline = 1.5});
}

void shell(Canvas& c) {
    const Path shape = Path().move({50, 92}).curve({30, 84}, {4, 62}, {6, 38}).curve({14, 20}, {28, 12}, {50, 10}).curve({72, 12}, {86, 20}, {94, 38}).curve({96, 62}, {70, 84}, {50, 92}).close();
    solid(c, shape, 0xFFB79A, {.outline = 3.5, .gloss = 0.7});
    c.inside(shape, [&] {
        for (double x : {8.0, 24.0, 40.0, 60.0, 76.0, 92.0})
            c.stroke(Path().move({50, 90}).bend({x + (50 - x) * 0.1, 50}, {x, 14}), Tone{0xB0503E, 0.55}, 3.5);
        c.stroke(Path().move({6, 46}).bend({50, 18}, {94, 46}), Tone{0xFFF3E4, 0.6}, 5);
    });
    solid(c, Path::box({36, 82, 28, 13}, 5), 0xF08A70, {.outline = 3});
}

void star(Canvas& c) {
    golden(c, Path::star({50, 53}, 48, 5, 0.52), {.outline = 3.5, .gloss = 0.9});
    c.fill(Path::polygon({{50, 5}, {62, 40}, {50, 53}, {38, 40}}), Tone{0xFFFFFF, 0.35});
}

void lock(Canvas& c) {
    const Path bow = Path().move({28, 50}).line({28, 34}).curve({28, 2}, {72, 2}, {72, 34}).line({72, 50});
    c.stroke(bow, kInk, 19);
    c.stroke(bow, Paint::down(8, 50, 0xEFF6FC, 0x8FA3B6), 12);
    golden(c, Path::box({14, 44, 72, 50}, 10), {.outline = 3.5, .gloss = 0.7});
    c.fill(Path::circle({50, 63}, 7), kInk);
    c.fill(Path::polygon({{47, 64}, {53, 64}, {56, 82}, {44, 82}}), kInk);
}

void soul(Canvas& c) {
    c.fill(Path::circle({50, 55}, 46), Paint::round({50, 55}, 46, {0x7FE8FF, 0.75}, {0x7FE8FF, 0}));
    const Path flame = Path().move({52, 4}).curve({54, 26}, {86, 38}, {84, 66}).curve({82, 88}, {64, 96}, {50, 96}).curve({34, 96}, {16, 86}, {16, 64})
                           .curve({16, 48}, {30, 44}, {30, 28}).curve({40, 32}, {42, 38}, {42, 42}).curve({50, 32}, {54, 18}, {52, 4}).close();
    solid(c, flame, 0x35B6E8, {.outline = 3.5, .gloss = 0.8});
    c.fill(Path().move({50, 44}).curve({54, 58}, {70, 62}, {68, 76}).curve({66, 90}, {34, 90}, {32, 76}).curve({32, 64}, {46, 60}, {50, 44}).close(), Paint::down(44, 90, 0xFFFFFF, 0xA8F0FF));
}

void shard(Canvas& c) {
    // A piece that fits others: fragments are gathered and joined.
    const Path piece = Path().move({12, 26}).line({38, 26}).curve({30, 4}, {66, 4}, {58, 26}).line({84, 26}).line({84, 50}).curve({62, 42}, {62, 80}, {84, 72})
                           .line({84, 94}).line({12, 94}).close();
    solid(c, piece, 0x8ED04A, {.outline = 4, .gloss = 0.8});
}

void heart(Canvas& c) {
    solid(c, Path().move({50, 92}).curve({-6, 54}, {6, 10}, {30, 12}).curve({42, 12}, {48, 22}, {50, 30}).curve({52, 22}, {58, 12}, {70, 12}).curve({94, 10}, {106, 54}, {50, 92}).close(), 0xF04A5E, {.outline = 3.5, .gloss = 0.7});
    c.fill(Path::oval({28, 34}, 9, 12).turned(0.08, {28, 34}), Tone{0xFFFFFF, 0.6});
}

void dice(Canvas& c) {
    solid(c, Path::polygon({{50, 4}, {94, 26}, {50, 48}, {6, 26}}), 0xFFFFFF, {.outline = 3.5});
    solid(c, Path::polygon({{6, 26}, {50, 48}, {50, 97}, {6, 74}}), 0xF3E3C6, {.outline = 3.5});
    solid(c, Path::polygon({{94, 26}, {50, 48}, {50, 97}, {94, 74}}), 0xDDBF94, {.outline = 3.5});
    c.fill(Path::oval({50, 26}, 10, 6), kCrimson);
    for (Point at : {Point{18, 44}, {28, 62}, {38, 80}})
        c.fill(Path::oval(at, 4.5, 6.5), kInk);
    for (Point at : {Point{62, 56}, {82, 46}, {62, 80}, {82, 68}})
        c.fill(Path::oval(at, 4.5, 6.5), kInk);
}

void music(Canvas& c) {
    const Path note = Path().move({32, 20}).line({86, 8}).line({86, 70}).line({76, 70}).line({76, 30}).line({42, 38}).line({42, 82}).line({32, 82}).close();
    solid(c, note, kShallows, {.outline = 3.5});
    for (Point at : {Point{27, 82}, {71, 71}})
        solid(c, Path::oval(at, 17, 12).turned(-0.05, at), kShallows, {.outline = 3.5, .gloss = 0.7});
}

void sound(Canvas& c) {
    solid(c, Path::polygon({{8, 36}, {26, 36}, {52, 12}, {52, 88}, {26, 64}, {8, 64}}), kGold, {.outline = 3.5});
    for (double radius : {16.0, 30.0}) {
        const Path wave = Path::arc({56, 50}, radius, -0.13, 0.13);
        c.stroke(wave, kInk, 13);
        c.stroke(wave, Color{0xFFF6E2}, 7);
    }
}

void person(Canvas& c) {
    solid(c, Path().move({8, 94}).curve({8, 62}, {30, 54}, {50, 54}).curve({70, 54}, {92, 62}, {92, 94}).close(), 0x4E9BE0, {.outline = 3.5});
    solid(c, Path::circle({50, 32}, 25), 0xFFD9B5, {.outline = 3.5});
    solid(c, Path().move({22, 36}).curve({14, -4}, {86, -4}, {78, 36}).curve({68, 18}, {40, 16}, {22, 36}).close(), 0x7A4426, {.outline = 2.5, .shadow = 0});
}

void flag(Canvas& c) {
    c.stroke(Path::lines({{20, 8}, {20, 94}}), kInk, 11);
    c.stroke(Path::lines({{20, 8}, {20, 94}}), kWoodLight, 6);
    solid(c, Path().move({24, 12}).curve({46, 4}, {64, 24}, {92, 14}).line({84, 36}).line({92, 56}).curve({64, 66}, {46, 46}, {24, 54}).close(), kCoral, {.outline = 3.5});
}

}  // namespace

IconPainter goodsPainter(Icon icon) {
    switch (icon) {
        case Icon::Coin: return coin;
        case Icon::Diamond: return diamond;
        case Icon::Pearl: return pearl;
        case Icon::Energy: return energy;
        case Icon::Experience: return experience;
        case Icon::Chest: return chest;
        case Icon::Key: return key;
        case Icon::Potion: return potion;
        case Icon::Ticket: return ticket;
        case Icon::Fruit: return fruit;
        case Icon::Feather: return feather;
        case Icon::Stone: return stone;
        case Icon::Beetle: return beetle;
        case Icon::Medal: return medal;
        case Icon::Shell: return shell;
        case Icon::Star: return star;
        case Icon::Lock: return lock;
        case Icon::Soul: return soul;
        case Icon::Shard: return shard;
        case Icon::Heart: return heart;
        case Icon::Dice: return dice;
        case Icon::Music: return music;
        case Icon::Sound: return sound;
        case Icon::Person: return person;
        case Icon::Flag: return flag;
        default: return nullptr;
    }
}

}  // namespace content
