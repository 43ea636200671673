/*
 * Draws the marks of the skills and ties each one to a folder name, a colour and a strike. The
 * table in elements() is where these meet; markOf() searches it by folder and hands back the
 * function that paints the mark. Painters such as flame go into the table as they are, while
 * blade, arrow and star first take a colour and return a painter. Shield and boulder aside, the
 * marks are painted through shine(), and they share one coordinate space with its middle near 45
 * across and 65 down.
 */
#include <algorithm>

#include "content/kit/Icons.h"
#include "content/motion/figures/Element.h"

namespace content {
namespace {

using namespace palette;

// Shapes of light: bright in the middle, coloured at the rim, on a soft shine of their own.
void shine(Canvas& canvas, const Path& path, Color color) {
    // With no offset the shadow spreads evenly to all sides and becomes a halo in the mark's own
    // colour. It goes first so that the fill covers its inner part.
    canvas.shadow(path, {.tone = {color, 0.9}, .blur = 10, .offset = {0, 0}});
    const Rectangle area = path.bounds();
    // The stops are shares of the path's own height. The arrow runs from 8 to 124, so its plain
    // colour sits at 8 + 0.55 * 116, about 72, with lighter tones above and below.
    canvas.fill(path, Paint::down(area.y, area.bottom(),
                                  {{0, lit(color, 0.55)}, {0.55, color}, {1, lit(color, 0.3)}}));
    canvas.innerShadow(path, {.tone = {0xFFFFFF, 0.9}, .blur = 7, .offset = {0, 0}});
}

// The colour is captured by value because the returned painter runs after this call has ended.
Draw blade(Color color) {
    return [=](Canvas& canvas) { shine(canvas, Path::blade({30, 122}, {92, 62}, {28, 8}, 22, 0.5), color); };
}

// Its head is below, as that of all that is thrown.
Draw arrow(Color color) {
    return [=](Canvas& canvas) {
        shine(canvas,
              Path::polygon({{45, 124},
                             {30, 92},
                             {42, 96},
                             {42, 40},
                             {31, 28},
                             {31, 8},
                             {45, 20},
                             {59, 8},
                             {59, 28},
                             {48, 40},
                             {48, 96},
                             {60, 92}}),
              color);
    };
}

Draw star(Color color, int points, double inner) {
    return [=](Canvas& canvas) { shine(canvas, Path::star({45, 65}, 38, points, inner), color); };
}

void shield(Canvas& canvas) {
    // The middle of this square is 45, 65, the point that star() is drawn around as well.
    icon(canvas, Icon::Shield, {0, 20, 90, 90});
}

void boulder(Canvas& canvas) {
    solid(canvas, Path::polygon({{14, 116}, {22, 62}, {44, 14}, {60, 44}, {72, 70}, {78, 116}}), 0xA87C50);
    canvas.stroke(Path::lines({{44, 16}, {50, 66}, {40, 114}}), Tone{kInk, 0.4}, 2);
}

void icicle(Canvas& canvas) {
    shine(canvas, Path::polygon({{45, 124}, {24, 36}, {45, 8}, {66, 36}}), 0x9AEAFF);
    // Darkens just the right half, split along x = 45, which gives the icicle two faces. Its three
    // corners repeat those of the outline above, so they have to move together.
    canvas.fill(Path::polygon({{45, 124}, {45, 8}, {66, 36}}), Tone{0x2A7CD0, 0.45});
}

void crescent(Canvas& canvas) {
    // Both curves bulge to the left, the outer one further. At mid-height they reach x = 11.5 and
    // x = 31, so the moon is about 20 thick there and runs out to a point at both ends.
    shine(canvas,
          Path()
              .move({58, 28})
              .curve({-4, 30}, {-4, 100}, {58, 102})
              .curve({22, 86}, {22, 44}, {58, 28})
              .close(),
          0xC8D4FF);
}

void flame(Canvas& canvas) {
    shine(canvas,
          Path::blob({{45, 8}, {54, 42}, {72, 66}, {70, 98}, {45, 120}, {20, 98}, {20, 70}, {34, 50}}),
          0xFF7A2A);
    canvas.fill(Path::blob({{46, 54}, {56, 84}, {46, 110}, {34, 92}}),
                Paint::down(54, 110, {0xFFF8C8, 0.2}, 0xFFF4A8));
}

void drop(Canvas& canvas) {
    Path path;
    path.move({45, 10})
        .curve({52, 48}, {76, 66}, {74, 90})
        .curve({72, 112}, {18, 112}, {16, 90})
        .curve({14, 66}, {38, 48}, {45, 10})
        .close();
    shine(canvas, path, 0x38B6EC);
    canvas.fill(Path::oval({34, 84}, 7, 13).turned(0.06, {34, 84}), Tone{0xFFFFFF, 0.75});
}

void bolt(Canvas& canvas) {
    shine(canvas, Path::polygon({{52, 6}, {22, 66}, {42, 66}, {28, 124}, {70, 52}, {48, 52}, {66, 6}}),
          0xB48CFF);
}

void gust(Canvas& canvas) {
    // Each gust lies lower and is shorter than the one before: the first runs from x = 10 to 84,
    // the last, with a shift of 58, from 21.6 to 72.4.
    for (double shift : {0.0, 30.0, 58.0})
        shine(canvas,
              Path::blade({10 + shift * 0.2, 40 + shift}, {50, 6 + shift}, {84 - shift * 0.2, 36 + shift}, 13,
                          0.6),
              0x8FE0A0);
}

void leaf(Canvas& canvas) {
    Path path;
    path.move({45, 12}).curve({84, 44}, {78, 92}, {45, 118}).curve({12, 92}, {6, 44}, {45, 12}).close();
    shine(canvas, path, 0x74D64A);
    canvas.stroke(Path::thread({{45, 26}, {47, 70}, {45, 112}}), Tone{0xF6FFE0, 0.9}, 3);
    for (double height : {50.0, 72.0}) {
        // Side veins leave the middle one 14 below the given height and climb outwards, so they
        // start at 64 and 86 and end at 50 and 72.
        canvas.stroke(Path::lines({{46, height + 14}, {62, height}}), Tone{0xF6FFE0, 0.7}, 2);
        canvas.stroke(Path::lines({{46, height + 14}, {30, height}}), Tone{0xF6FFE0, 0.7}, 2);
    }
}

} // namespace

const std::vector<Element>& elements() {
    // Built on the first call and kept from then on, so the returned reference stays good. The
    // colour in an entry does not reach its mark: skill_fire and skill_ember share one flame in
    // one orange.
    static const std::vector<Element> kElements{
        {"skill_blade", 0x6FB8FF, Strike::Cut, blade(0x9FD4FF)},
        {"skill_fire", 0xFF8A30, Strike::Rise, flame},
        {"skill_water", 0x38B6EC, Strike::Burst, drop},
        {"skill_thunder", 0xA070FF, Strike::Fall, bolt},
        {"skill_wind", 0x7FDC98, Strike::Cut, gust},
        {"skill_life", 0x8BE052, Strike::Rise, leaf},
        {"skill_arrow", 0xF0D090, Strike::Slam, arrow(0xF0C878)},
        {"skill_pierce", 0x60E8D8, Strike::Fall, arrow(0x8CF4E4)},
        {"skill_shield", 0xFFD060, Strike::Slam, shield},
        {"skill_earth", 0xD09A50, Strike::Rise, boulder},
        {"skill_twin", 0xFF5A8A, Strike::Cut, blade(0xFF7AA0)},
        {"skill_ember", 0xFF5A20, Strike::Fall, flame},
        {"skill_ice", 0x9AEAFF, Strike::Burst, icicle},
        {"skill_dew", 0x6CE8B0, Strike::Fall, drop},
        {"skill_dawn", 0xFFE070, Strike::Rise, star(0xFFE070, 5, 0.45)},
        {"skill_might", 0xFF4030, Strike::Slam, star(0xFF6A3A, 9, 0.55)},
        {"skill_sun", 0xFFC030, Strike::Cut, blade(0xFFD040)},
        {"skill_tide", 0x20C8D0, Strike::Cut, blade(0x30D8E0)},
        {"skill_moon", 0x9AA8FF, Strike::Burst, crescent},
    };
    return kElements;
}

Draw markOf(std::string_view folder) {
    return std::ranges::find(elements(), folder, &Element::folder)->mark;
}

} // namespace content
