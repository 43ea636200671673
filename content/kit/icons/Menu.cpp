/*
 * Paints fifteen larger icons, most of them small scenes, in the same square of about 0 to 100
 * with y growing downwards. Shapes are laid from back to front, so the order of calls decides what
 * hides what. The palm tree and the little person are helpers that scale with a size argument and
 * are placed by the scenes that need them. menuPainter hands out the painter for an Icon, or
 * nullptr when the icon is not handled here.
 */
#include "content/kit/Frames.h"
#include "content/kit/Icons.h"
#include "content/kit/Lettering.h"

namespace content {
namespace {

using namespace palette;

// The leaf is built pointing right from its root, arched upwards in the middle and drooping at the
// tip, and then turned about that root. The root therefore stays put whatever the angle. Turns are
// fractions of a full circle, so -0.5 points the leaf left.
Path leafPath(Point root, double length, double turns, double width = 0.34) {
    return Path::blade(root, root + Point{length * 0.5, -length * 0.22}, root + Point{length, length * 0.16},
                       length * width, 0.45)
        .turned(turns, root);
}

void palm(Canvas& c, Point root, double height) {
    const Point top = root + Point{height * 0.16, -height};
    c.stroke(Path().move(root).bend(root + Point{-height * 0.04, -height * 0.6}, top), kInk, height * 0.17);
    c.stroke(Path().move(root).bend(root + Point{-height * 0.04, -height * 0.6}, top), Color{0xA8713F},
             height * 0.1);
    // Leaves turned beyond half a circle, here -0.58 and -0.72, hang down on the left and get the
    // dark green. The list order is also the painting order, so sorting it would change which leaf
    // overlaps which.
    for (double turn : {-0.42, -0.58, -0.3, -0.72, 0.02, -0.12})
        solid(c, leafPath(top, height * 0.62, turn), turn < -0.5 ? kLeafDark : kLeaf,
              {.outline = 1.6, .shadow = 0, .depth = 0.2});
}

void home(Canvas& c) {
    // The palm goes first so that the sand covers the foot of its trunk and the hut can stand in
    // front of it.
    palm(c, {72, 86}, 54);
    solid(c, Path::blob({{4, 84}, {30, 76}, {70, 76}, {97, 85}, {70, 95}, {28, 95}}), 0xF2D495,
          {.outline = 2.5});
    solid(c, Path::polygon({{20, 50}, {66, 50}, {64, 84}, {22, 84}}), kWoodLight, {.outline = 2.5});
    // The plank lines run the full height of the wall and are painted before the door, which hides
    // the parts behind it.
    for (double x : {30.0, 40.0, 50.0, 58.0})
        c.stroke(Path::lines({{x, 54}, {x, 84}}), Tone{kWoodDark, 0.45}, 1.5);
    solid(c, Path::polygon({{36, 84}, {36, 64}, {50, 64}, {50, 84}}), 0x5A3320,
          {.outline = 1.5, .shadow = 0});
    // The light spans x 32 to 54 while the door spans 36 to 50, so it spills 4 units onto the wall
    // on both sides.
    c.fill(Path::circle({43, 70}, 11), Paint::round({43, 72}, 12, {0xFFD67A, 0.7}, {0xFFD67A, 0}));
    solid(c,
          Path()
              .move({43, 16})
              .curve({50, 36}, {66, 48}, {78, 54})
              .line({8, 54})
              .curve({20, 48}, {36, 36}, {43, 16})
              .close(),
          0xE9A94A, {.outline = 2.5});
    // The straws fan out from one point below the ridge. Their ends step by 13, at x 16, 29, 42,
    // 55 and 68, and stop at y 52, short of the eaves at 54.
    for (int i = 0; i < 5; ++i)
        c.stroke(Path().move({43, 20}).bend({38.0 + i * 3, 38}, {16.0 + i * 13, 52}), Tone{0x8A4E1C, 0.55},
                 1.6);
}

// The anchor is the centre of the head, and all offsets are multiples of size: the body ends one
// size below it and the hair rises about a third of a size above it. At (50, 36) with size 46 the
// head has radius 13.8 and the body ends at y 82. Outline widths do not scale, so very small
// figures look heavier.
void figure(Canvas& c, Point at, double size, Color color) {
    solid(c,
          Path()
              .move(at + Point{-0.42, 1} * size)
              .curve(at + Point{-0.45, 0.35} * size, at + Point{-0.25, 0.2} * size, at + Point{0, 0.2} * size)
              .curve(at + Point{0.25, 0.2} * size, at + Point{0.45, 0.35} * size, at + Point{0.42, 1} * size)
              .close(),
          color, {.outline = 2.5});
    // The body starts 0.2 of the size below the anchor and the head has radius 0.3, so painting
    // the head second hides the join.
    solid(c, Path::circle(at, size * 0.3), 0xFFD9B5, {.outline = 2.5, .shadow = 0.2});
    // The hair takes a shade of the clothing colour, so one colour argument sets the whole look.
    solid(c,
          Path()
              .move(at + Point{-0.32, 0.04} * size)
              .curve(at + Point{-0.4, -0.45} * size, at + Point{0.4, -0.45} * size,
                     at + Point{0.32, 0.04} * size)
              .curve(at + Point{0.15, -0.16} * size, at + Point{-0.12, -0.18} * size,
                     at + Point{-0.32, 0.04} * size)
              .close(),
          shaded(color, 0.35), {.outline = 1.5, .shadow = 0});
}

void formation(Canvas& c) {
    solid(c, Path::polygon({{50, 54}, {96, 74}, {50, 96}, {4, 74}}), kLagoon, {.outline = 2.5});
    for (double shift : {-15.0, 0.0, 15.0})
        c.stroke(Path::lines({{27 + shift, 64 + shift * 0.45 + 1}, {73 + shift * 0.6, 84 + shift * 0.4}}),
                 Tone{kFoam, 0.35}, 1.3);
    // The two rear figures come before the larger front one, which overlaps them. Their bodies end
    // at y 66 and the front one's at y 82, which gives the depth.
    figure(c, {26, 30}, 36, 0x4E9BE0);
    figure(c, {74, 30}, 36, kLeaf);
    figure(c, {50, 36}, 46, kCoral);
}

void armour(Canvas& c) {
    // Only the left shoulder is described. Mirroring about x 50 maps x to 100 - x, so its span of
    // 10 to 38 becomes 62 to 90. Both go down before the chest, which covers their inner edges.
    for (bool isRight : {false, true}) {
        const Path plate = Path::blob({{10, 34}, {22, 16}, {38, 20}, {34, 42}, {14, 46}});
        golden(c, isRight ? plate.mirrored(50) : plate, {.outline = 2.5});
    }
    const Path chest = Path()
                           .move({30, 18})
                           .curve({38, 28}, {62, 28}, {70, 18})
                           .line({78, 30})
                           .curve({74, 50}, {76, 62}, {70, 84})
                           .curve({60, 92}, {40, 92}, {30, 84})
                           .curve({24, 62}, {26, 50}, {22, 30})
                           .close();
    solid(c, chest, 0x5E92BE, {.outline = 3, .gloss = 0.7});
    // The seams run right out to the sides of the chest and rely on inside() to be cut at its
    // edge.
    c.inside(chest, [&] {
        c.stroke(Path::lines({{50, 24}, {50, 92}}), Tone{0x1C3E5C, 0.7}, 2);
        for (double y : {60.0, 71.0})
            c.stroke(Path().move({22, y}).bend({50, y + 12}, {78, y}), Tone{0x1C3E5C, 0.7}, 2);
    });
    // This repeats the first curve of the chest as a gold collar, so the two must change together.
    c.stroke(Path().move({30, 18}).curve({38, 28}, {62, 28}, {70, 18}), kGold, 4);
    solid(c, Path::polygon({{50, 36}, {59, 46}, {50, 58}, {41, 46}}), kCoral, {.outline = 2, .gloss = 0.9});
}

void guild(Canvas& c) {
    // The dark stroke is 2 units longer than the wooden one at both ends, so the rim continues
    // round the tips of the pole.
    c.stroke(Path::lines({{22, 6}, {22, 96}}), kInk, 11);
    c.stroke(Path::lines({{22, 8}, {22, 94}}), kWoodLight, 6);
    golden(c, Path::circle({22, 8}, 6), {.outline = 2});
    const Path cloth = Path()
                           .move({24, 14})
                           .curve({45, 6}, {66, 24}, {92, 14})
                           .line({92, 62})
                           .line({74, 56})
                           .line({60, 74})
                           .curve({48, 70}, {36, 62}, {24, 68})
                           .close();
    solid(c, cloth, kCrimson, {.outline = 3});
    // A stroke lies half on either side of its path. Confined to the cloth, the 5 wide trim shows
    // only its inner 2.5 and leaves the dark outline uncovered.
    c.inside(cloth, [&] { c.stroke(cloth, kGold, 5); });
    golden(c, waveCurl({40, 24}, 32), {.outline = 1.5, .shadow = 0.3});
}

void summon(Canvas& c) {
    c.fill(Path::circle({50, 50}, 49),
           Paint::round({50, 50}, 49, {{0, {0xC9A0FF, 0.9}}, {0.6, {0x8A4FE8, 0.4}}, {1, {0x8A4FE8, 0}}}));
    const Path disc = Path::oval({50, 72}, 44, 17);
    solid(c, disc, 0x5A3FA8, {.outline = 2.5});
    c.stroke(Path::oval({50, 71}, 34, 11.5), Tone{0xE9D4FF, 0.9}, 2);
    // The beam widens towards the disc and grows more opaque on the way down. It is painted over
    // the disc but under the star, so it does not veil the star.
    c.fill(Path::polygon({{28, 72}, {72, 72}, {62, 2}, {38, 2}}),
           Paint::down(2, 74, {0xFFFFFF, 0}, {0xE8D2FF, 0.75}));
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
    // Five stripes fill the awning exactly. At the top 5 * 14.4 = 72 matches the shop's width from
    // x 14 to 86; at the bottom 5 * 17.6 = 88 runs from x 6 to 94, so the awning flares by 8 on
    // both sides. Stripe 2, for instance, goes from 42.8 to 57.2 above and from 41.2 to 58.8
    // below.
    for (int i = 0; i < 5; ++i) {
        const double x = 6 + i * 17.6;
        const Path stripe = Path()
                                .move({14 + i * 14.4, 16})
                                .line({28.4 + i * 14.4, 16})
                                .line({x + 17.6, 44})
                                .curve({x + 17.6, 60}, {x, 60}, {x, 44})
                                .close();
        // Even stripes are coral, so with an odd number of stripes both outer ones match.
        solid(c, stripe, i % 2 ? 0xFFF3DC : kCoral, {.outline = 2, .shadow = 0.3});
    }
    // The rail spans y 10 to 18 and hides the stripes' top edges at y 16.
    solid(c, Path::box({12, 10, 76, 8}, 3), kWood, {.outline = 2});
}

void chat(Canvas& c) {
    solid(c,
          Path()
              .move({34, 26})
              .curve({34, 8}, {96, 8}, {96, 34})
              .curve({96, 48}, {90, 54}, {84, 58})
              .line({88, 72})
              .line({72, 62})
              .curve({50, 64}, {34, 50}, {34, 26})
              .close(),
          kShallows, {.outline = 3});
    solid(c,
          Path()
              .move({4, 52})
              .curve({4, 30}, {70, 30}, {70, 54})
              .curve({70, 78}, {44, 78}, {34, 77})
              .line({16, 92})
              .line({18, 74})
              .curve({8, 70}, {4, 62}, {4, 52})
              .close(),
          0xFFF6E0, {.outline = 3});
    // The dots are centred on x 37, the middle of the front bubble, which spans 4 to 70.
    for (double x : {22.0, 37.0, 52.0})
        c.fill(Path::circle({x, 55}, 5), kWood);
}

void crown(Canvas& c) {
    golden(c, Path::polygon({{12, 80}, {4, 30}, {28, 50}, {50, 12}, {72, 50}, {96, 30}, {88, 80}}),
           {.outline = 3.5, .gloss = 0.8});
    // The band covers the lower edge of the points at y 80. The small gems below sit at y 81.5,
    // half way down its height of 15.
    golden(c, Path::box({10, 74, 80, 15}, 4), {.outline = 3});
    for (Point at : {Point{5, 29}, {50, 12}, {95, 29}})
        solid(c, Path::circle(at, 6.5), kCoral, {.outline = 2.5, .shadow = 0.2, .gloss = 0.9});
    solid(c, Path::polygon({{50, 40}, {60, 54}, {50, 68}, {40, 54}}), 0x3E9CF0,
          {.outline = 2.5, .shadow = 0.2, .gloss = 0.9});
    // Comparing with 50 is exact here, because x takes its values straight from the literals in
    // this list.
    for (double x : {26.0, 50.0, 74.0})
        solid(c, Path::circle({x, 81.5}, 3.6), x == 50 ? kCoral : kShallows, {.outline = 1.5, .shadow = 0});
}

void album(Canvas& c) {
    // Frame and picture turn about the same point below the card, so they stay aligned at any
    // angle and the cards fan out like a hand. The upright card comes last because the star is
    // placed on its centre line, x 26 + 46 / 2 = 49.
    const auto card = [&](double turn, Color color) {
        solid(c, Path::box({26, 10, 46, 66}, 5).turned(turn, {50, 92}), 0xFFF2D4, {.outline = 2.5});
        solid(c, Path::box({31, 15, 36, 56}, 3).turned(turn, {50, 92}), color, {.outline = 1.2, .shadow = 0});
    };
    card(-0.06, 0x5C9CE0);
    card(0.06, kLeaf);
    card(0, kCoral);
    golden(c, Path::star({49, 42}, 15), {.outline = 2});
    // The cover starts at y 66 and hides the cards' lower ends, so it has to follow them.
    solid(c, Path::box({10, 66, 80, 28}, 5), kWood, {.outline = 3});
    golden(c, Path::box({42, 70, 16, 18}, 3), {.outline = 2});
}

void friends(Canvas& c) {
    figure(c, {68, 32}, 54, kLeaf);
    figure(c, {34, 38}, 56, 0x4E9BE0);
    solid(
        c,
        Path().move({70, 92}).curve({48, 76}, {58, 60}, {70, 70}).curve({82, 60}, {92, 76}, {70, 92}).close(),
        kCoral, {.outline = 2.5, .gloss = 0.8});
}

void help(Canvas& c) {
    solid(c,
          Path()
              .move({50, 26})
              .curve({36, 12}, {16, 14}, {5, 20})
              .line({5, 84})
              .curve({18, 78}, {38, 78}, {50, 90})
              .curve({62, 78}, {82, 78}, {95, 84})
              .line({95, 20})
              .curve({84, 14}, {64, 12}, {50, 26})
              .close(),
          0xFFF3D6, {.outline = 3.5});
    c.stroke(Path::lines({{50, 28}, {50, 88}}), Tone{kWood, 0.8}, 3);
    for (double y : {36.0, 48.0, 60.0})
        c.stroke(Path().move({14, y - 4}).bend({28, y - 6}, {42, y + 4}), Tone{kWood, 0.6}, 3);
    // The mark stands on the right page, as the text lines stop at x 42. Stroking before filling
    // leaves 2 of the 4 units showing round the letter.
    const Path mark = letters("?", {.size = 56, .face = Lettering::Face::Sans}).moved({58, 50});
    c.stroke(mark, kInk, 4);
    c.fill(mark, kCoral);
}

void gear(Canvas& c) {
    Path wheel;
    // A tooth has four corners: two at radius 35 and two, closer together, at radius 47. For tooth
    // 1 they lie at 0.08, 0.097, 0.153 and 0.17 of a turn; tooth 2 begins at 0.205, leaving a gap
    // of 0.035 along the rim.
    for (int i = 0; i < 8; ++i) {
        // Finds a point on a circle without trigonometry: it makes a tiny arc from the wanted
        // angle and reads the point of its first step, which is where the arc starts. The 0.001
        // only keeps the arc from being empty.
        const auto at = [&](double radius, double turn) {
            const Path spot = Path::arc({50, 50}, radius, i / 8.0 + turn, i / 8.0 + turn + 0.001);
            return spot.steps()[0].points[0];
        };
        // The first corner must open the path with move; the later ones join on with line. Results
        // are dropped because these calls change wheel itself.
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
    // The side pockets are painted before the body, which covers 7 units of the left one and 6 of
    // the right one, so they seem attached behind it.
    for (double x : {8.0, 78.0})
        solid(c, Path::box({x, 48, 15, 32}, 6), kWood, {.outline = 2.5});
    solid(c, Path::box({16, 16, 68, 78}, 20), 0xB5713E, {.outline = 3.5});
    solid(c,
          Path()
              .move({15, 30})
              .curve({15, 14}, {85, 14}, {85, 30})
              .line({85, 46})
              .curve({66, 58}, {34, 58}, {15, 46})
              .close(),
          0xD5955A, {.outline = 3});
    solid(c, Path::box({28, 62, 44, 26}, 7), 0xC6834B, {.outline = 2.5, .shadow = 0.25});
    // The buckle spans y 44 to 62, across the flap's lower edge at about y 55, and so joins flap
    // and body.
    golden(c, Path::box({42, 44, 16, 18}, 4), {.outline = 2.5});
}

void trophy(Canvas& c) {
    for (bool isRight : {false, true}) {
        // The arc leaves 0.14 of a turn open on the side facing the cup. The cup is painted
        // afterwards and covers the open ends.
        const Path ear = Path::arc({24, 34}, 15, 0.08, 0.94);
        c.stroke(isRight ? ear.mirrored(50) : ear, kInk, 12);
        c.stroke(isRight ? ear.mirrored(50) : ear, kGold, 6);
    }
    golden(c,
           Path()
               .move({22, 10})
               .line({78, 10})
               .curve({78, 44}, {70, 58}, {56, 62})
               .line({56, 74})
               .line({44, 74})
               .line({44, 62})
               .curve({30, 58}, {22, 44}, {22, 10})
               .close(),
           {.outline = 3.5, .gloss = 0.8});
    solid(c, Path::box({28, 74, 44, 18}, 4), kWood, {.outline = 3});
    solid(c, Path::star({50, 32}, 14), 0xFFFFFF, {.outline = 2, .shadow = 0.2});
}

void door(Canvas& c) {
    solid(c, Path::box({14, 6, 52, 88}, 5), kWood, {.outline = 3.5});
    solid(c, Path::box({21, 13, 38, 81}, 3), 0xFFDF9A, {.outline = 2, .shadow = 0});
    // The leaf keeps its hinge edge on the opening's left side at x 21. Its free edge reaches y
    // 98, below the frame's 94, which makes it seem to swing forward.
    solid(c, Path::polygon({{21, 13}, {44, 22}, {44, 98}, {21, 94}}), kWoodLight, {.outline = 2.5});
    golden(c, Path::circle({38, 58}, 3.5), {.outline = 1.5, .shadow = 0});
    solid(c,
          Path()
              .move({52, 44})
              .line({72, 44})
              .line({72, 32})
              .line({96, 53})
              .line({72, 74})
              .line({72, 62})
              .line({52, 62})
              .close(),
          kLeaf, {.outline = 3});
}

} // namespace

// Check for nullptr before calling the result. The painters are not visible outside, so a new one
// stays unused until it has a case here.
IconPainter menuPainter(Icon icon) {
    switch (icon) {
        case Icon::Home:
            return home;
        case Icon::Formation:
            return formation;
        case Icon::Armour:
            return armour;
        case Icon::Guild:
            return guild;
        case Icon::Summon:
            return summon;
        case Icon::Shop:
            return shop;
        case Icon::Chat:
            return chat;
        case Icon::Crown:
            return crown;
        case Icon::Album:
            return album;
        case Icon::Friends:
            return friends;
        case Icon::Help:
            return help;
        case Icon::Gear:
            return gear;
        case Icon::Bag:
            return bag;
        case Icon::Trophy:
            return trophy;
        case Icon::Door:
            return door;
        default:
            return nullptr;
    }
}

} // namespace content
