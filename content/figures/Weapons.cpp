/*
 * Paints what a figure holds, upright, with the grip at the origin and the business end at
 * negative y. paintWeapon chooses by the look's icon; dress or build then picks a variant, and
 * eyes, trim and cloth give some of the colours. Only the axe and the bow use the end point.
 * Everything is painted from back to front, so that guards, sockets and corks cover the joints of
 * the pieces before them. The small helpers for gold, handles and blades give the weapons common
 * materials.
 */
#include <algorithm>
#include <cmath>

#include "content/figures/Parts.h"
#include "content/kit/Solid.h"

namespace content::figure {
namespace {

using namespace palette;

constexpr Color kBlade = 0xDCE8F2;

void gold(Canvas& canvas, const Path& path) {
    part(canvas, path, kGold, 0.45);
}

void handle(Canvas& canvas, double top, double bottom, Color color, double width = 9) {
    const Path path = Path::box({-width / 2, top, width, bottom - top}, width / 2);
    part(canvas, path, color);
    // The grooves are drawn twice as wide as the handle and trimmed by the clip. They start 4
    // below the top and follow every 7: a handle from -14 to 18 gets them at -10, -3, 4 and 11.
    canvas.inside(path, [&] {
        for (double y = top + 4; y < bottom; y += 7)
            canvas.stroke(Path::lines({{-width, y + 3}, {width, y - 3}}), Tone{lineOf(color), 0.6}, 1.4);
    });
}

// Light on one half of the steel, shade on the other.
void blade(Canvas& canvas, const Path& whole, const Path& shaded) {
    // `shaded` is clipped to the steel, so callers may give a rough shape that reaches far beyond
    // it.
    part(canvas, whole, kBlade, 0.3);
    canvas.inside(whole, [&] { canvas.fill(shaded, Tone{0x6F8CA6, 0.75}); });
}

void broadsword(Canvas& canvas) {
    blade(canvas, Path::polygon({{-10, -16}, {-9, -118}, {0, -136}, {9, -118}, {10, -16}}),
          Path::polygon({{0, -10}, {0, -140}, {20, -110}, {20, -10}}));
    // The handle starts above the lower end of the steel and the guard lies over both, which hides
    // the joint.
    handle(canvas, -14, 18, kWood);
    gold(canvas, Path::blob({{-26, -20}, {0, -15}, {26, -20}, {25, -10}, {0, -6}, {-25, -10}}));
    gold(canvas, Path::circle({0, 22}, 7));
}

void cutlass(Canvas& canvas) {
    const Path whole = Path()
                           .move({-8, -14})
                           .curve({-14, -50}, {-12, -90}, {12, -128})
                           .curve({14, -96}, {12, -50}, {9, -14})
                           .close();
    // The shade is the blade's own outline, moved right and down. Where the two overlap it is
    // dark, which leaves a light strip that follows the curve on the left.
    blade(canvas, whole, whole.moved({9, 4}));
    handle(canvas, -12, 20, kWoodDark);
    // An open curve from guard to pommel that protects the knuckles. It is stroked twice, 9 dark
    // and 5 gold, for a line of 2 on either side.
    const Path guard = Path().move({0, -14}).curve({30, -16}, {30, 22}, {2, 22});
    canvas.stroke(guard, lineOf(kGold), 9);
    canvas.stroke(guard, kGold, 5);
    gold(canvas, Path::blob({{-18, -17}, {0, -15}, {18, -17}, {16, -9}, {0, -8}, {-17, -9}}));
}

void katana(Canvas& canvas) {
    const Path whole = Path()
                           .move({-5, -14})
                           .curve({-6, -60}, {-2, -100}, {14, -146})
                           .curve({12, -100}, {6, -60}, {6, -14})
                           .close();
    blade(canvas, whole, whole.moved({6, 0}));
    // The grip reaches down to 34, well past those of the other swords, which end at 18 or 20.
    handle(canvas, -12, 34, 0x3A3450);
    gold(canvas, Path::oval({0, -13}, 12, 5));
}

void rapier(Canvas& canvas) {
    blade(canvas, Path::polygon({{-4, -14}, {-3, -130}, {0, -146}, {3, -130}, {4, -14}}),
          Path::polygon({{0, -10}, {0, -150}, {9, -120}, {9, -10}}));
    handle(canvas, -12, 18, 0x8A2A3A, 8);
    // One arc, turned by about 29 degrees each way round (0, -8), gives two crossing hoops. Each
    // gets its dark line and its gold before the next, so the second passes over the first.
    for (double turn : {-0.08, 0.08}) {
        const Path swept =
            Path().move({-20, -14}).curve({-12, 12}, {12, 12}, {20, -14}).turned(turn, {0, -8});
        canvas.stroke(swept, lineOf(kGold), 6.5);
        canvas.stroke(swept, kGold, 3);
    }
    gold(canvas, Path::circle({0, 22}, 5.5));
}

// The dress decides the kind of sword; outfits not named here carry the broadsword.
void sword(Canvas& canvas, const Look& look) {
    switch (look.outfit) {
        case Outfit::Captain:
        case Outfit::Sailor:
            return cutlass(canvas);
        case Outfit::Shadow:
            return katana(canvas);
        case Outfit::Noble:
            return rapier(canvas);
        default:
            return broadsword(canvas);
    }
}

void axe(Canvas& canvas, const Look& look, Point end) {
    // The shaft reaches down to `end`, but never stops short of 46: an end at 120 gives 120, an
    // end at 0 gives 46.
    handle(canvas, -112, std::max(46.0, end.y), kWoodLight, 10);
    // The right half of the head. Its third line, from (42, -118) to (42, -46), is the cutting
    // edge and is repeated below for the highlight, so the two must be changed together.
    const Path edge = Path()
                          .move({4, -100})
                          .curve({20, -98}, {34, -108}, {42, -118})
                          .curve({56, -92}, {54, -66}, {42, -46})
                          .curve({34, -58}, {20, -64}, {4, -64})
                          .close();
    const bool isDouble = look.build == Build::Giant;
    // Only giants have a second blade, the mirror image about the shaft; for all others the left
    // round is skipped.
    for (bool isLeft : {true, false}) {
        if (isLeft && !isDouble)
            continue;
        const Path side = isLeft ? edge.mirrored(0) : edge;
        part(canvas, side, 0xC3D4E2, 0.4);
        canvas.inside(side, [&] {
            // The bright stroke is centred on the cutting edge, and the clip removes its outer
            // half, so that about 5.5 of it remains inside the steel.
            canvas.stroke(isLeft ? Path().move({-42, -118}).curve({-56, -92}, {-54, -66}, {-42, -46})
                                 : Path().move({42, -118}).curve({56, -92}, {54, -66}, {42, -46}),
                          Color{0xF4FAFF}, 11);
        });
    }
    // A single blade has a small spike at its back, where the second blade would be.
    if (!isDouble)
        part(canvas, Path::polygon({{-4, -92}, {-18, -84}, {-4, -74}}), 0xC3D4E2);
    // The socket covers the places where blades and spike meet the shaft.
    gold(canvas, Path::box({-9, -104, 18, 44}, 4));
    if (look.outfit == Outfit::Islander) {
        for (double turn : {-0.06, 0.03})
            part(canvas, Path::blade({-4, -58}, {-16, -40}, {-14, -16}, 12).turned(turn, {-4, -58}),
                 look.trim);
    }
}

void bow(Canvas& canvas, const Look& look, Point pull) {
    // A pull of exactly (0, 0) means that the bow is at rest: no arrow, and a straight string.
    const bool isDrawn = !(pull == Point{});
    // The string meets the arrow a little beside the given point: a pull of (-76, 2) puts the nock
    // at (-66, 0). At rest it lies at x = -20, in line with both tips.
    const Point nock = isDrawn ? pull + Point{10, -2} : Point{-20, 0};
    const Point tips[] = {{-20, -88}, {-20, 88}};
    const Path limbs =
        Path().move(tips[0]).curve({4, -66}, {6, -30}, {0, 0}).curve({6, 30}, {4, 66}, tips[1]);
    // The string is painted before the limbs, so that its ends vanish under their tips.
    canvas.stroke(Path::lines({tips[0], nock, tips[1]}), lineOf(0xC8B890), 3.6);
    canvas.stroke(Path::lines({tips[0], nock, tips[1]}), Color{0xFFFBEA}, 1.8);
    const Color wood = mix(kWoodLight, look.trim, 0.25);
    canvas.stroke(limbs, lineOf(wood), 13.5);
    // The gradient runs from tip to tip. Its stops at 0.16 and 0.84 keep the gold to the ends, and
    // the wood is darkest at the grip.
    canvas.stroke(
        limbs,
        Paint::down(-88, 88, {{0, kGold}, {0.16, wood}, {0.5, shaded(wood, 0.25)}, {0.84, wood}, {1, kGold}}),
        9);
    canvas.stroke(limbs.moved({-1.6, 0}), Tone{lit(wood, 0.6), 0.7}, 2);
    if (!isDrawn)
        return;
    const Point tip{34, 0};
    // A step of length 1 along the arrow, and below it one at right angles, let head and feathers
    // be written for any direction. With the nock at (-66, 0) they are (1, 0) and (0, 1), so the
    // head has its point at (50, 0) and its corners at (32, 7) and (32, -7). The nock must not
    // coincide with the tip, or the length would be 0.
    const Point way = (tip - nock) * (1 / std::hypot(tip.x - nock.x, tip.y - nock.y));
    const Point side{-way.y, way.x};
    canvas.stroke(Path::lines({nock, tip}), lineOf(kWoodLight), 6.5);
    canvas.stroke(Path::lines({nock, tip}), Color{0xF2DDB0}, 3.2);
    part(canvas, Path::polygon({tip + way * 16, tip + side * 7 - way * 2, tip - side * 7 - way * 2}), kBlade);
    // The same feather on both sides of the shaft, slanting backwards; only the sign of `side`
    // changes.
    for (double across : {-1.0, 1.0})
        part(canvas,
             Path::polygon({nock + way * 2, nock + way * 20, nock + way * 14 + side * (7 * across),
                            nock - way * 4 + side * (7 * across)}),
             look.trim);
}

void staff(Canvas& canvas, const Look& look) {
    const bool isOld = look.build == Build::Elder;
    // Elders carry a grown branch whose upper end curls round the orb; the others have a straight
    // shaft with two golden horns.
    if (isOld) {
        const Path wood = Path::blob({{-5, 96},
                                      {-6, 20},
                                      {-4, -50},
                                      {-16, -84},
                                      {-8, -112},
                                      {12, -120},
                                      {28, -106},
                                      {26, -88},
                                      {14, -82},
                                      {16, -92},
                                      {14, -104},
                                      {4, -104},
                                      {-2, -90},
                                      {6, -60},
                                      {6, 20},
                                      {5, 96}},
                                     0.8);
        part(canvas, wood, kWood);
    } else {
        handle(canvas, -76, 98, kWood, 9);
        for (double side : {-1.0, 1.0})
            gold(canvas, Path()
                             .move({3 * side, -66})
                             .curve({26 * side, -72}, {34 * side, -98}, {20 * side, -122})
                             .curve({22 * side, -102}, {14 * side, -88}, {3 * side, -82})
                             .close());
        gold(canvas, Path::box({-8, -74, 16, 9}, 3));
    }
    // Place and size of the orb belong to the wood around it: (9, -96) and 9 fit into the crook,
    // (0, -102) and 14 between the horns. Moving one means moving the other.
    const Point orb = isOld ? Point{9, -96} : Point{0, -102};
    const Color glow = mix(look.iris, 0x58D0FF, 0.5);
    // The halo fades to nothing at its rim and is painted before the orb, which stays crisp on top
    // of it.
    canvas.fill(Path::circle(orb, 34), Paint::round(orb, 34, {lit(glow, 0.5), 0.75}, {glow, 0}));
    const double size = isOld ? 9 : 14;
    canvas.stroke(Path::circle(orb, size), lineOf(glow), kLine * 2);
    canvas.fill(Path::circle(orb, size),
                Paint::ball(orb, size, orb - Point{0.35, 0.4} * size,
                            {{0, 0xFFFFFF}, {0.4, lit(glow, 0.3)}, {1, shaded(glow, 0.3)}}));
    // On the orb's upper right edge: a size of 14 puts it 12.6 to the right and 12.6 up from the
    // centre.
    sparkle(canvas, orb + Point{size * 0.9, -size * 0.9}, 9);
}

void spear(Canvas& canvas, const Look& look) {
    handle(canvas, -106, 110, kWoodLight, 8);
    if (look.outfit == Outfit::Islander) { // For fish.
        // Three prongs, the outer ones shorter: x = 14 lowers the point by 5.6, to -138.4, against
        // -144 in the middle.
        for (double x : {-14.0, 0.0, 14.0})
            part(canvas,
                 Path::polygon({{x - 3, -98},
                                {x - 4, -128},
                                {x, -144 + std::abs(x) * 0.4},
                                {x + 4, -128},
                                {x + 3, -98}}),
                 kBlade);
        // The crossbar, from -104 to -95, hides the feet of the prongs at -98.
        gold(canvas, Path::box({-19, -104, 38, 9}, 4));
        return;
    }
    const Path head = Path::blob({{0, -156}, {11, -124}, {5, -104}, {-5, -104}, {-11, -124}}, 0.7);
    blade(canvas, head, Path::polygon({{0, -160}, {20, -130}, {20, -100}, {0, -100}}));
    // A ragged tassel that hangs from the lower end of the head; its first two corners are those
    // of the head, so no gap shows.
    part(canvas, spiked({{-5, -104}, {5, -104}, {14, -78}, {6, -84}, {2, -68}, {-3, -82}, {-12, -74}}, 0.1),
         kCrimson);
}

void fan(Canvas& canvas, const Look& look) {
    constexpr int kSticks = 9;
    const Point pivot{0, 6};
    for (int i = 0; i < kSticks; ++i) {
        // Counted from the middle leaf: i from 0 to 8 gives -4 to 4 steps, or -0.184 to 0.184
        // turns, about 66 degrees to either side. Later leaves overlap earlier ones. As the number
        // is odd, the middle one stands upright and both outermost ones are tinted.
        const double turn = (i - (kSticks - 1) / 2.0) * 0.046;
        part(canvas,
             Path::polygon({{-2, 0}, {-11, -74}, {0, -80}, {11, -74}, {2, 0}})
                 .moved(pivot)
                 .turned(turn, pivot),
             i % 2 ? 0xFFF3DC : mix(look.trim, look.cloth, 0.35), 0.2);
    }
    // -0.25 turns points straight up. The arcs reach 0.19 to either side, just past the middle
    // lines of the outermost leaves.
    for (double radius : {58.0, 30.0})
        canvas.stroke(Path::arc(pivot, radius, -0.25 - 0.19, -0.25 + 0.19), Tone{kGoldDeep, 0.7}, 2);
    gold(canvas, Path::circle(pivot, 6));
}

void potion(Canvas& canvas, const Look& look) {
    const Color brew = mix(look.iris, 0x5AE07A, 0.55);
    canvas.fill(Path::circle({0, -34}, 48), Paint::round({0, -34}, 48, {lit(brew, 0.5), 0.6}, {brew, 0}));
    // The outline is written with its neck down and then flipped about y = -38, which turns y into
    // -76 - y: the mouth goes from -4 to -72 and the round bottom from -70 to -6.
    const Path glass = Path()
                           .move({-7, -4})
                           .line({-7, -18})
                           .curve({-34, -26}, {-32, -70}, {0, -70})
                           .curve({32, -70}, {34, -26}, {7, -18})
                           .line({7, -4})
                           .close()
                           .scaled(1, -1, {0, -38});
    part(canvas, glass, 0xE4F6FA, 0.2);
    canvas.inside(glass, [&] {
        // The liquid is a wide block with a wavy surface near y = -34; the clip gives it the shape
        // of the flask.
        canvas.fill(Path()
                        .move({-40, -34})
                        .bend({-14, -42}, {0, -34})
                        .bend({18, -26}, {40, -36})
                        .line({40, 20})
                        .line({-40, 20})
                        .close(),
                    Paint::down(-36, 0, lit(brew, 0.25), shaded(brew, 0.25)));
        for (Point at : {Point{-10, -20}, {6, -26}, {13, -14}})
            canvas.fill(Path::circle(at, 3), Tone{0xFFFFFF, 0.75});
        canvas.stroke(Path().move({-22, -28}).bend({-24, -10}, {-12, -4}), Tone{0xFFFFFF, 0.9}, 4);
    });
    // From -82 to -69, so the cork overlaps the mouth of the flask at -72. It has to come after
    // the glass.
    part(canvas, Path::box({-8, -82, 16, 13}, 4), kWoodLight);
    // Bubbles shrink as they rise, since y is negative: at -96 the radius is about 3.35, at -122
    // about 3.04.
    for (Point at : {Point{-6, -96}, {7, -108}, {0, -122}})
        canvas.fill(Path::circle(at, 4.5 - at.y * -0.012), Tone{lit(brew, 0.4), 0.85});
}

void shield(Canvas& canvas, const Look& look) {
    const Path rim = Path()
                         .move({0, -62})
                         .curve({18, -48}, {40, -46}, {56, -48})
                         .curve({60, 6}, {44, 46}, {0, 66})
                         .curve({-44, 46}, {-60, 6}, {-56, -48})
                         .curve({-40, -46}, {-18, -48}, {0, -62})
                         .close();
    gold(canvas, rim);
    // Shrinking the rim about the origin leaves the gold border: the corner at 56 comes to 44.8,
    // which leaves 11.2 of it.
    const Path field = rim.scaled(0.8, 0.8, {0, 0});
    const Color color = mix(look.cloth, 0x2F7FB8, 0.35);
    part(canvas, field, color);
    // The right half is darker, as if the shield had a ridge down its middle. The box is larger
    // than the field and relies on the clip.
    canvas.inside(field, [&] { canvas.fill(Path::box({0, -80, 80, 160}), Tone{shadeOf(color, 0.6), 0.5}); });
    gold(canvas, Path::star({0, -4}, 24, 8, 0.5));
}

} // namespace

// The caller is expected to have moved and turned the canvas to the grip, as nothing here knows of
// hand or lean. Icons without a case of their own paint nothing.
void paintWeapon(Canvas& canvas, const Look& look, Point end) {
    switch (look.weapon) {
        case Icon::Sword:
            return sword(canvas, look);
        case Icon::Axe:
            return axe(canvas, look, end);
        case Icon::Bow:
            return bow(canvas, look, end);
        case Icon::Staff:
            return staff(canvas, look);
        case Icon::Spear:
            return spear(canvas, look);
        case Icon::Fan:
            return fan(canvas, look);
        case Icon::Potion:
            return potion(canvas, look);
        case Icon::Shield:
            return shield(canvas, look);
        default:
            return;
    }
}

} // namespace content::figure
