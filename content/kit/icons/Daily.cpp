/*
 * Draws the icons of recurring activities, such as presents, letters, dates and contests, on a
 * square of about 100 by 100 units, and maps an icon to its drawing function. Shapes are layered
 * from back to front, and later ones hide the joints of earlier ones. Most are built from fixed
 * coordinates, but one drawing reuses a whole icon through the general icon call and another
 * measures a letter to centre it.
 */
#include "content/kit/Icons.h"
#include "content/kit/Lettering.h"

namespace content {
namespace {

using namespace palette;

void gift(Canvas& c) {
    solid(c, Path::box({12, 42, 76, 52}, 4), kCoral, {.outline = 3.5});
    solid(c, Path::box({6, 30, 88, 20}, 4), 0xF58A5E, {.outline = 3.5});
    // The ribbon starts at the top of the lid and runs over both boxes, so it must follow them;
    // the loops and the knot then cover its upper end.
    golden(c, Path::box({42, 30, 16, 64}, 1), {.outline = 2, .shadow = 0.2});
    for (bool isRight : {false, true}) {
        const Path loop = Path()
                              .move({50, 30})
                              .curve({40, 4}, {10, 2}, {14, 18})
                              .curve({16, 30}, {36, 30}, {50, 30})
                              .close();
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
    // Only the first two of the three rows are ticked. The strokes reach past the boxes on purpose
    // of shape: for y 32 the tick ends at {41, 23}, outside a box that ends at {37, 37}.
    for (double y : {32.0, 48.0})
        c.stroke(Path::lines({{26, y - 2}, {31, y + 5}, {41, y - 9}}), kLeafDark, 4);
    // The rollers come after the sheet to cover its cut ends at y 12 and 88.
    for (double y : {8.0, 82.0}) {
        solid(c, Path::box({12, y, 76, 12}, 6), kParchmentShade, {.outline = 3});
        for (double x : {6.0, 84.0})
            solid(c, Path::box({x, y - 1, 10, 14}, 4), kCrimson, {.outline = 2.5, .shadow = 0.2});
    }
}

void mail(Canvas& c) {
    solid(c, Path::box({5, 20, 90, 62}, 6), 0xFFF3DA, {.outline = 3.5});
    // The seams run in under the flap, which is painted after them and hides their upper ends; the
    // seal then covers the tip of the flap.
    c.stroke(Path::lines({{8, 78}, {40, 48}}), Tone{kWood, 0.6}, 2.5);
    c.stroke(Path::lines({{92, 78}, {60, 48}}), Tone{kWood, 0.6}, 2.5);
    solid(c, Path().move({7, 23}).line({93, 23}).line({56, 56}).curve({52, 59}, {48, 59}, {44, 56}).close(),
          0xFBE2B0, {.outline = 2.5});
    solid(c, Path::circle({50, 54}, 12), kCrimson, {.outline = 2.5, .gloss = 0.6});
    solid(c, Path::star({50, 54}, 7), 0xE8705E, {.outline = 0.5, .shadow = 0});
}

void clock(Canvas& c) {
    golden(c, Path::circle({50, 54}, 42), {.outline = 3.5});
    solid(c, Path::circle({50, 54}, 32), 0xFFF8E4, {.outline = 2.5, .shadow = 0});
    for (int i = 0; i < 12; ++i) {
        // Every third mark is longer and thicker: 0, 3, 6 and 9 fall on the quarters. The 12.0
        // matters, because an integer division would give 0 for each mark and pile them all at the
        // top.
        const Path mark = Path::lines({{50, 27}, {50, i % 3 ? 30.0 : 34.0}});
        c.stroke(mark.turned(i / 12.0, {50, 54}), kWood, i % 3 ? 2 : 4);
    }
    c.stroke(Path::lines({{50, 54}, {50, 34}}), kInk, 5);
    // Together with the upright hand this reads four o'clock: {64, 62} lies about 120 degrees
    // clockwise from the top. The boss at the centre covers where the hands meet.
    c.stroke(Path::lines({{50, 54}, {64, 62}}), kCrimson, 5);
    c.fill(Path::circle({50, 54}, 5), kInk);
    golden(c, Path::box({42, 2, 16, 12}, 4), {.outline = 2.5});
}

void calendar(Canvas& c) {
    solid(c, Path::box({9, 14, 82, 80}, 8), 0xFFF6E2, {.outline = 3.5});
    solid(c,
          Path()
              .move({9, 38})
              .line({9, 22})
              .curve({9, 16}, {13, 14}, {17, 14})
              .line({83, 14})
              .curve({87, 14}, {91, 16}, {91, 22})
              .line({91, 38})
              .close(),
          kCoral, {.outline = 2.5, .shadow = 0});
    for (double x : {28.0, 72.0})
        golden(c, Path::box({x - 5, 4, 10, 20}, 5), {.outline = 2.5});
    // Four columns and three rows, with i / 4 a whole-number division that gives the row. For i =
    // 6 the cell is column 2, row 1, at {52, 60}, and it is the first in the paler tone.
    for (int i = 0; i < 12; ++i)
        c.fill(Path::box({18.0 + i % 4 * 17, 45.0 + i / 4 * 15, 12, 10}, 2),
               Tone{i < 6 ? kShallows : kParchmentShade, 0.9});
    c.stroke(Path::lines({{54, 70}, {65, 82}, {88, 52}}), kInk, 13);
    c.stroke(Path::lines({{54, 70}, {65, 82}, {88, 52}}), kLeaf, 8);
}

void compass(Canvas& c) {
    golden(c, Path::circle({50, 50}, 46), {.outline = 3});
    solid(c, Path::circle({50, 50}, 36), kDeep, {.outline = 2.5, .shadow = 0});
    golden(c, Path::star({50, 50}, 31, 8, 0.4), {.outline = 1, .shadow = 0, .gloss = 0.2});
    // The two halves of the needle share the edge from {58, 57} to {43, 42}, so moving one of
    // these points means moving it in both. The hub hides the middle of that edge.
    solid(c, Path::polygon({{74, 20}, {58, 57}, {43, 42}}), kCoral, {.outline = 2.5, .gloss = 0.7});
    solid(c, Path::polygon({{26, 80}, {58, 57}, {43, 42}}), 0xFFF6E2, {.outline = 2.5});
    golden(c, Path::circle({50, 50}, 6), {.outline = 2});
}

void arena(Canvas& c) {
    icon(c, Icon::Sword, {0, 0, 100, 100});
    // Mirrored about its own left edge and placed at x 100, the sword has x become 100 - x, so its
    // tip goes from the upper right to the upper left. The emblem painted next covers the
    // crossing. The drawing is fetched through icon() because the sword function is local to its
    // own source file.
    c.placed({.at = {100, 0}, .isMirrored = true}, [&] { icon(c, Icon::Sword, {0, 0, 100, 100}); });
    golden(c, Path::circle({50, 55}, 14), {.outline = 3});
    solid(c, Path::star({50, 55}, 9), kCrimson, {.outline = 1.5, .shadow = 0});
}

void training(Canvas& c) {
    solid(c, Path::box({44, 40, 14, 52}, 4), kWood, {.outline = 3});
    solid(c, Path::box({12, 44, 78, 13}, 5), kWoodLight, {.outline = 3});
    solid(c, Path::blob({{32, 36}, {50, 30}, {68, 36}, {70, 62}, {62, 78}, {38, 78}, {30, 62}}), 0xE9C27C,
          {.outline = 3});
    solid(c, Path::circle({50, 20}, 17), 0xE9C27C, {.outline = 3});
    // The straps sag by bending towards a point 7 units below their ends, which makes the sack
    // look round.
    for (double y : {40.0, 72.0})
        c.stroke(Path().move({31, y}).bend({50, y + 7}, {69, y}), kCrimson, 5);
    solid(c, Path::circle({50, 56}, 10), 0xFFF6E2, {.outline = 2, .shadow = 0});
    solid(c, Path::circle({50, 56}, 5), kCoral, {.outline = 1, .shadow = 0});
    c.stroke(Path::lines({{42, 16}, {46, 20}}), kInk, 3);
    c.stroke(Path::lines({{58, 16}, {54, 20}}), kInk, 3);
}

void vip(Canvas& c) {
    solid(c, Path::polygon({{50, 2}, {90, 18}, {84, 66}, {50, 97}, {16, 66}, {10, 18}}), 0x7A2E9E,
          {.outline = 3.5, .gloss = 0.7});
    c.stroke(Path::polygon({{50, 10}, {82, 23}, {77, 62}, {50, 87}, {23, 62}, {18, 23}}), kGold, 3.5);
    const Path text = letters("V", {.size = 62, .face = Lettering::Face::Serif});
    // Subtracts the letter's own left edge and half its width, so its middle lands on x 50: bounds
    // from 2 to 42 would be moved by 28, to 30 and 70. The 46 is not measured and has to be
    // adjusted by hand when size or face changes.
    golden(c, text.moved({50 - text.bounds().x - text.bounds().width / 2, 46}), {.outline = 2});
}

} // namespace

// Null means that the icon is not one of these.
IconPainter dailyPainter(Icon icon) {
    switch (icon) {
        case Icon::Gift:
            return gift;
        case Icon::Task:
            return task;
        case Icon::Mail:
            return mail;
        case Icon::Clock:
            return clock;
        case Icon::Calendar:
            return calendar;
        case Icon::Compass:
            return compass;
        case Icon::Arena:
            return arena;
        case Icon::Training:
            return training;
        case Icon::Vip:
            return vip;
        default:
            return nullptr;
    }
}

} // namespace content
