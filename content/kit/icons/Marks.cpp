/*
 * Paints ten picture icons from hard-coded shapes whose coordinates lie roughly in a square of 0
 * to 100, with y growing downwards. Each painter works from back to front, so its calls must keep
 * their order: a later shape covers the joints and open ends of earlier ones. The painters share
 * no state and have internal linkage, so markPainter is the way to reach them: it turns an Icon
 * into the matching function, or into nullptr when the icon is not one of these ten.
 */
#include "content/kit/Icons.h"

namespace content {
namespace {

using namespace palette;

void star(Canvas& c) {
    golden(c, Path::star({50, 53}, 48, 5, 0.52), {.outline = 3.5, .gloss = 0.9});
    // The facet runs from the top tip to the star's centre: centre y 53 less radius 48 gives the 5
    // used here. Moving or resizing the star means moving these points too.
    c.fill(Path::polygon({{50, 5}, {62, 40}, {50, 53}, {38, 40}}), Tone{0xFFFFFF, 0.35});
}

void lock(Canvas& c) {
    const Path bow = Path().move({28, 50}).line({28, 34}).curve({28, 2}, {72, 2}, {72, 34}).line({72, 50});
    // The bow is stroked twice, wide dark and then narrow light, which leaves a rim of (19 - 12) /
    // 2 = 3.5 on each side, the same number as the body's outline. Its ends at y 50 vanish under
    // the body, which starts at y 44 and so must be painted later.
    c.stroke(bow, kInk, 19);
    c.stroke(bow, Paint::down(8, 50, 0xEFF6FC, 0x8FA3B6), 12);
    golden(c, Path::box({14, 44, 72, 50}, 10), {.outline = 3.5, .gloss = 0.7});
    c.fill(Path::circle({50, 63}, 7), kInk);
    c.fill(Path::polygon({{47, 64}, {53, 64}, {56, 82}, {44, 82}}), kInk);
}

void soul(Canvas& c) {
    // The circle and its gradient share centre and radius, so the glow has faded to zero alpha
    // exactly at the edge and shows no rim. Both stops keep the same colour, so only the opacity
    // changes.
    c.fill(Path::circle({50, 55}, 46), Paint::round({50, 55}, 46, {0x7FE8FF, 0.75}, {0x7FE8FF, 0}));
    const Path flame = Path()
                           .move({52, 4})
                           .curve({54, 26}, {86, 38}, {84, 66})
                           .curve({82, 88}, {64, 96}, {50, 96})
                           .curve({34, 96}, {16, 86}, {16, 64})
                           .curve({16, 48}, {30, 44}, {30, 28})
                           .curve({40, 32}, {42, 38}, {42, 42})
                           .curve({50, 32}, {54, 18}, {52, 4})
                           .close();
    solid(c, flame, 0x35B6E8, {.outline = 3.5, .gloss = 0.8});
    c.fill(Path()
               .move({50, 44})
               .curve({54, 58}, {70, 62}, {68, 76})
               .curve({66, 90}, {34, 90}, {32, 76})
               .curve({32, 64}, {46, 60}, {50, 44})
               .close(),
           Paint::down(44, 90, 0xFFFFFF, 0xA8F0FF));
}

void shard(Canvas& c) {
    // A piece that fits others: fragments are gathered and joined.
    const Path piece = Path()
                           .move({12, 26})
                           .line({38, 26})
                           .curve({30, 4}, {66, 4}, {58, 26})
                           .line({84, 26})
                           .line({84, 50})
                           .curve({62, 42}, {62, 80}, {84, 72})
                           .line({84, 94})
                           .line({12, 94})
                           .close();
    solid(c, piece, 0x8ED04A, {.outline = 4, .gloss = 0.8});
}

void heart(Canvas& c) {
    // The halves mirror each other about x 50, so 30 pairs with 70 and -6 with 106. Control points
    // may lie outside the square because the curve only leans towards them; its left side gets no
    // further than about x 10.
    solid(c,
          Path()
              .move({50, 92})
              .curve({-6, 54}, {6, 10}, {30, 12})
              .curve({42, 12}, {48, 22}, {50, 30})
              .curve({52, 22}, {58, 12}, {70, 12})
              .curve({94, 10}, {106, 54}, {50, 92})
              .close(),
          0xF04A5E, {.outline = 3.5, .gloss = 0.7});
    c.fill(Path::oval({28, 34}, 9, 12).turned(0.08, {28, 34}), Tone{0xFFFFFF, 0.6});
}

void dice(Canvas& c) {
    // The three faces meet at (50, 48) and share their edges' end points, so a corner has to move
    // in every face that uses it.
    solid(c, Path::polygon({{50, 4}, {94, 26}, {50, 48}, {6, 26}}), 0xFFFFFF, {.outline = 3.5});
    solid(c, Path::polygon({{6, 26}, {50, 48}, {50, 97}, {6, 74}}), 0xF3E3C6, {.outline = 3.5});
    solid(c, Path::polygon({{94, 26}, {50, 48}, {50, 97}, {94, 74}}), 0xDDBF94, {.outline = 3.5});
    c.fill(Path::oval({50, 26}, 10, 6), kCrimson);
    // Only the first entry needs to spell out Point: the list's element type is deduced from it,
    // and the bare pairs convert.
    for (Point at : {Point{18, 44}, {28, 62}, {38, 80}})
        c.fill(Path::oval(at, 4.5, 6.5), kInk);
    for (Point at : {Point{62, 56}, {82, 46}, {62, 80}, {82, 68}})
        c.fill(Path::oval(at, 4.5, 6.5), kInk);
}

void music(Canvas& c) {
    const Path note = Path()
                          .move({32, 20})
                          .line({86, 8})
                          .line({86, 70})
                          .line({76, 70})
                          .line({76, 30})
                          .line({42, 38})
                          .line({42, 82})
                          .line({32, 82})
                          .close();
    solid(c, note, kShallows, {.outline = 3.5});
    // The heads come after the stems to cover their lower ends. Each is turned about its own
    // centre, so it tilts without moving.
    for (Point at : {Point{27, 82}, {71, 71}})
        solid(c, Path::oval(at, 17, 12).turned(-0.05, at), kShallows, {.outline = 3.5, .gloss = 0.7});
}

void sound(Canvas& c) {
    solid(c, Path::polygon({{8, 36}, {26, 36}, {52, 12}, {52, 88}, {26, 64}, {8, 64}}), kGold,
          {.outline = 3.5});
    // The dark strokes just miss each other: the inner one ends at 16 + 6.5 = 22.5 and the outer
    // one begins at 30 - 6.5 = 23.5. Wider strokes or closer radii would merge them.
    for (double radius : {16.0, 30.0}) {
        const Path wave = Path::arc({56, 50}, radius, -0.13, 0.13);
        c.stroke(wave, kInk, 13);
        c.stroke(wave, Color{0xFFF6E2}, 7);
    }
}

void person(Canvas& c) {
    solid(c,
          Path().move({8, 94}).curve({8, 62}, {30, 54}, {50, 54}).curve({70, 54}, {92, 62}, {92, 94}).close(),
          0x4E9BE0, {.outline = 3.5});
    // The head reaches down to y 57 and so overlaps the shoulders, whose top is at y 54.
    solid(c, Path::circle({50, 32}, 25), 0xFFD9B5, {.outline = 3.5});
    solid(
        c,
        Path().move({22, 36}).curve({14, -4}, {86, -4}, {78, 36}).curve({68, 18}, {40, 16}, {22, 36}).close(),
        0x7A4426, {.outline = 2.5, .shadow = 0});
}

void flag(Canvas& c) {
    c.stroke(Path::lines({{20, 8}, {20, 94}}), kInk, 11);
    c.stroke(Path::lines({{20, 8}, {20, 94}}), kWoodLight, 6);
    // The cloth starts at x 24, inside the pole's dark stroke, which reaches x 25.5, so no gap
    // opens between them.
    solid(c,
          Path()
              .move({24, 12})
              .curve({46, 4}, {64, 24}, {92, 14})
              .line({84, 36})
              .line({92, 56})
              .curve({64, 66}, {46, 46}, {24, 54})
              .close(),
          kCoral, {.outline = 3.5});
}

} // namespace

// The result has to be checked for nullptr before it is called. A new painter needs a case here,
// and because of the default the compiler will not warn about a forgotten one.
IconPainter markPainter(Icon icon) {
    switch (icon) {
        case Icon::Star:
            return star;
        case Icon::Lock:
            return lock;
        case Icon::Soul:
            return soul;
        case Icon::Shard:
            return shard;
        case Icon::Heart:
            return heart;
        case Icon::Dice:
            return dice;
        case Icon::Music:
            return music;
        case Icon::Sound:
            return sound;
        case Icon::Person:
            return person;
        case Icon::Flag:
            return flag;
        default:
            return nullptr;
    }
}

} // namespace content
