/*
 * Draws weapons, armour and jewellery as vector icons on a square of about 100 by 100 units, and
 * maps an icon to the function that draws it. Each drawing is a fixed list of shapes painted from
 * back to front, so the order of the calls decides what covers what. Closed shapes go through the
 * shared solid and gold painters; bare lines get their outline from a wider ink stroke underneath.
 * The drawings share no state.
 */
#include "content/kit/Icons.h"

namespace content {
namespace {

using namespace palette;

// Long arms are drawn upright around x 50 and then leant towards the upper right.
Path leant(const Path& path) {
    // Shrinks first, then turns an eighth of a circle clockwise, which is why upright coordinates
    // may run past 0 and 100: the sword's tip at y -18 moves to -7.6 and ends near {91, 9}. The
    // path is turned rather than the canvas, so the painters measure the leant shape and its light
    // still falls from above, and outline widths are not shrunk by 0.84.
    return path.scaled(0.84, 0.84, {50, 47}).turned(0.125, {50, 50});
}

void sword(Canvas& c) {
    solid(c, leant(Path::polygon({{41, 62}, {41, -4}, {50, -18}, {59, -4}, {59, 62}})), 0xDCE8F2,
          {.outline = 3.5, .gloss = 0.9});
    // Darkens the right half of the blade for a ridge along x 50. It stops at 57, two units short
    // of the edge, which leaves a bright rim.
    c.fill(leant(Path::polygon({{50, -10}, {57, -1}, {57, 61}, {50, 61}})), Tone{0x6F8CA6, 0.6});
    golden(c, leant(Path::blob({{26, 58}, {50, 62}, {74, 58}, {72, 70}, {50, 72}, {28, 70}})),
           {.outline = 3});
    solid(c, leant(Path::box({45, 71, 10, 24}, 4)), kWood, {.outline = 3});
    golden(c, leant(Path::circle({50, 99}, 8)), {.outline = 3});
}

void axe(Canvas& c) {
    solid(c, leant(Path::box({45, -4, 10, 106}, 4)), kWoodLight, {.outline = 3});
    const Path blade = Path()
                           .move({52, 2})
                           .curve({70, 6}, {84, -4}, {92, -12})
                           .curve({104, 14}, {102, 40}, {90, 58})
                           .curve({82, 44}, {68, 38}, {52, 40})
                           .close();
    solid(c, leant(blade), 0xC3D4E2, {.outline = 3.5, .gloss = 0.9});
    // The collar goes on last because it hides the straight inner side of the blade at x 52.
    golden(c, leant(Path::box({40, 0, 20, 42}, 4)), {.outline = 3});
}

void bow(Canvas& c) {
    c.stroke(Path::lines({{16, 10}, {90, 84}}), Tone{kInk, 0.9}, 4);
    c.stroke(Path::lines({{16, 10}, {90, 84}}), Color{0xFFFBEA}, 2.2);
    const Path limb = Path().move({14, 8}).curve({60, -6}, {106, 40}, {92, 86});
    // An open line has no inside to fill, so the outline is made by hand: ink 15 wide under wood 9
    // wide leaves 3 units on each side. The limb follows the string so that it covers the string's
    // ends.
    c.stroke(limb, kInk, 15);
    c.stroke(limb,
             Paint::line({14, 8}, {92, 86},
                         {{0, kGold}, {0.2, kWoodLight}, {0.5, kWood}, {0.8, kWoodLight}, {1, kGold}}),
             9);
    c.stroke(Path::lines({{16, 84}, {78, 22}}), kInk, 8);
    c.stroke(Path::lines({{16, 84}, {78, 22}}), Color{0xF2DDB0}, 4);
    solid(c, Path::polygon({{94, 6}, {86, 32}, {68, 14}}), 0xDCE8F2, {.outline = 2.5});
    solid(c, Path::polygon({{4, 78}, {22, 66}, {28, 72}, {34, 78}, {22, 96}, {18, 82}}), kCoral,
          {.outline = 2.5});
}

void staff(Canvas& c) {
    solid(c, leant(Path::box({45, 16, 10, 92}, 4)), kWood, {.outline = 3});
    for (bool isRight : {false, true}) {
        const Path horn = Path()
                              .move({46, 30})
                              .curve({18, 24}, {20, -10}, {38, -16})
                              .curve({28, 0}, {34, 14}, {50, 20})
                              .close();
        // The horn is mirrored while still upright, where x 50 is the axis of the staff; after
        // leaning, that axis is a diagonal.
        golden(c, leant(isRight ? horn.mirrored(50) : horn), {.outline = 3});
    }
    // The orb is placed straight in leant coordinates: 42 units from the centre along the 45
    // degree diagonal, about {79.7, 20.3}, which is between the horns. Changing the angle in
    // leant() means changing this point too.
    const Point orb{50 + 0.7071 * 42, 50 - 0.7071 * 42};
    c.fill(Path::circle(orb, 26), Paint::round(orb, 26, {0x9BE8FF, 0.7}, {0x9BE8FF, 0}));
    solid(c, Path::circle(orb, 13), 0x39BDF0, {.outline = 3, .gloss = 0.9});
}

void shield(Canvas& c) {
    golden(c,
           Path()
               .move({50, 2})
               .curve({64, 14}, {80, 16}, {94, 14})
               .curve({96, 56}, {84, 82}, {50, 98})
               .curve({16, 82}, {4, 56}, {6, 14})
               .curve({20, 16}, {36, 14}, {50, 2})
               .close(),
           {.outline = 3.5});
    const Path field = Path()
                           .move({50, 15})
                           .curve({62, 24}, {74, 26}, {84, 25})
                           .curve({85, 56}, {75, 76}, {50, 87})
                           .curve({25, 76}, {15, 56}, {16, 25})
                           .curve({26, 26}, {38, 24}, {50, 15})
                           .close();
    solid(c, field, 0x2F7FB8, {.outline = 2.5, .shadow = 0, .gloss = 0.6});
    // The polygon covers the whole right half of the square and is confined to the field, so it
    // needs no copy of the curved edge.
    c.inside(field, [&] {
        c.fill(Path::polygon({{50, 0}, {100, 0}, {100, 100}, {50, 100}}), Tone{0x14456E, 0.45});
    });
    golden(c, Path::star({50, 48}, 20, 8, 0.5), {.outline = 2});
}

void helmet(Canvas& c) {
    solid(
        c,
        Path().move({50, 22}).curve({40, -4}, {84, -8}, {92, 34}).curve({78, 18}, {62, 18}, {50, 22}).close(),
        kCoral, {.outline = 3});
    // The shell follows the plume to cover its root. Its outline steps up to y 56 between x 34 and
    // 66, so the face is a real gap that shows whatever is behind the icon; the nose guard hangs
    // down into it.
    solid(c,
          Path()
              .move({10, 84})
              .curve({6, 6}, {94, 6}, {90, 84})
              .line({68, 92})
              .line({66, 56})
              .line({34, 56})
              .line({32, 92})
              .close(),
          0xA9BED0, {.outline = 3.5, .gloss = 0.9});
    golden(c, Path::box({12, 44, 76, 11}, 4), {.outline = 2.5});
    golden(c, Path::polygon({{45, 18}, {55, 18}, {54, 74}, {50, 80}, {46, 74}}), {.outline = 2.5});
}

void boots(Canvas& c) {
    const Path boot = Path()
                          .move({30, 8})
                          .line({58, 8})
                          .line({58, 56})
                          .curve({76, 58}, {94, 66}, {94, 86})
                          .line({28, 86})
                          .close();
    // The far boot is the same path shifted up and left in a darker leather. It has to come first,
    // since the near boot overlaps it.
    solid(c, boot.moved({-16, -6}), shaded(0xA5683C, 0.25), {.outline = 3.5});
    solid(c, boot, 0xB5753F, {.outline = 3.5});
    solid(c, Path::box({26, 84, 70, 10}, 4), kWoodDark, {.outline = 2.5});
    golden(c, Path::box({27, 6, 34, 12}, 4), {.outline = 2.5});
    c.stroke(Path::lines({{40, 36}, {57, 36}}), kGold, 4);
    c.stroke(Path::lines({{40, 48}, {57, 48}}), kGold, 4);
}

void ring(Canvas& c) {
    c.stroke(Path::circle({50, 62}, 28), kInk, 19);
    // A gold fill would close the hole of the ring, so the gold paint is used on a stroke. Ink 19
    // under gold 12 leaves 3.5 units a side, the same as the outline of the gem.
    c.stroke(Path::circle({50, 62}, 28), goldPaint(30, 94), 12);
    solid(c, Path::polygon({{36, 6}, {64, 6}, {76, 20}, {50, 46}, {24, 20}}), 0xF0507A,
          {.outline = 3.5, .gloss = 0.9});
    c.fill(Path::polygon({{36, 7}, {50, 7}, {42, 20}, {26, 20}}), Tone{0xFFFFFF, 0.6});
}

void necklace(Canvas& c) {
    const Path chain =
        Path().move({12, 6}).curve({12, 52}, {36, 62}, {50, 64}).curve({64, 62}, {88, 52}, {88, 6});
    c.stroke(chain, kInk, 11);
    c.stroke(chain, kGold, 6);
    // Covers the bottom of the chain, which passes behind the pendant at y 64.
    golden(c, Path::circle({50, 72}, 21), {.outline = 3.5});
    solid(c, Path::circle({50, 72}, 13), 0x45C07A, {.outline = 2.5, .shadow = 0, .gloss = 0.9});
}

void robe(Canvas& c) {
    solid(c,
          Path()
              .move({32, 10})
              .line({68, 10})
              .line({98, 46})
              .line({80, 62})
              .line({74, 52})
              .line({82, 94})
              .line({18, 94})
              .line({26, 52})
              .line({20, 62})
              .line({2, 46})
              .close(),
          0x7A52C0, {.outline = 3.5});
    // The two collar lines cross near {50, 38}. The first runs on to the hem, the second stops at
    // y 46, and the belt painted later crosses over the long one.
    c.stroke(Path::lines({{36, 12}, {54, 46}, {50, 92}}), kGold, 5);
    c.stroke(Path::lines({{64, 12}, {46, 46}}), kGold, 5);
    solid(c, Path::box({24, 52, 52, 12}, 3), kCoral, {.outline = 2.5, .shadow = 0.3});
    golden(c, Path::circle({50, 58}, 7), {.outline = 2});
}

void fan(Canvas& c) {
    for (int i = 0; i < 7; ++i) {
        // Seven blades turn from -0.165 to 0.165 of a circle, about 59 degrees to either side.
        // Scaling and turning use the same pivot, so the blades stay joined at the foot, where the
        // gold pin hides their ends. Each blade overlaps the one before it.
        const double turn = (i - 3) * 0.055;
        solid(c,
              Path::polygon({{47, 84}, {36, 8}, {50, 3}, {64, 8}, {53, 84}})
                  .scaled(0.9, 0.92, {50, 90})
                  .turned(turn, {50, 90}),
              i % 2 ? 0xFFF3DC : kCoral, {.outline = 2, .shadow = 0.15});
    }
    golden(c, Path::circle({50, 86}, 9), {.outline = 3});
}

void spear(Canvas& c) {
    solid(c, leant(Path::box({46, 10, 8, 100}, 3)), kWoodLight, {.outline = 3});
    solid(c, leant(Path::polygon({{50, -22}, {62, 8}, {55, 22}, {45, 22}, {38, 8}})), 0xDCE8F2,
          {.outline = 3.5, .gloss = 0.9});
    // Painted last to hide the joint of head and shaft at y 22.
    solid(c, leant(Path::blob({{40, 22}, {60, 22}, {64, 44}, {54, 36}, {50, 48}, {46, 36}, {36, 44}})),
          kCrimson, {.outline = 2.5});
}

} // namespace

// Gives null for an icon of another family, so the result has to be tested before it is called. A
// new drawing stays unreachable until it has a case here.
IconPainter armsPainter(Icon icon) {
    switch (icon) {
        case Icon::Sword:
            return sword;
        case Icon::Axe:
            return axe;
        case Icon::Bow:
            return bow;
        case Icon::Staff:
            return staff;
        case Icon::Shield:
            return shield;
        case Icon::Helmet:
            return helmet;
        case Icon::Boots:
            return boots;
        case Icon::Ring:
            return ring;
        case Icon::Necklace:
            return necklace;
        case Icon::Robe:
            return robe;
        case Icon::Fan:
            return fan;
        case Icon::Spear:
            return spear;
        default:
            return nullptr;
    }
}

} // namespace content
