/*
 * Paints the hats made of cloth, straw, felt, fur and leaf, and lists them in a table by which
 * other code finds their painters. Shapes are given around the same 0 for all hats, with negative
 * y upwards. The painters work from back to front: first what is partly hidden, then a shadow and
 * the main shape over it, then details bounded by that shape, and ornaments at the end. Swapping
 * such steps changes what covers what. Most colours are drawn from the look's cloth or trim, so a
 * hat suits its outfit.
 */
#include <cmath>

#include "content/figures/Hat.h"

namespace content::figure {
namespace {

using namespace palette;

// A line on cloth or straw.
void crease(Canvas& canvas, const Path& path, Color color, double width = 1.8) {
    // Partly transparent, so that the cloth's own shading still shows through the line.
    canvas.stroke(path, Tone{lineOf(color), 0.45}, width);
}

void bandana(Canvas& canvas, const Look& look) {
    const Color color = look.trim;
    // The two loose ends come first, so the cloth covers their roots.
    part(canvas, spiked({{58, -24}, {96, -34}, {90, -14}, {104, 2}, {64, -12}}, 0.14), color);
    part(canvas, spiked({{58, -20}, {84, -4}, {80, 16}, {92, 38}, {60, 8}}, 0.14), color);
    const Path cloth = dome(92);
    shadeBelow(canvas, cloth);
    part(canvas, cloth, color);
    canvas.inside(cloth, [&] {
        for (Point at : {Point{-46, -46}, {-20, -68}, {-14, -44}, {12, -62}, {36, -74}, {40, -44}})
            canvas.fill(Path::oval(at, 5.6, 5), mix(color, 0xFFFFFF, 0.82));
        // The creases start together at {66, -18}, beside the knot, and spread out across the
        // cloth as if it were pulled tight there.
        for (double y : {-84.0, -62.0, -42.0})
            crease(canvas, Path().move({66, -18}).bend({30, y * 0.7}, {-10, y}), color);
        canvas.stroke(Path().move({-65, -10}).curve({-46, -38}, {46, -38}, {65, -10}),
                      Tone{lit(color, 0.5), 0.8}, 7);
    });
    // The knot comes last, to hide where the ends and the creases meet.
    part(canvas, Path::oval({62, -17}, 8, 9), color);
}

void straw(Canvas& canvas, const Look& look) {
    const Color color = 0xEFC56E;
    const Path brim = Path::blob(
        {{-108, -30}, {-60, -52}, {0, -58}, {60, -52}, {108, -30}, {60, -22}, {0, -27}, {-60, -22}});
    const Path crown =
        Path().move({-58, -42}).curve({-62, -116}, {62, -116}, {58, -42}).bend({0, -54}, {-58, -42}).close();
    shadeBelow(canvas, brim);
    part(canvas, brim, color);
    // Rings of plaited straw: the brim's own outline, shrunk towards {0, -42}. Heights shrink a
    // little more than widths, 0.93 * 0.94 = 0.87 for the outermost, which keeps the rings flat.
    canvas.inside(brim, [&] {
        for (double inner : {0.93, 0.84, 0.74})
            crease(canvas, brim.scaled(inner, inner * 0.94, {0, -42}), color, 1.5);
    });
    part(canvas, crown, color);
    canvas.inside(crown, [&] {
        // Seven rows from -112 to -64. They run out to 70 on both sides, beyond the crown, which
        // cuts them off.
        for (double y = -112; y < -60; y += 8)
            crease(canvas, Path().move({-70, y + 16}).bend({0, y - 4}, {70, y + 16}), color, 1.5);
        // The upright lines draw together at the top like the crown itself: the one for -44 begins
        // at -26.4 and ends at -48.4.
        for (double x = -44; x < 50; x += 14)
            crease(canvas, Path().move({x * 0.6, -104}).bend({x, -80}, {x * 1.1, -50}), color, 1.1);
        const Color ribbon = mix(look.cloth, look.trim, 0.2);
        // The same curve twice, 18 wide in the line colour and then 14 wide in the ribbon's,
        // leaves an outline of 2 along both edges. Both calls need the same points.
        canvas.stroke(Path().move({-64, -46}).bend({0, -60}, {64, -46}), lineOf(ribbon), 18);
        canvas.stroke(Path().move({-64, -46}).bend({0, -60}, {64, -46}), ribbon, 14);
    });
    part(canvas, Path::star({-40, -54}, 12, 5, 0.6), 0xFFF3E0, 0.2);
}

void tricorn(Canvas& canvas, const Look& look) {
    const Color felt = mix(look.cloth, 0x241A20, 0.5);
    part(canvas, Path().move({-56, -44}).curve({-54, -122}, {54, -122}, {56, -44}).close(), felt);
    // Painted between crown and brim, so that the brim hides the quill's root at {36, -70}.
    feather(canvas, {36, -70}, {84, -132}, {116, -84}, mix(look.trim, 0xFFFFFF, 0.75), 28);
    const Path brim = Path()
                          .move({-104, -36})
                          .curve({-84, -70}, {-44, -84}, {0, -100})
                          .curve({44, -84}, {84, -70}, {104, -36})
                          .curve({74, -26}, {46, -34}, {0, -36})
                          .curve({-46, -34}, {-74, -26}, {-104, -36})
                          .close();
    shadeBelow(canvas, brim);
    part(canvas, brim, lit(felt, 0.06));
    canvas.inside(brim, [&] {
        // The lines follow the brim's edge, which cuts off their outer halves. Of 10 and 7 there
        // remain 5 and 3.5, so a dark strip of 1.5 sets the trim off from the felt.
        canvas.stroke(brim, shaded(look.trim, 0.35), 10);
        canvas.stroke(brim, look.trim, 7);
        crease(canvas, Path().move({-52, -38}).bend({-44, -58}, {-24, -80}), felt, 2.4);
        crease(canvas, Path().move({52, -38}).bend({44, -58}, {24, -80}), felt, 2.4);
    });
    // Ends the painting for all outfits but the corsair's; what follows is for that one alone.
    if (look.outfit != Outfit::Corsair) // Honest crews wear a cockade.
        return part(canvas, Path::star({0, -64}, 14, 8, 0.72), look.trim);
    const Color bone = 0xFFF6E6;
    // A round head, a small jaw and two eyes in the colour of the felt, which look like holes.
    canvas.fill(Path::circle({0, -68}, 11), bone);
    canvas.fill(Path::box({-6.5, -62, 13, 10}, 2), bone);
    for (double x : {-4.4, 4.4})
        canvas.fill(Path::circle({x, -68}, 3), felt);
}

void witch(Canvas& canvas, const Look& look) {
    const Color felt = shaded(look.cloth, 0.16);
    const Path cone = Path()
                          .move({-58, -40})
                          .curve({-46, -84}, {-26, -118}, {14, -132})
                          .curve({44, -140}, {72, -126}, {82, -100})
                          .curve({62, -112}, {46, -104}, {58, -40})
                          .bend({0, -54}, {-58, -40})
                          .close();
    const Path brim = Path::blob(
        {{-114, -22}, {-64, -50}, {0, -56}, {64, -50}, {114, -30}, {62, -20}, {0, -27}, {-62, -18}});
    // Here the brim comes before the cone, the other way round than on the tricorn, because the
    // cone rises out of it in front.
    shadeBelow(canvas, brim);
    part(canvas, brim, felt);
    canvas.inside(brim, [&] { canvas.stroke(brim, Tone{lit(felt, 0.4), 0.7}, 5); });
    part(canvas, cone, felt, 0.42);
    canvas.inside(cone, [&] {
        // The stars are bounded by the cone, as are the creases and the ribbon, so they may be
        // placed near its edge.
        for (Point at : {Point{-26, -84}, {14, -112}, {30, -82}})
            canvas.fill(Path::star(at, 5, 4, 0.35), Tone{look.trim, 0.85});
        crease(canvas, Path().move({-34, -96}).bend({0, -88}, {26, -104}), felt, 2.4);
        crease(canvas, Path().move({52, -74}).bend({30, -84}, {8, -78}), felt, 2.4);
        // Outlined like the straw hat's ribbon: 19 under 15 leaves 2 on either side. Its ends
        // reach past the cone and are cut off there.
        canvas.stroke(Path().move({-66, -42}).bend({0, -60}, {66, -42}), lineOf(look.trim), 19);
        canvas.stroke(Path().move({-66, -42}).bend({0, -60}, {66, -42}), look.trim, 15);
    });
    golden(canvas, Path::star({-8, -53}, 13), {.outline = 2});
}

// A cap with a brim that is turned up behind, and a long feather.
void hunter(Canvas& canvas, const Look& look) {
    // A quarter of green goes into the cloth's colour, so the cap still matches its outfit.
    const Color felt = mix(look.cloth, 0x2E5A3A, 0.25);
    const Path cap = Path()
                         .move({-66, -24})
                         .curve({-70, -80}, {-30, -118}, {16, -112})
                         .curve({54, -106}, {66, -66}, {66, -24})
                         .close();
    part(canvas, cap, felt);
    canvas.inside(cap, [&] { crease(canvas, Path().move({-36, -92}).bend({6, -74}, {44, -92}), felt, 2.6); });
    // Goes between cap and brim; the upturned brim then covers its root.
    feather(canvas, {34, -50}, {60, -124}, {112, -120}, mix(look.trim, 0xFF5A3A, 0.45), 22);
    const Path brim = Path()
                          .move({-98, -16})
                          .curve({-66, -40}, {-30, -56}, {10, -58})
                          .curve({44, -58}, {66, -62}, {84, -70})
                          .curve({84, -40}, {70, -18}, {58, -16})
                          .curve({20, -38}, {-40, -34}, {-98, -16})
                          .close();
    shadeBelow(canvas, brim);
    part(canvas, brim, lit(felt, 0.12));
    canvas.inside(brim, [&] { canvas.stroke(brim, Tone{look.trim, 0.9}, 5); });
}

// Takes nothing from the look, so this hat is the same on everybody.
void leaf(Canvas& canvas, const Look&) {
    const Color green = 0x6CB545;
    const Path blade = Path()
                           .move({-100, -2})
                           .curve({-92, -70}, {-40, -122}, {24, -108})
                           .curve({70, -98}, {98, -60}, {110, -14})
                           .line({84, -30})
                           .line({74, -14})
                           .line({54, -36})
                           .bend({20, -44}, {-6, -42})
                           .line({-16, -28})
                           .line({-30, -38})
                           .bend({-66, -26}, {-100, -2})
                           .close();
    shadeBelow(canvas, blade);
    part(canvas, blade, green);
    canvas.inside(blade, [&] {
        const Path rib = Path().move({-104, 0}).curve({-60, -70}, {20, -90}, {112, -12});
        for (double x = -70; x < 90; x += 18) {
            // Follows the middle rib closely enough for the veins to spring from it: -66 at x = 0,
            // and about -37 at x = -70. If the rib's curve changes, this has to change with it.
            const double top = -66 + x * x * 0.006;
            crease(canvas, Path().move({x, top}).bend({x + 8, top - 20}, {x + 26, top - 40}), green);
            crease(canvas, Path().move({x, top}).bend({x + 8, top + 16}, {x + 6, top + 40}), green);
        }
        // Painted over the veins to cover the points where they start.
        canvas.stroke(rib, lit(green, 0.6), 5);
    });
    part(canvas, Path::blade({104, -20}, {118, -10}, {122, 6}, 7), shaded(green, 0.2));
}

// A hood with the face of a small tiger.
void tiger(Canvas& canvas, const Look&) {
    const Color fur = 0xF29A3A;
    const Color stripe = 0x4A2A28;
    for (double side : {-1.0, 1.0}) {
        // The ears come before the hood, which hides their lower parts.
        part(canvas, Path::circle({44 * side, -86}, 19), fur);
        canvas.fill(Path::circle({44 * side, -84}, 10), Color{0xFFE6CC});
    }
    const Path hood = dome(98, -44);
    shadeBelow(canvas, hood);
    part(canvas, hood, fur);
    canvas.inside(hood, [&] {
        // Stripes and eyes are given once and mirrored by the sign of `side`.
        for (double side : {-1.0, 1.0}) {
            canvas.fill(Path::blade({70 * side, -58}, {52 * side, -58}, {36 * side, -50}, 9, 0.3), stripe);
            canvas.fill(Path::blade({72 * side, -38}, {58 * side, -38}, {46 * side, -32}, 8, 0.3), stripe);
            canvas.fill(Path::blade({12 * side, -98}, {12 * side, -88}, {8 * side, -76}, 7, 0.3), stripe);
            canvas.fill(Path::oval({21 * side, -62}, 4.6, 6), stripe);
            // The shift of -1.4 is not multiplied by `side`, so both eyes catch the light on the
            // same side.
            canvas.fill(Path::circle({21 * side - 1.4, -64.5}, 1.6), Color{0xFFFFFF});
        }
        canvas.fill(Path::blade({0, -100}, {0, -90}, {0, -74}, 7, 0.3), stripe);
        // The muzzle has to come before the nose, which lies on its upper part.
        canvas.fill(Path::oval({0, -45}, 17, 11), Color{0xFFF3E0});
        canvas.fill(Path::oval({0, -53}, 5.4, 3.8), stripe);
    });
}

} // namespace

std::span<const HatRow> clothHats() {
    // A span does not own its rows. They are static so that they outlast the call; a plain local
    // array would be gone by the time the caller reads it.
    static constexpr HatRow kHats[] = {
        {Hat::Bandana, {94, bandana, nullptr, true}},  {Hat::Straw, {102, straw, nullptr, true}},
        {Hat::Tricorn, {116, tricorn, nullptr, true}}, {Hat::Witch, {136, witch, nullptr, true}},
        {Hat::Hunter, {122, hunter, nullptr, true}},   {Hat::Leaf, {112, leaf, nullptr, true}},
        {Hat::Tiger, {106, tiger, nullptr, true}},
    };
    return kHats;
}

} // namespace content::figure
