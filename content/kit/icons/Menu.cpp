#include "content/kit/Frames.h"
#include "content/kit/Icons.h"
#include "content/kit/Lettering.h"

namespace content {
namespace {

using namespace palette;

Path leafPath(Point root, double length, double turns, double width = 0.34) {
    return Path::blade(root, root + Point{length * 0.5, -length * 0.22}, root + Point{length, length * 0.16}, length * width, 0.45).turned(turns, root);
}

void palm(Canvas& c, Point root, double height) {
    const Point top = root + Point{height * 0.16, -height};
    c.stroke(Path().move(root).bend(root + Point{-height * 0.04, -height * 0.6}, top), kInk, height * 0.17);
    c.stroke(Path().move(root).bend(root + Point{-height * 0.04, -height * 0.6}, top), Color{0xA8713F}, height * 0.1);
    for (double turn : {-0.42, -0.58, -0.3, -0.72, 0.02, -0.12})
        solid(c, leafPath(top, height * 0.62, turn), turn < -0.5 ? kLeafDark : kLeaf, {.outline = 1.6, .shadow = 0, .depth = 0.2});
}

void home(Canvas& c) {
    palm(c, {72, 86}, 54);
    solid(c, Path::blob({{4, 84}, {30, 76}, {70, 76}, {97, 85}, {70, 95}, {28, 95}}), 0xF2D495, {.outline = 2.5});
    solid(c, Path::polygon({{20, 50}, {66, 50}, {64, 84}, {22, 84}}), kWoodLight, {.outline = 2.5});
    for (double x : {30.0, 40.0, 50.0, 58.0})
        c.stroke(Path::lines({{x, 54}, {x, 84}}), Tone{kWoodDark, 0.45}, 1.5);
    solid(c, Path::polygon({{36, 84}, {36, 64}, {50, 64}, {50, 84}}), 0x5A3320, {.outline = 1.5, .shadow = 0});
    c.fill(Path::circle({43, 70}, 11), Paint::round({43, 72}, 12, {0xFFD67A, 0.7}, {0xFFD67A, 0}));
    solid(c, Path().move({43, 16}).curve({50, 36}, {66, 48}, {78, 54}).line({8, 54}).curve({20, 48}, {36, 36}, {43, 16}).close(), 0xE9A94A, {.outline = 2.5});
    for (int i = 0; i < 5; ++i)
        c.stroke(Path().move({43, 20}).bend({38.0 + i * 3, 38}, {16.0 + i * 13, 52}), Tone{0x8A4E1C, 0.55}, 1.6);
}

void figure(Canvas& c, Point at, double size, Color color) {
    solid(c, Path().move(at + Point{-0.42, 1} * size).curve(at + Point{-0.45, 0.35} * size, at + Point{-0.25, 0.2} * size, at + Point{0, 0.2} * size)
                 .curve(at + Point{0.25, 0.2} * size, at + Point{0.45, 0.35} * size, at + Point{0.42, 1} * size).close(), color, {.outline = 2.5});
    solid(c, Path::circle(at, size * 0.3), 0xFFD9B5, {.outline = 2.5, .shadow = 0.2});
    solid(c, Path().move(at + Point{-0.32, 0.04} * size).curve(at + Point{-0.4, -0.45} * size, at + Point{0.4, -0.45} * size, at + Point{0.32, 0.04} * size)
                 .curve(at + Point{0.15, -0.16} * size, at + Point{-0.12, -0.18} * size, at + Point{-0.32, 0.04} * size).close(), shaded(color, 0.35), {.outline = 1.5, .shadow = 0});
}

void formation(Canvas& c) {
    solid(c, Path::polygon({{50, 54}, {96, 74}, {50, 96}, {4, 74}}), kLagoon, {.outline = 2.5});
    for (double shift : {-15.0, 0.0, 15.0})
        c.stroke(Path::lines({{27 + shift, 64 + shift * 0.45 + 1}, {73 + shift * 0.6, 84 + shift * 0.4}}), Tone{kFoam, 0.35}, 1.3);
    figure(c, {26, 30}, 36, 0x4E9BE0);
    figure(c, {74, 30}, 36, kLeaf);
    figure(c, {50, 36}, 46, kCoral);
}

void armour(Canvas& c) {
    for (bool isRight : {false, true}) {
        const Path plate = Path::blob({{10, 34}, {22, 16}, {38, 20}, {34, 42}, {14, 46}});
        golden(c, isRight ? plate.mirrored(50) : plate, {.outline = 2.5});
    }
    const Path chest = Path().move({30, 18}).curve({38, 28}, {62, 28}, {70, 18}).line({78, 30}).curve({74, 50}, {76, 62}, {70, 84})
                           .curve({60, 92}, {40, 92}, {30, 84}).curve({24, 62}, {26, 50}, {22, 30}).close();
    solid(c, chest, 0x5E92BE, {.outline = 3, .gloss = 0.7});
    c.inside(chest, [&] {
        c.stroke(Path::lines({{50, 24}, {50, 92}}), Tone{0x1C3E5C, 0.7}, 2);
        for (double y : {60.0, 71.0})
            c.stroke(Path().move({22, y}).bend({50, y + 12}, {78, y}), Tone{0x1C3E5C, 0.7}, 2);
    });
    c.stroke(Path().move({30, 18}).curve({38, 28}, {62, 28}, {70, 18}), kGold, 4);
    solid(c, Path::polygon({{50, 36}, {59, 46}, {50, 58}, {41, 46}}), kCoral, {.outline = 2, .gloss = 0.9});
}

void guild(Canvas& c) {
    c.stroke(Path::lines({{22, 6}, {22, 96}}), kInk, 11);
    c.stroke(Path::lines({{22, 8}, {22, 94}}), kWoodLight, 6);
    golden(c, Path::circle({22, 8}, 6), {.outline = 2});
    const Path cloth = Path().move({24, 14}).curve({45, 6}, {66, 24}, {92, 14}).line({92, 62}).line({74, 56}).line({60, 74}).curve({48, 70}, {36, 62}, {24, 68}).close();
    solid(c, cloth, kCrimson, {.outline = 3});
    c.inside(cloth, [&] { c.stroke(cloth, kGold, 5); });
    golden(c, waveCurl({40, 24}, 32), {.outline = 1.5, .shadow = 0.3});
}

void summon(Canvas& c) {
    c.fill(Path::circle({50, 50}, 49), Paint::round({50, 50}, 49, {{0, {0xC9A0FF, 0.9}}, {0.6, {0x8A4FE8, 0.4}}, {1, {0x8A4FE8, 0}}}));
    const Path disc = Path::oval({50, 72}, 44, 17);
    solid(c, disc, 0x5A3FA8, {.outline = 2.5});
    c.stroke(Path::oval({50, 71}, 34, 11.5), Tone{0xE9D4FF, 0.9}, 2);
    c.fill(Path::polygon({{28, 72}, {72, 72}, {62, 2}, {38, 2}}), Paint::down(2, 74, {0xFFFFFF, 0}, {0xE8D2FF, 0.75}));
    golden(c, Path::star({50, 42}, 30, 5, 0.5), {.outline = 2.5, .gloss = 0.8});
    sparkle(c, {22, 28}, 10);
    sparkle(c, {80, 22}, 12);
    sparkle(c, {76, 58}, 8);
}

void shop(Canvas& c) {
    solid(c, Path::box({14, 52, 72, 40}, 3), kWoodLight, {.outline = 3});
    solid(c, Path::box({22, 58, 26, 18}, 2), 0x6FD0E0, {.outline = 2, .shadow = 0});
    solid(c, Path::box({56, 58, 20, 34}, 2), kWoodDark, {.outline = 2, .shadow = 0});
    golden(c, Path::circle({35, 82}, 8), {.outline = 2});
    for (int i = 0; i < 5; ++i) {
        const double x = 6 + i * 17.6;
        const Path stripe = Path().move({14 + i * 14.4, 16}).line({28.4 + i * 14.4, 16}).line({x + 17.6, 44}).curve({x + 17.6, 60}, {x, 60}, {x, 44}).close();
        solid(c, stripe, i % 2 ? 0xFFF3DC : kCoral, {.outline = 2, .shadow = 0.3});
    }
    solid(c, Path::box({12, 10, 76, 8}, 3), kWood, {.outline = 2});
}

void chat(Canvas& c) {
    solid(c, Path().move({34, 26}).curve({34, 8}, {96, 8}, {96, 34}).curve({96, 48}, {90, 54}, {84, 58}).line({88, 72}).line({72, 62}).curve({50, 64}, {34, 50}, {34, 26}).close(), kShallows, {.outline = 3});
    solid(c, Path().move({4, 52}).curve({4, 30}, {70, 30}, {70, 54}).curve({70, 78}, {44, 78}, {34, 77}).line({16, 92}).line({18, 74}).curve({8, 70}, {4, 62}, {4, 52}).close(), 0xFFF6E0, {.outline = 3});
    for (double x : {22.0, 37.0, 52.0})
        c.fill(Path::circle({x, 55}, 5), kWood);
}

void crown(Canvas& c) {
    golden(c, Path::polygon({{12, 80}, {4, 30}, {28, 50}, {50, 12}, {72, 50}, {96, 30}, {88, 80}}), {.outline = 3.5, .gloss = 0.8});
    golden(c, Path::box({10, 74, 80, 15}, 4), {.outline = 3});
    for (Point at : {Point{5, 29}, {50, 12}, {95, 29}})
        solid(c, Path::circle(at, 6.5), kCoral, {.outline = 2.5, .shadow = 0.2, .gloss = 0.9});
    solid(c, Path::polygon({{50, 40}, {60, 54}, {50, 68}, {40, 54}}), 0x3E9CF0, {.outline = 2.5, .shadow = 0.2, .gloss = 0.9});
    for (double x : {26.0, 50.0, 74.0})
        solid(c, Path::circle({x, 81.5}, 3.6), x == 50 ? kCoral : kShallows, {.outline = 1.5, .shadow = 0});
}

void album(Canvas& c) {
    const auto card = [&](double turn, Color color) {
        solid(c, Path::box({26, 10, 46, 66}, 5).turned(turn, {50, 92}), 0xFFF2D4, {.outline = 2.5});
        solid(c, Path::box({31, 15, 36, 56}, 3).turned(turn, {50, 92}), color, {.outline = 1.2, .shadow = 0});
    };
    card(-0.06, 0x5C9CE0);
    card(0.06, kLeaf);
    card(0, kCoral);
    golden(c, Path::star({49, 42}, 15), {.outline = 2});
    solid(c, Path::box({10, 66, 80, 28}, 5), kWood, {.outline = 3});
    golden(c, Path::box({42, 70, 16, 18}, 3), {.outline = 2});
}

void friends(Canvas& c) {
    figure(c, {68, 32}, 54, kLeaf);
    figure(c, {34, 38}, 56, 0x4E9BE0);
    solid(c, Path().move({70, 92}).curve({48, 76}, {58, 60}, {70, 70}).curve({82, 60}, {92, 76}, {70, 92}).close(), kCoral, {.outline = 2.5, .gloss = 0.8});
}

void help(Canvas& c) {
    solid(c, Path().move({50, 26}).curve({36, 12}, {16, 14}, {5, 20}).line({5, 84}).curve({18, 78}, {38, 78}, {50, 90}).curve({62, 78}, {82, 78}, {95, 84}).line({95, 20}).curve({84, 14}, {64, 12}, {50, 26}).close(), 0xFFF3D6, {.outline = 3.5});
    c.stroke(Path::lines({{50, 28}, {50, 88}}), Tone{kWood, 0.8}, 3);
    for (double y : {36.0, 48.0, 60.0})
        c.stroke(Path().move({14, y - 4}).bend({28, y - 6}, {42, y + 4}), Tone{kWood, 0.6}, 3);
    const Path mark = letters("?", {.size = 56, .face = Lettering::Face::Sans}).moved({58, 50});
    c.stroke(mark, kInk, 4);
    c.fill(mark, kCoral);
}

void gear(Canvas& c) {
    Path wheel;
    for (int i = 0; i < 8; ++i) {
        const auto at = [&](double radius, double turn) {
            const Path spot = Path::arc({50, 50}, radius, i / 8.0 + turn, i / 8.0 + turn + 0.001);
            return spot.steps()[0].points[0];
        };
        i ? wheel.line(at(35, -0.045)) : wheel.move(at(35, -0.045));
        wheel.line(at(47, -0.028)).line(at(47, 0.028)).line(at(35, 0.045));
    }
    solid(c, wheel.close(), 0x9FB4C6, {.outline = 3.5, .gloss = 0.8});
    golden(c, Path::circle({50, 50}, 22), {.outline = 2.5});
    solid(c, Path::circle({50, 50}, 11), kDeep, {.outline = 2.5, .shadow = 0});
}

void bag(Canvas& c) {
    c.stroke(Path().move({34, 24}).curve({34, 2}, {66, 2}, {66, 24}), kInk, 10);
    c.stroke(Path().move({34, 24}).curve({34, 2}, {66, 2}, {66, 24}), kWoodLight, 5);
    for (double x : {8.0, 78.0})
        solid(c, Path::box({x, 48, 15, 32}, 6), kWood, {.outline = 2.5});
    solid(c, Path::box({16, 16, 68, 78}, 20), 0xB5713E, {.outline = 3.5});
    solid(c, Path().move({15, 30}).curve({15, 14}, {85, 14}, {85, 30}).line({85, 46}).curve({66, 58}, {34, 58}, {15, 46}).close(), 0xD5955A, {.outline = 3});
    solid(c, Path::box({28, 62, 44, 26}, 7), 0xC6834B, {.outline = 2.5, .shadow = 0.25});
    golden(c, Path::box({42, 44, 16, 18}, 4), {.outline = 2.5});
}

void trophy(Canvas& c) {
    for (bool isRight : {false, true}) {
        const Path ear = Path::arc({24, 34}, 15, 0.08, 0.94);
        c.stroke(isRight ? ear.mirrored(50) : ear, kInk, 12);
        c.stroke(isRight ? ear.mirrored(50) : ear, kGold, 6);
    }
    golden(c, Path().move({22, 10}).line({78, 10}).curve({78, 44}, {70, 58}, {56, 62}).line({56, 74}).line({44, 74}).line({44, 62}).curve({30, 58}, {22, 44}, {22, 10}).close(), {.outline = 3.5, .gloss = 0.8});
    solid(c, Path::box({28, 74, 44, 18}, 4), kWood, {.outline = 3});
    solid(c, Path::star({50, 32}, 14), 0xFFFFFF, {.outline = 2, .shadow = 0.2});
}

void door(Canvas& c) {
    solid(c, Path::box({14, 6, 52, 88}, 5), kWood, {.outline = 3.5});
    solid(c, Path::box({21, 13, 38, 81}, 3), 0xFFDF9A, {.outline = 2, .shadow = 0});
    solid(c, Path::polygon({{21, 13}, {44, 22}, {44, 98}, {21, 94}}), kWoodLight, {.outline = 2.5});
    golden(c, Path::circle({38, 58}, 3.5), {.outline = 1.5, .shadow = 0});
    solid(c, Path().move({52, 44}).line({72, 44}).line({72, 32}).line({96, 53}).line({72, 74}).line({72, 62}).line({52, 62}).close(), kLeaf, {.outline = 3});
}

void gift(Canvas& c) {
    solid(c, Path::box({12, 42, 76, 52}, 4), kCoral, {.outline = 3.5});
    solid(c, Path::box({6, 30, 88, 20}, 4), 0xF58A5E, {.outline = 3.5});
    golden(c, Path::box({42, 30, 16, 64}, 1), {.outline = 2, .shadow = 0.2});
    for (bool isRight : {false, true}) {
        const Path loop = Path().move({50, 30}).curve({40, 4}, {10, 2}, {14, 18}).curve({16, 30}, {36, 30}, {50, 30}).close();
        golden(c, isRight ? loop.mirrored(50) : loop, {.outline = 2.5, .shadow = 0.3});
    }
    golden(c, Path::circle({50, 28}, 8), {.outline = 2.5});
}

void task(Canvas& c) {
    solid(c, Path::box({18, 12, 64, 76}, 3), 0xFFF1CC, {.outline = 3});
    for (double y : {32.0, 48.0, 64.0}) {
        solid(c, Path::box({27, y - 5, 10, 10}, 2), 0xFFFFFF, {.outline = 1.5, .shadow = 0});
        c.stroke(Path::lines({{44, y}, {72, y}}), Tone{kWood, 0.75}, 4);
    }
    for (double y : {32.0, 48.0})
        c.stroke(Path::lines({{26, y - 2}, {31, y + 5}, {41, y - 9}}), kLeafDark, 4);
    for (double y : {8.0, 82.0}) {
        solid(c, Path::box({12, y, 76, 12}, 6), kParchmentShade, {.outline = 3});
        for (double x : {6.0, 84.0})
            solid(c, Path::box({x, y - 1, 10, 14}, 4), kCrimson, {.outline = 2.5, .shadow = 0.2});
    }
}

void mail(Canvas& c) {
    solid(c, Path::box({5, 20, 90, 62}, 6), 0xFFF3DA, {.outline = 3.5});
    c.stroke(Path::lines({{8, 78}, {40, 48}}), Tone{kWood, 0.6}, 2.5);
    c.stroke(Path::lines({{92, 78}, {60, 48}}), Tone{kWood, 0.6}, 2.5);
    solid(c, Path().move({7, 23}).line({93, 23}).line({56, 56}).curve({52, 59}, {48, 59}, {44, 56}).close(), 0xFBE2B0, {.outline = 2.5});
    solid(c, Path::circle({50, 54}, 12), kCrimson, {.outline = 2.5, .gloss = 0.6});
    solid(c, Path::star({50, 54}, 7), 0xE8705E, {.outline = 0.5, .shadow = 0});
}

void clock(Canvas& c) {
    golden(c, Path::circle({50, 54}, 42), {.outline = 3.5});
    solid(c, Path::circle({50, 54}, 32), 0xFFF8E4, {.outline = 2.5, .shadow = 0});
    for (int i = 0; i < 12; ++i) {
        const Path mark = Path::lines({{50, 27}, {50, i % 3 ? 30.0 : 34.0}});
        c.stroke(mark.turned(i / 12.0, {50, 54}), kWood, i % 3 ? 2 : 4);
    }
    c.stroke(Path::lines({{50, 54}, {50, 34}}), kInk, 5);
    c.stroke(Path::lines({{50, 54}, {64, 62}}), kCrimson, 5);
    c.fill(Path::circle({50, 54}, 5), kInk);
    golden(c, Path::box({42, 2, 16, 12}, 4), {.outline = 2.5});
}

void calendar(Canvas& c) {
    solid(c, Path::box({9, 14, 82, 80}, 8), 0xFFF6E2, {.outline = 3.5});
    solid(c, Path().move({9, 38}).line({9, 22}).curve({9, 16}, {13, 14}, {17, 14}).line({83, 14}).curve({87, 14}, {91, 16}, {91, 22}).line({91, 38}).close(), kCoral, {.outline = 2.5, .shadow = 0});
    for (double x : {28.0, 72.0})
        golden(c, Path::box({x - 5, 4, 10, 20}, 5), {.outline = 2.5});
    for (int i = 0; i < 12; ++i)
        c.fill(Path::box({18.0 + i % 4 * 17, 45.0 + i / 4 * 15, 12, 10}, 2), Tone{i < 6 ? kShallows : kParchmentShade, 0.9});
    c.stroke(Path::lines({{54, 70}, {65, 82}, {88, 52}}), kInk, 13);
    c.stroke(Path::lines({{54, 70}, {65, 82}, {88, 52}}), kLeaf, 8);
}

void compass(Canvas& c) {
    golden(c, Path::circle({50, 50}, 46), {.outline = 3});
    solid(c, Path::circle({50, 50}, 36), kDeep, {.outline = 2.5, .shadow = 0});
    golden(c, Path::star({50, 50}, 31, 8, 0.4), {.outline = 1, .shadow = 0, .gloss = 0.2});
    solid(c, Path::polygon({{74, 20}, {58, 57}, {43, 42}}), kCoral, {.outline = 2.5, .gloss = 0.7});
    solid(c, Path::polygon({{26, 80}, {58, 57}, {43, 42}}), 0xFFF6E2, {.outline = 2.5});
    golden(c, Path::circle({50, 50}, 6), {.outline = 2});
}

void arena(Canvas& c) {
    icon(c, Icon::Sword, {0, 0, 100, 100});
    c.placed({.at = {100, 0}, .isMirrored = true}, [&] { icon(c, Icon::Sword, {0, 0, 100, 100}); });
    golden(c, Path::circle({50, 55}, 14), {.outline = 3});
    solid(c, Path::star({50, 55}, 9), kCrimson, {.outline = 1.5, .shadow = 0});
}

void training(Canvas& c) {
    solid(c, Path::box({44, 40, 14, 52}, 4), kWood, {.outline = 3});
    solid(c, Path::box({12, 44, 78, 13}, 5), kWoodLight, {.outline = 3});
    solid(c, Path::blob({{32, 36}, {50, 30}, {68, 36}, {70, 62}, {62, 78}, {38, 78}, {30, 62}}), 0xE9C27C, {.outline = 3});
    solid(c, Path::circle({50, 20}, 17), 0xE9C27C, {.outline = 3});
    for (double y : {40.0, 72.0})
        c.stroke(Path().move({31, y}).bend({50, y + 7}, {69, y}), kCrimson, 5);
    solid(c, Path::circle({50, 56}, 10), 0xFFF6E2, {.outline = 2, .shadow = 0});
    solid(c, Path::circle({50, 56}, 5), kCoral, {.outline = 1, .shadow = 0});
    c.stroke(Path::lines({{42, 16}, {46, 20}}), kInk, 3);
    c.stroke(Path::lines({{58, 16}, {54, 20}}), kInk, 3);
}

void vip(Canvas& c) {
    solid(c, Path::polygon({{50, 2}, {90, 18}, {84, 66}, {50, 97}, {16, 66}, {10, 18}}), 0x7A2E9E, {.outline = 3.5, .gloss = 0.7});
    c.stroke(Path::polygon({{50, 10}, {82, 23}, {77, 62}, {50, 87}, {23, 62}, {18, 23}}), kGold, 3.5);
    const Path text = letters("V", {.size = 62, .face = Lettering::Face::Serif});
    golden(c, text.moved({50 - text.bounds().x - text.bounds().width / 2, 46}), {.outline = 2});
}

}  // namespace

IconPainter menuPainter(Icon icon) {
    switch (icon) {
        case Icon::Home: return home;
        case Icon::Formation: return formation;
        case Icon::Armour: return armour;
        case Icon::Guild: return guild;
        case Icon::Summon: return summon;
        case Icon::Shop: return shop;
        case Icon::Chat: return chat;
        case Icon::Crown: return crown;
        case Icon::Album: return album;
        case Icon::Friends: return friends;
        case Icon::Help: return help;
        case Icon::Gear: return gear;
        case Icon::Bag: return bag;
        case Icon::Trophy: return trophy;
        case Icon::Door: return door;
        case Icon::Gift: return gift;
        case Icon::Task: return task;
        case Icon::Mail: return mail;
        case Icon::Clock: return clock;
        case Icon::Calendar: return calendar;
        case Icon::Compass: return compass;
        case Icon::Arena: return arena;
        case Icon::Training: return training;
        case Icon::Vip: return vip;
        default: return nullptr;
    }
}

}  // namespace content
