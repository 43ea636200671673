/*
 * Draws currencies, treasures and consumable goods as icons on a square of about 100 by 100 units,
 * and maps an icon to its drawing function. The usual body is a solid or gold shape, with
 * translucent facets, highlights or clipped details laid over it, so the order of painting matters
 * throughout. Repeated parts such as legs, ribs and ribbons come from short loops that turn or
 * mirror one shape. No drawing leaves state for another.
 */
#include <cmath>

#include "content/kit/Icons.h"

namespace content {
namespace {

using namespace palette;

void coin(Canvas& c) {
    golden(c, Path::circle({50, 50}, 45), {.outline = 3.5, .gloss = 0.7});
    c.stroke(Path::circle({50, 50}, 34), Tone{kGoldDeep, 0.9}, 3);
    // The face runs from darker at the top to lighter at the bottom, the reverse of a raised
    // solid, so it looks sunk into the rim. The limits 18 and 82 are the circle's own top and
    // bottom, 50 - 32 and 50 + 32.
    c.fill(Path::circle({50, 50}, 32), Paint::down(18, 82, {0xF0B03A, 1}, {0xFFDD80, 1}));
    solid(c, Path::star({50, 51}, 24, 5, 0.5), 0xFFF0B0, {.outline = 1.5, .shadow = 0.3});
    c.fill(Path::oval({34, 30}, 11, 6).turned(-0.12, {34, 30}), Tone{0xFFFFFF, 0.55});
}

// Takes the colour as a second argument, so it cannot serve as an icon painter itself; a wrapper
// supplies the colour.
void gem(Canvas& c, Color color) {
    // The facets below repeat these corners and meet along y 40, so a change to the outline has to
    // be carried into them. They cover all of the stone but the lower left triangle, which keeps
    // the plain body colour. Their tints come from the given colour, so another stone needs only
    // another colour.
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
void diamond(Canvas& c) {
    gem(c, 0x36B4F0);
}

void pearl(Canvas& c) {
    // A shell with its pearl.
    for (int i = 0; i < 5; ++i) {
        // Five ribs turn from -0.17 to 0.17 of a circle, about 61 degrees to either side, around a
        // point just below their foot. The hinge painted after the loop hides where they meet.
        const double turn = (i - 2) * 0.085;
        solid(c,
              Path()
                  .move({50, 88})
                  .curve({30, 60}, {34, 20}, {50, 16})
                  .curve({66, 20}, {70, 60}, {50, 88})
                  .close()
                  .turned(turn, {50, 90}),
              i % 2 ? 0xF7A8A0 : 0xFFC6B4, {.outline = 2.5, .shadow = 0.2});
    }
    solid(c, Path::box({34, 80, 32, 14}, 6), 0xF29488, {.outline = 2.5});
    // The pearl needs a ball paint, which solid() does not offer, so the same layers are set by
    // hand: shadow, ink, fill. The fill hides the inner half of the 4 unit stroke and leaves an
    // outline of 2.
    c.shadow(Path::circle({50, 58}, 20));
    c.stroke(Path::circle({50, 58}, 20), kInk, 4);
    c.fill(Path::circle({50, 58}, 20),
           Paint::ball({50, 58}, 21, {43, 50},
                       {{0, 0xFFFFFF}, {0.5, 0xF1ECFF}, {0.85, 0xB8B4E0}, {1, 0xE9CFE8}}));
}

void energy(Canvas& c) {
    // Roast on the bone: what gives adventurers their strength.
    c.stroke(Path::lines({{60, 62}, {82, 84}}), kInk, 17);
    // The knobs go between the two strokes of the shaft: the pale stroke painted after them wipes
    // out their outlines where they join it, and the bone reads as one piece. The first element
    // names its type so that the type of the list can be deduced.
    for (Point at : {Point{88, 78}, {78, 90}})
        solid(c, Path::circle(at, 8), 0xFFF3DC, {.outline = 3, .shadow = 0.2});
    c.stroke(Path::lines({{60, 62}, {82, 84}}), Color{0xFFF3DC}, 11);
    // The meat follows the bone, whose inner end at {60, 62} it has to cover.
    solid(c, Path::blob({{10, 34}, {26, 10}, {54, 10}, {72, 32}, {72, 62}, {56, 72}, {30, 66}, {12, 54}}),
          0xC66A2E, {.outline = 3.5, .gloss = 0.6});
    c.stroke(Path().move({22, 34}).bend({26, 20}, {42, 18}), Tone{0xFFD9A0, 0.9}, 6);
    c.stroke(Path().move({40, 52}).bend({54, 50}, {60, 38}), Tone{0x6E2E12, 0.5}, 4);
}

void experience(Canvas& c) {
    solid(c, Path::box({14, 10, 70, 82}, 6), 0x2F6CB0, {.outline = 3.5});
    solid(c, Path::box({22, 84, 62, 9}, 2), 0xFFF3DC, {.outline = 2, .shadow = 0});
    golden(c, Path::box({14, 10, 11, 82}, 4), {.outline = 2, .shadow = 0});
    // Centred at x 55 rather than 50, the middle of the cover that is left between the spine at 25
    // and the edge at 84.
    golden(c, Path::star({55, 46}, 23), {.outline = 2.5, .gloss = 0.8});
}

void chest(Canvas& c) {
    solid(c, Path::box({8, 46, 84, 44}, 5), kWood, {.outline = 3.5});
    solid(c, Path().move({8, 50}).line({8, 36}).curve({8, 8}, {92, 8}, {92, 36}).line({92, 50}).close(),
          0xA5683C, {.outline = 3.5});
    for (double x : {18.0, 70.0})
        golden(c, Path::box({x, 16, 12, 74}, 2), {.outline = 2, .shadow = 0.2});
    // Lies over the seam: the lid reaches down to y 50 and overlaps the body, which begins at 46.
    golden(c, Path::box({8, 44, 84, 9}, 2), {.outline = 2, .shadow = 0.3});
    golden(c, Path::box({40, 40, 20, 24}, 5), {.outline = 2.5});
    c.fill(Path::circle({50, 50}, 3.6), kInk);
    c.fill(Path::polygon({{48.5, 50}, {51.5, 50}, {53, 59}, {47, 59}}), kInk);
}

void key(Canvas& c) {
    // The key is laid out level and each part is turned by the same eighth of a circle about the
    // centre, so the parts stay aligned. A part added without this call would lie askew.
    const auto put = [](const Path& path) { return path.turned(0.125, {50, 50}); };
    golden(c, put(Path::box({40, 42, 54, 12}, 4)), {.outline = 3});
    golden(c, put(Path::box({74, 50, 8, 18}, 2)), {.outline = 3});
    golden(c, put(Path::box({86, 50, 8, 14}, 2)), {.outline = 3});
    // Ink 15 under gold 9 leaves 3 units a side, like the outlines of the shaft. Painted after the
    // shaft, the bow covers its end: the gold band spans x 38.5 to 47.5 before turning and the
    // shaft starts at 40, so nothing shows in the hole.
    c.stroke(put(Path::circle({26, 48}, 17)), kInk, 15);
    c.stroke(put(Path::circle({26, 48}, 17)), goldPaint(20, 70), 9);
}

void potion(Canvas& c) {
    const Path glass = Path()
                           .move({40, 22})
                           .line({40, 40})
                           .curve({4, 54}, {8, 94}, {50, 94})
                           .curve({92, 94}, {96, 54}, {60, 40})
                           .line({60, 22})
                           .close();
    solid(c, glass, 0xDDF4F2, {.outline = 3.5, .gloss = 0.9});
    // The liquid is drawn far wider and deeper than the bottle and cut off by the glass, so only
    // its wavy surface needs shaping. Clipping also keeps the liquid off the ink outline, which
    // lies outside the path.
    c.inside(glass, [&] {
        c.fill(Path::blob({{-5, 62}, {30, 57}, {60, 64}, {105, 58}, {105, 105}, {-5, 105}}),
               Paint::down(56, 94, 0xFF8A7A, 0xC3274E));
        for (Point at : {Point{36, 74}, {56, 82}, {64, 70}})
            c.fill(Path::circle(at, 4), Tone{0xFFFFFF, 0.5});
        c.stroke(Path().move({21, 76}).bend({20, 58}, {38, 50}), Tone{0xFFFFFF, 0.8}, 5);
    });
    golden(c, Path::box({35, 20, 30, 9}, 3), {.outline = 2.5});
    solid(c, Path::box({41, 6, 18, 16}, 4), 0xC08A52, {.outline = 3});
}

void ticket(Canvas& c) {
    // The curves at both ends bite 10 units control-deep into the paper for the notches. The tilt
    // is part of the path, so body, clip and border all share it.
    const Path paper = Path()
                           .move({6, 26})
                           .line({94, 26})
                           .line({94, 42})
                           .curve({84, 42}, {84, 58}, {94, 58})
                           .line({94, 76})
                           .line({6, 76})
                           .line({6, 58})
                           .curve({16, 58}, {16, 42}, {6, 42})
                           .close()
                           .turned(-0.04, {50, 50});
    solid(c, paper, kViolet, {.outline = 3.5, .gloss = 0.6});
    // Clipped to the paper, only the inner 3 units of the 6 unit stroke show, and the gold border
    // does not run over the ink outline.
    c.inside(paper, [&] { c.stroke(paper, kGold, 6); });
    golden(c, Path::star({50, 50}, 18), {.outline = 2.5});
}

void fruit(Canvas& c) {
    // The points mirror each other about x 50. The middle ones are drawn in, at y 26 above and 89
    // below, which gives the cleft.
    solid(c,
          Path::blob({{50, 26},
                      {74, 20},
                      {93, 42},
                      {84, 76},
                      {60, 92},
                      {50, 89},
                      {40, 92},
                      {16, 76},
                      {7, 42},
                      {26, 20}}),
          0xF0603E, {.outline = 3.5, .gloss = 0.7});
    c.fill(Path::oval({28, 40}, 9, 14).turned(0.06, {28, 40}), Tone{0xFFFFFF, 0.5});
    c.stroke(Path().move({50, 28}).bend({50, 14}, {58, 6}), kWoodDark, 6);
    solid(c, Path::blade({54, 20}, {70, 2}, {92, 12}, 20), kLeaf, {.outline = 2.5});
}

void feather(Canvas& c) {
    solid(c, Path::blade({12, 92}, {26, 30}, {90, 8}, 40, 0.6), kShallows, {.outline = 3.5, .gloss = 0.6});
    c.stroke(Path().move({12, 92}).bend({30, 42}, {82, 14}), Color{0xFFFBEA}, 3.5);
    // Steps three parallel-looking barbs along the feather; for t = 0.5 the line runs from {46,
    // 51} to {59, 58}.
    for (double t : {0.35, 0.5, 0.65})
        c.stroke(Path::lines({{16 + t * 60, 84 - t * 66}, {26 + t * 66, 84 - t * 52}}), Tone{kDeep, 0.5},
                 2.5);
}

void stone(Canvas& c) {
    const Path rock = Path::polygon({{30, 12}, {66, 6}, {92, 36}, {84, 78}, {48, 94}, {12, 74}, {8, 38}});
    solid(c, rock, kViolet, {.outline = 3.5, .gloss = 0.6});
    // The facets share the inner corners {56, 38}, {34, 40} and {60, 66}; moving a corner in one
    // of them alone opens a gap or an overlap.
    c.fill(Path::polygon({{30, 12}, {66, 6}, {56, 38}, {34, 40}}), Tone{0xFFFFFF, 0.5});
    c.fill(Path::polygon({{56, 38}, {92, 36}, {84, 78}, {60, 66}}), Tone{0x3A1470, 0.3});
    c.fill(Path::polygon({{34, 40}, {56, 38}, {60, 66}, {36, 70}}), Tone{0xFFFFFF, 0.2});
    sparkle(c, {38, 26}, 11);
}

void beetle(Canvas& c) {
    // The side is a sign that mirrors x about 50: a leg starts at 30 or 70 and its foot ends at 4
    // or 96. Legs and feelers come before head and body, which cover their inner ends.
    for (double side : {-1.0, 1.0}) {
        for (double y : {34.0, 54.0, 74.0}) {
            const Path leg =
                Path::lines({{50 + 20 * side, y}, {50 + 42 * side, y - 8}, {50 + 46 * side, y + 8}});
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
    // The last corner has the opposite sign, so each ribbon reaches 10 units past the middle and
    // the two cross. The coral one, drawn second, lies on top, and the disc then hides the lower
    // ends.
    for (double side : {-1.0, 1.0})
        solid(c,
              Path::polygon(
                  {{50 + 4 * side, 4}, {50 + 32 * side, 4}, {50 + 14 * side, 50}, {50 - 10 * side, 46}}),
              side < 0 ? kCrimson : kCoral, {.outline = 3});
    golden(c, Path::star({50, 64}, 34, 12, 0.84), {.outline = 3.5, .gloss = 0.7});
    solid(c, Path::circle({50, 64}, 21), kCrimson, {.outline = 2, .shadow = 0, .gloss = 0.5});
    golden(c, Path::star({50, 65}, 15), {.outline = 1.5});
}

void shell(Canvas& c) {
    const Path shape = Path()
                           .move({50, 92})
                           .curve({30, 84}, {4, 62}, {6, 38})
                           .curve({14, 20}, {28, 12}, {50, 10})
                           .curve({72, 12}, {86, 20}, {94, 38})
                           .curve({96, 62}, {70, 84}, {50, 92})
                           .close();
    solid(c, shape, 0xFFB79A, {.outline = 3.5, .gloss = 0.7});
    c.inside(shape, [&] {
        // The ribs fan out from one foot. The bend point is moved only a tenth of the way to the
        // middle, so for x = 8 it is at 12.2 and the rib bows outwards. The clip trims the ribs at
        // the rim, and the base painted afterwards covers the foot.
        for (double x : {8.0, 24.0, 40.0, 60.0, 76.0, 92.0})
            c.stroke(Path().move({50, 90}).bend({x + (50 - x) * 0.1, 50}, {x, 14}), Tone{0xB0503E, 0.55},
                     3.5);
        c.stroke(Path().move({6, 46}).bend({50, 18}, {94, 46}), Tone{0xFFF3E4, 0.6}, 5);
    });
    solid(c, Path::box({36, 82, 28, 13}, 5), 0xF08A70, {.outline = 3});
}

} // namespace

// Icons outside this group give null. The functions are returned and not run, so choosing an icon
// paints nothing.
IconPainter goodsPainter(Icon icon) {
    switch (icon) {
        case Icon::Coin:
            return coin;
        case Icon::Diamond:
            return diamond;
        case Icon::Pearl:
            return pearl;
        case Icon::Energy:
            return energy;
        case Icon::Experience:
            return experience;
        case Icon::Chest:
            return chest;
        case Icon::Key:
            return key;
        case Icon::Potion:
            return potion;
        case Icon::Ticket:
            return ticket;
        case Icon::Fruit:
            return fruit;
        case Icon::Feather:
            return feather;
        case Icon::Stone:
            return stone;
        case Icon::Beetle:
            return beetle;
        case Icon::Medal:
            return medal;
        case Icon::Shell:
            return shell;
        default:
            return nullptr;
    }
}

} // namespace content
