/*
 * Paints the clothes of five fighting outfits and finds them by Outfit value. An outfit is a
 * constant Costume that ties a lambda, which derives the sleeve from the figure's colours, to a
 * painter for the body garment and, for three of the five, a second painter for shoulders or neck.
 * The painters keep no state: colours come mainly from Look and measurements from Frame. Later
 * calls cover earlier ones, so the order of calls is the order of layers.
 */
#include "content/figures/Tailor.h"

namespace content::figure {
namespace {

using namespace palette;

// Breastplate, pauldrons and sleeves take their tone from here, so they keep matching when the
// blend changes.
Color steelOf(const Look& look) {
    return mix(look.steel, look.cloth, 0.28);
}

void armour(Canvas& canvas, const Look& look, const Frame& f) {
    const Color steel = steelOf(look);
    const Path plate = garment(f, 14, 28);
    part(canvas, plate, steel, 0.42);
    canvas.inside(plate, [&] {
        // The outline reaches 8 past the shoulders and waist on purpose; the clip to the plate
        // trims the surplus.
        const Path chest = Path()
                               .move({-f.shoulders - 8, 80})
                               .line({0, 70})
                               .line({f.shoulders + 8, 80})
                               .line({f.waist + 8, 150})
                               .curve({30, 178}, {10, 172}, {0, 164})
                               .curve({-10, 172}, {-30, 178}, {-f.waist - 8, 150})
                               .close();
        part(canvas, chest, lit(steel, 0.12), 0.36);
        canvas.fill(Path::blade({-f.shoulders * 0.5, 98}, {-f.shoulders * 0.8, 128},
                                {-f.shoulders * 0.4, 158}, 13, 0.5),
                    Tone{0xFFFFFF, 0.5});
        // The ends lie at y - 4 and the control point at y + 14, so the seam sags as if round a
        // belly: 186 and 204 for the first one. The span of 180 relies on the clip.
        for (double y : {190.0, 212.0})
            canvas.stroke(Path().move({-90, y - 4}).bend({0, y + 14}, {90, y - 4}), lineOf(steel), 2.4);
        canvas.stroke(Path::lines({{0, 92}, {0, 164}}), Tone{lineOf(steel), 0.7}, 2);
    });
}

void pauldrons(Canvas& canvas, const Look& look, const Frame& f) {
    const Color steel = steelOf(look);
    const Path gorget = Path()
                            .move({-30, 76})
                            .curve({-14, 92}, {14, 92}, {30, 76})
                            .line({40, 90})
                            .curve({18, 112}, {-18, 112}, {-40, 90})
                            .close();
    part(canvas, gorget, look.trim, 0.42);
    gem(canvas, {0, 126}, 9, look.cloth);
    // Plates grow with the arm they cover: an arm of 30 gives 0.6 + 0.42 = 1.02.
    const double size = 0.6 + f.arm * 0.014;
    for (double side : {-1.0, 1.0}) {
        // The lower plate goes first so that the upper one overlaps it.
        for (double drop : {20.0, 0.0}) {
            const double x = f.shoulders * side;
            // Multiplying the x offsets by side mirrors the plate. With shoulders 50 and size 1
            // the inner tip lands at 20 or -20 and the outer edge at 88 or -88.
            const Path path = Path()
                                  .move({x - 30 * side * size, 94 + drop})
                                  .curve({x - 20 * side, 66 + drop}, {x + 34 * side * size, 68 + drop},
                                         {x + 38 * side * size, 114 + drop})
                                  .curve({x + 16 * side, 104 + drop}, {x - 8 * side, 106 + drop},
                                         {x - 30 * side * size, 94 + drop})
                                  .close();
            part(canvas, path, steel, 0.42);
            // Passing the same path as shape and as line runs the trim round the whole plate.
            hem(canvas, path, path, look.trim, 6);
        }
    }
}

void mage(Canvas& canvas, const Look& look, const Frame& f) {
    const Path robe = garment(f, 36, 24);
    part(canvas, robe, look.cloth);
    folds(canvas, robe, look.cloth);
    const Path front =
        Path().move({0, 112}).line({-13, 128}).line({-16, kHips}).line({16, kHips}).line({13, 128}).close();
    canvas.inside(robe, [&] { canvas.fill(front, lit(look.cloth, 0.6)); });
    // The trim hides the edge of the front panel. Both end at x = 16 on the hips and nearly meet
    // at the chest, so move the two sets of points together.
    for (double side : {-1.0, 1.0})
        hem(canvas, robe, Path::lines({{24 * side, 78}, {11 * side, 126}, {16 * side, kHips}}), look.trim, 5);
    for (double y : {150.0, 176.0, 202.0})
        canvas.fill(Path::star({0, y}, 7, 4, 0.35), look.trim);
}

void cape(Canvas& canvas, const Look& look, const Frame& f) {
    const Color color = shaded(look.cloth, 0.24);
    // Only the left half is spelled out; the right is its mirror image about x = 0. The outer edge
    // allows for the arm: shoulders 50 and arm 20 put it at 50 + 14 = 64 from the middle.
    const Path half = Path()
                          .move({-24, 80})
                          .curve({-56, 84}, {-f.shoulders - 16, 92}, {-f.shoulders - f.arm * 0.7, 128})
                          .curve({-50, 136}, {-20, 130}, {-8, 122})
                          .close();
    for (const Path& side : {half, half.mirrored(0)}) {
        part(canvas, side, color);
        hem(canvas, side, side, look.trim, 4);
    }
    // Collar flaps rise from y 104 to 54 and are painted after the cape, so they cover its inner
    // edge.
    for (double side : {-1.0, 1.0})
        part(canvas,
             Path()
                 .move({8 * side, 104})
                 .line({18 * side, 80})
                 .line({46 * side, 54})
                 .curve({58 * side, 70}, {52 * side, 92}, {36 * side, 106})
                 .close(),
             lit(color, 0.1));
    // The halves end at x = -8 and 8, and a gem of radius 9 bridges that gap like a clasp.
    gem(canvas, {0, 120}, 9, look.iris);
}

void shadow(Canvas& canvas, const Look& look, const Frame& f) {
    const Color dark = mix(look.cloth, 0x1C2030, 0.6);
    const Path suit = garment(f, 20, 24);
    part(canvas, suit, dark);
    canvas.inside(suit, [&] {
        for (double side : {-1.0, 1.0}) {
            // Negating the waist end sends each strap to the opposite hip. With shoulders and
            // waist equal they cross at y 158, midway between 90 and 226, which is where the gem
            // sits; broader shoulders lower the crossing.
            const Path strap = Path::lines({{f.shoulders * side, 90}, {-f.waist * side, 226}});
            // The wider dark stroke survives as an outline of 2 on either side of the 11 wide
            // strap.
            canvas.stroke(strap, lineOf(look.cloth), 15);
            canvas.stroke(strap, look.cloth, 11);
            canvas.stroke(strap.moved({-2, -2}), Tone{lit(look.cloth, 0.4), 0.7}, 1.6);
        }
    });
    gem(canvas, {0, 158}, 8, look.trim);
}

void scarf(Canvas& canvas, const Look& look, const Frame&) {
    const Color cloth = shaded(look.iris, 0.06);
    // The loose end is painted before the loop, which then hides where it starts.
    part(canvas, spiked({{26, 96}, {70, 108}, {116, 96}, {106, 118}, {130, 128}, {92, 142}, {48, 130}}, 0.12),
         cloth);
    const Path wound = Path()
                           .move({-38, 62})
                           .curve({-66, 76}, {-60, 114}, {-30, 120})
                           .curve({-10, 126}, {14, 126}, {34, 118})
                           .curve({62, 110}, {64, 76}, {38, 62})
                           .curve({20, 80}, {-20, 80}, {-38, 62})
                           .close();
    part(canvas, wound, cloth);
    canvas.inside(wound, [&] {
        for (double y : {84.0, 99.0})
            canvas.stroke(Path().move({-60, y - 8}).bend({0, y + 20}, {60, y - 10}), shadeOf(cloth, 0.55),
                          2.6);
    });
}

// Crossed over the chest and held by a broad belt.
void kimono(Canvas& canvas, const Look& look, const Frame& f) {
    // Painted first, this white layer shows just where the robe above leaves it bare.
    part(canvas, garment(f, 40, 22), 0xFFFFFF, 0.2);
    const Path robe = garment(f, 62, 25);
    part(canvas, robe, look.cloth);
    folds(canvas, robe, look.cloth);
    canvas.inside(robe, [&] {
        for (Point at : {Point{-42, 124}, {38, 136}, {-30, 226}, {40, 222}, {-56, 160}}) {
            // Five petals, each a circle 5 above the centre turned by a further fifth of a turn.
            // With radius 4 they stop 1 short of the centre, and the coral dot of 2.2 closes that
            // hole.
            for (int i = 0; i < 5; ++i)
                canvas.fill(Path::circle(at + Point{0, -5}, 4).turned(i / 5.0, at),
                            Tone{lit(look.trim, 0.45), 0.95});
            canvas.fill(Path::circle(at, 2.2), kCoral);
        }
    });
    // The order decides which edge lies on top: the one starting at x = -25 and crossing to 34 is
    // painted last.
    for (double side : {1.0, -1.0})
        hem(canvas, robe,
            Path().move({25 * side, 74}).curve({20 * side, 116}, {-4 * side, 146}, {-34 * side, 178}),
            lit(look.trim, 0.35), 11);
    // Centred on the body: a waist of 40 gives x = -52 and width 104. The cord at y 190 and the
    // clasp are both centred on the belt's height, 172 to 208.
    const Path belt = Path::box({-f.waist - 12, 172, f.waist * 2 + 24, 36});
    const Color silk = mix(look.iris, kCrimson, 0.35);
    canvas.inside(robe, [&] {
        part(canvas, belt, silk);
        canvas.stroke(Path::lines({{-100, 190}, {100, 190}}), kGold, 5);
    });
    part(canvas, Path::box({-9, 182, 18, 16}, 6), kGold);
}

void fighter(Canvas& canvas, const Look& look, const Frame& f) {
    const Path jacket = garment(f, 74, 26);
    // The skin has to come before the jacket, which then covers all but its opening.
    bareChest(canvas, look, f);
    part(canvas, jacket, look.cloth);
    folds(canvas, jacket, look.cloth);
    for (double side : {1.0, -1.0})
        hem(canvas, jacket, Path().move({25 * side, 76}).curve({22 * side, 120}, {0, 160}, {-40 * side, 196}),
            look.trim, 12);
    // The belt starts at y 192 and so hides the ends of the lapels at 196.
    canvas.inside(jacket, [&] { part(canvas, Path::box({-120, 192, 240, 20}), kCrimson); });
    part(canvas, Path::blade({4, 204}, {26, 214}, {24, 246}, 16), kCrimson);
    part(canvas, Path::blade({-4, 204}, {-22, 216}, {-16, 246}, 16), kCrimson);
    // The knot comes last to cover the roots of both belt ends.
    part(canvas, Path::oval({0, 203}, 10, 9), kCrimson);
}

// Entries are positional: sleeve, body, then shoulder or neck piece. The two painters share one
// signature, so swapping them would still compile.
constexpr Costume kArmour{
    [](const Look& look) {
        const Color steel = steelOf(look);
        return Sleeve{
            .cloth = shaded(steel, 0.2), .cuff = Cuff::Plate, .trim = steel, .glove = shaded(steel, 0.3)};
    },
    armour, pauldrons};
constexpr Costume kMage{
    [](const Look& look) { return Sleeve{.cloth = look.cloth, .cuff = Cuff::Flared, .trim = look.trim}; },
    mage, cape};
constexpr Costume kShadow{
    [](const Look& look) {
        // This must stay the same blend as in the suit painter, or the arms would stand out from
        // the body.
        const Color dark = mix(look.cloth, 0x1C2030, 0.6);
        return Sleeve{.cloth = dark, .cuff = Cuff::Wraps, .trim = look.cloth, .glove = lit(dark, 0.08)};
    },
    shadow, scarf};
constexpr Costume kKimono{[](const Look& look) {
                              return Sleeve{
                                  .cloth = look.cloth, .cuff = Cuff::Flared, .trim = lit(look.trim, 0.35)};
                          },
                          kimono};
constexpr Costume kFighter{
    [](const Look&) { return Sleeve{.length = 0, .cuff = Cuff::Wraps, .trim = 0xF4EAD2}; }, fighter};

} // namespace

// The result points to a constant that lives as long as the program, so nobody frees it. For
// outfits outside this group it is null, which a caller must check.
const Costume* fighterOf(Outfit outfit) {
    switch (outfit) {
        case Outfit::Armour:
            return &kArmour;
        case Outfit::Mage:
            return &kMage;
        case Outfit::Shadow:
            return &kShadow;
        case Outfit::Kimono:
            return &kKimono;
        case Outfit::Fighter:
            return &kFighter;
        default:
            return nullptr;
    }
}

} // namespace content::figure
