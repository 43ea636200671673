/*
 * Draws jewels, feathers, horns and a helmet, each in fixed coordinates centred on the face, with
 * y growing downwards. The table at the end ties a hat to its reach and to one or two painters:
 * the behind painter draws what the head partly covers, the front painter what lies over hair and
 * forehead. Shapes that come in pairs multiply x by a side of -1 or 1, and hats that go round the
 * head build on band.
 */
#include <cmath>

#include "content/figures/Hat.h"
#include "content/figures/Locks.h"

namespace content::figure {
namespace {

using namespace palette;

// Round the head, over the forehead.
void band(Canvas& canvas, const Look& look, Color color, double width, double y = -34) {
    // The ends lie beyond the head, at x -84 and 84, and the clip below cuts them off. The middle
    // comes out 3 above y: for -34 it is -37.
    const Path line = Path().move({-84, y + 42}).curve({-50, y - 18}, {50, y - 18}, {84, y + 42});
    // Hair widens the head, so the clip is the skull with its hair, and the bare face only for a
    // shaved look.
    canvas.inside(isShaved(look) ? facePath(look) : skull(), [&] {
        canvas.stroke(line.moved({2, 5}), Tone{0x3A1838, 0.35}, width);
        // This stroke is wider than the band by kLine on either side, and that rim is what stays
        // visible as the outline.
        canvas.stroke(line, lineOf(color), width + kLine * 2);
        canvas.stroke(line, shadeOf(color), width);
        canvas.stroke(line.moved({-1, -width * 0.14}), lit(color, 0.12), width * 0.7);
    });
}

void circlet(Canvas& canvas, const Look& look) {
    band(canvas, look, look.trim, 6.5, -38);
    for (double side : {-1.0, 1.0})
        part(canvas, Path::blade({3 * side, -44}, {20 * side, -60}, {36 * side, -46}, 8, 0.4), look.trim);
    part(canvas, Path::polygon({{0, -66}, {10, -48}, {0, -28}, {-10, -48}}), look.iris, 0.45);
    canvas.fill(Path::polygon({{0, -62}, {0, -47}, {-7, -48}}), Tone{0xFFFFFF, 0.75});
}

void crownBehind(Canvas& canvas, const Look&) {
    // The outer points, at x 38, show through the dips that crown leaves at x 30, and the straight
    // foot at y -66 disappears behind the front.
    part(canvas,
         Path::polygon({{-46, -66}, {-38, -104}, {-16, -92}, {0, -108}, {16, -92}, {38, -104}, {46, -66}}),
         shaded(kGold, 0.4));
}

void crown(Canvas& canvas, const Look&) {
    const Path gold = Path()
                          .move({-50, -50})
                          .line({-60, -98})
                          .line({-30, -78})
                          .line({0, -112})
                          .line({30, -78})
                          .line({60, -98})
                          .line({50, -50})
                          .bend({0, -66}, {-50, -50})
                          .close();
    // Must come before the gold, which covers the part of the shadow that would fall on the crown
    // itself.
    shadeBelow(canvas, gold);
    golden(canvas, gold, {.outline = 2.4});
    canvas.stroke(Path().move({-50, -57}).bend({0, -73}, {50, -57}), Tone{kGoldDeep, 0.8}, 2);
    for (Point at : {Point{-60, -100}, {0, -114}, {60, -100}})
        part(canvas, Path::circle(at, 6), kCoral);
    part(canvas, Path::polygon({{0, -92}, {7.5, -80}, {0, -68}, {-7.5, -80}}), 0x3E9CF0);
}

void blossom(Canvas& canvas, const Look& look) {
    for (double turn : {-0.04, 0.1, 0.26})
        part(canvas, Path::blade({48, -44}, {68, -58}, {88, -42}, 16).turned(turn, {48, -44}), kLeaf);
    flower(canvas, {48, -44}, 23, mix(look.trim, 0xFF6A90, 0.62));
    flower(canvas, {24, -64}, 14, 0xFFF8F0);
}

void feathersBehind(Canvas& canvas, const Look& look) {
    const Color white = 0xFFF6E6;
    const Color colors[] = {look.cloth, white, look.trim, white, look.cloth};
    // From the outside in, so that the middle feather ends up on top. Tips drop by 13 a step: the
    // middle one reaches y -128, its neighbours -115 and the outer ones -102.
    for (int i : {0, 4, 1, 3, 2}) {
        const double x = (i - 2) * 26;
        feather(canvas, {x * 0.8, -50}, {x * 1.2, -100}, {x * 1.7, -128 + std::abs(i - 2) * 13.0}, colors[i],
                26);
    }
}

void featherBand(Canvas& canvas, const Look& look) {
    band(canvas, look, kWood, 15, -42);
    for (int i = -3; i <= 3; ++i) {
        // The square makes the row sink along with the band: -46 in the middle, -32.5 at the ends.
        const double y = -46 + i * i * 1.5;
        // Odd steps take the trim, negative ones too, as -3 % 2 is -1 and counts as true.
        canvas.fill(
            Path::polygon({{i * 15.0 - 5.5, y}, {i * 15.0, y - 8}, {i * 15.0 + 5.5, y}, {i * 15.0, y + 8}}),
            i % 2 ? look.trim : Color{0xFFF6E6});
    }
}

void goggles(Canvas& canvas, const Look& look) {
    band(canvas, look, kWood, 10, -50);
    for (double x : {-22.0, 22.0}) {
        part(canvas, Path::circle({x, -58}, 20), look.trim, 0.45);
        part(canvas, Path::circle({x, -58}, 13.5), 0x58C8E0, 0.5);
        // Up and to the left on both glasses, not mirrored between them, since one light falls on
        // the pair.
        canvas.fill(Path::oval({x - 4, -63}, 5.5, 3.6).turned(-0.1, {x - 4, -63}), Tone{0xFFFFFF, 0.85});
    }
}

void catEars(Canvas& canvas, const Look& look) {
    for (double side : {-1.0, 1.0}) {
        part(canvas,
             Path()
                 .move({14 * side, -72})
                 .bend({32 * side, -110}, {62 * side, -124})
                 .bend({74 * side, -84}, {60 * side, -36})
                 .close(),
             look.hair);
        canvas.fill(Path()
                        .move({30 * side, -76})
                        .bend({40 * side, -100}, {57 * side, -109})
                        .bend({63 * side, -84}, {54 * side, -56})
                        .close(),
                    mix(look.skin, 0xFF8A8A, 0.4));
    }
}

void horns(Canvas& canvas, const Look&) {
    for (double side : {-1.0, 1.0}) {
        const Path horn = Path()
                              .move({26 * side, -64})
                              .curve({62 * side, -70}, {90 * side, -92}, {80 * side, -130})
                              .curve({112 * side, -92}, {96 * side, -42}, {52 * side, -34})
                              .close();
        part(canvas, horn, 0xF0E2C4, 0.45);
        // The rings start outside the horn, the first at {52, -97}, and the clip trims them to its
        // edge.
        canvas.inside(horn, [&] {
            for (double t : {0.25, 0.45, 0.65})
                canvas.stroke(
                    Path()
                        .move({(42 + t * 40) * side, -92 - t * 20})
                        .bend({(60 + t * 36) * side, -72 - t * 30}, {(64 + t * 52) * side, -36 - t * 42}),
                    Tone{0x8A6A3C, 0.6}, 2.4);
        });
    }
}

void antlers(Canvas& canvas, const Look&) {
    const Color horn = 0xD8AE7A;
    for (double side : {-1.0, 1.0}) {
        const Path branches[] = {
            Path::blade({24 * side, -66}, {44 * side, -104}, {84 * side, -142}, 15, 0.3),
            Path::blade({42 * side, -92}, {42 * side, -116}, {52 * side, -142}, 11, 0.3),
            Path::blade({54 * side, -108}, {78 * side, -108}, {98 * side, -118}, 11, 0.3),
        };
        // All outlines come first and the fills after them, so the branches merge into one antler
        // with no lines across the joints.
        for (const Path& branch : branches)
            canvas.stroke(branch, lineOf(horn), kLine * 2);
        for (const Path& branch : branches) {
            canvas.fill(branch, shadeOf(horn));
            canvas.fill(branch.moved({-1.4, -1}), lit(horn, 0.1));
        }
    }
}

void deerFlowers(Canvas& canvas, const Look&) {
    for (double turn : {0.0, 0.2})
        part(canvas, Path::blade({-40, -62}, {-58, -74}, {-74, -58}, 13).turned(turn, {-40, -62}), kLeaf);
    flower(canvas, {-38, -62}, 15, 0xFFF8F0);
    flower(canvas, {36, -64}, 12, 0xFFC0D0);
}

// Both ends fly out on the same side. Their roots at x 56 tuck in behind the head, and headband
// paints the band itself in front.
void bandTails(Canvas& canvas, const Look& look) {
    part(canvas, Path::blade({56, -20}, {90, -50}, {124, -30}, 16, 0.75), look.trim);
    part(canvas, Path::blade({56, -18}, {92, -14}, {112, 20}, 15, 0.75), look.trim);
}

void headband(Canvas& canvas, const Look& look) {
    band(canvas, look, look.trim, 12, -36);
}

void helmet(Canvas& canvas, const Look& look) {
    const Color steel = mix(look.steel, look.cloth, 0.14);
    // The plume comes first, so that the shell covers its root.
    part(canvas, Path::blade({2, -88}, {20, -136}, {74, -112}, 30, 0.6), look.trim);
    const Path shell = dome(98, -44);
    shadeBelow(canvas, shell);
    part(canvas, shell, steel, 0.45);
    canvas.inside(shell, [&] {
        canvas.fill(Path::blade({-44, -40}, {-42, -78}, {-10, -92}, 9, 0.5), Tone{0xFFFFFF, 0.6});
        // Two strokes make the ridge: 13 dark under 9 light leaves an edge of 2 on either side.
        canvas.stroke(Path().move({0, -110}).line({0, -30}), lineOf(steel), 13);
        canvas.stroke(Path().move({0, -110}).line({0, -30}), lit(steel, 0.25), 9);
    });
    for (double side : {-1.0, 1.0})
        part(canvas,
             Path()
                 .move({65 * side, -16})
                 .curve({68 * side, 10}, {60 * side, 30}, {50 * side, 38})
                 .curve({46 * side, 20}, {50 * side, 0}, {49 * side, -18})
                 .close(),
             steel, 0.45);
    band(canvas, look, look.trim, 9, -34);
    // The square bends the row of rivets with the band, from about -37.5 at x 16 to -27.4 at x 44.
    for (double x : {-44.0, -16.0, 16.0, 44.0})
        canvas.fill(Path::circle({x, -39 + x * x * 0.006}, 2.4), lit(look.trim, 0.7));
}

} // namespace

std::span<const HatRow> headdresses() {
    // Each row gives reach, front, behind and coversHair, and what is left out keeps its default.
    // A reach of 0 leaves topOf at its floor of 90. The rows are static because the span only
    // points at them. Among these the helmet alone covers the hair, which makes topOf ignore the
    // fringe and a high tail hang low.
    static constexpr HatRow kHats[] = {
        {Hat::Circlet, {0, circlet}},
        {Hat::Crown, {118, crown, crownBehind}},
        {Hat::Flower, {0, blossom}},
        {Hat::Feathers, {130, featherBand, feathersBehind}},
        {Hat::Goggles, {0, goggles}},
        {Hat::Horns, {134, nullptr, horns}},
        {Hat::CatEars, {124, nullptr, catEars}},
        {Hat::Headband, {0, headband, bandTails}},
        {Hat::Helmet, {134, helmet, nullptr, true}},
        {Hat::Antlers, {142, deerFlowers, antlers}},
    };
    return kHats;
}

} // namespace content::figure
