/*
 * Paints four outfits for wanderers and hands them out by Outfit value. Each Costume joins a
 * sleeve lambda to a body painter and a neck or shoulder painter, and one of them adds a fourth
 * entry for gear. Two outfits share a helper that lays bare skin and, depending on the figure, a
 * chest band before anything else. Painters work from Look and Frame alone, and what is painted
 * later covers what came before.
 */
#include <cmath>

#include "content/figures/Tailor.h"

namespace content::figure {
namespace {

using namespace palette;

void quiver(Canvas& canvas, const Look& look, const Frame& f) {
    // One sign flips both the offset and the tilt, so the quiver changes shoulder with the hand.
    // With shoulders 50 it sits at x = -40 for a right-handed figure and 40 for a left-handed one.
    const double side = look.isLeftHanded ? 1 : -1;
    canvas.placed({.at = {f.shoulders * 0.8 * side, 96}, .turns = 0.06 * side}, [&] {
        // Coordinates here are local to the placed origin. The shafts run down to y 10, while the
        // box painted after them starts at -14 and hides their lower ends.
        for (double x : {-9.0, 0.0, 9.0}) {
            canvas.stroke(Path::lines({{x, -20}, {x, 10}}), lineOf(kWoodLight), 5);
            canvas.stroke(Path::lines({{x, -20}, {x, 10}}), Color{0xF2DDB0}, 2.4);
            part(canvas, Path::polygon({{x, -48}, {x + 6, -40}, {x + 5, -22}, {x - 5, -22}, {x - 6, -40}}),
                 x == 0 ? 0xFFF6E6 : look.trim);
        }
        part(canvas, Path::box({-17, -14, 34, 80}, 8), kWood);
        part(canvas, Path::box({-19, -16, 38, 12}, 5), kWoodLight);
    });
}

void ranger(Canvas& canvas, const Look& look, const Frame& f) {
    const Path tunic = garment(f, 50, 24);
    part(canvas, tunic, look.cloth);
    folds(canvas, tunic, look.cloth);
    canvas.inside(tunic, [&] {
        // The strap runs from one shoulder to past the opposite side of the waist; its overshoot
        // is cut by the clip to the tunic.
        const Path strap = Path::lines({{-f.shoulders, 96}, {f.waist + 14, 226}});
        canvas.stroke(strap, lineOf(kWood), 19);
        canvas.stroke(strap, kWood, 14);
        canvas.stroke(strap, Tone{kWoodLight, 0.9}, 1.6);
        part(canvas, Path::box({-120, 198, 240, 17}), kWoodDark);
    });
    // Painted outside the clip and after the belt, the buckle spans y 195 to 216 and so stands
    // slightly proud of the belt's 198 to 215.
    part(canvas, Path::box({-10, 195, 21, 21}, 4), look.trim);
}

void hood(Canvas& canvas, const Look& look, const Frame& f) {
    const double wide = f.shoulders * 0.9;
    // One closed outline: out over one shoulder, along the lower edge through the point at (0,
    // 136), back over the other, then round the neck opening. With shoulders 50 the edge ends 45
    // from the middle.
    const Path cloth = Path()
                           .move({-20, 72})
                           .curve({-wide, 66}, {-wide - 12, 92}, {-wide, 110})
                           .curve({-30, 118}, {-12, 126}, {0, 136})
                           .curve({12, 126}, {30, 118}, {wide, 110})
                           .curve({wide + 12, 92}, {wide, 66}, {20, 72})
                           .curve({22, 96}, {8, 108}, {0, 112})
                           .curve({-8, 108}, {-22, 96}, {-20, 72})
                           .close();
    part(canvas, cloth, shaded(look.cloth, 0.25));
    // These points repeat the lower edge of the hood, so a change to one needs the same change in
    // the other.
    hem(canvas, cloth,
        Path()
            .move({-wide, 110})
            .curve({-30, 118}, {-12, 126}, {0, 136})
            .curve({12, 126}, {30, 118}, {wide, 110}),
        look.trim, 4);
    part(canvas, Path::blade({0, 118}, {8, 128}, {2, 146}, 12), kLeaf);
    // The button covers the root of the leaf, which starts 2 above its centre.
    button(canvas, {0, 120}, 5);
}

void dancer(Canvas& canvas, const Look& look, const Frame& f) {
    bareChest(canvas, look, f);
    // The neckline dips to (0, 124) and leaves the skin painted before it visible above. The sides
    // follow shoulders, waist and hips with small allowances, mirrored by hand, so edit both sides
    // together.
    const Path top = Path()
                         .move({-f.shoulders + 3, 116})
                         .curve({-34, 104}, {-14, 112}, {0, 124})
                         .curve({14, 112}, {34, 104}, {f.shoulders - 3, 116})
                         .curve({f.shoulders - 8, 136}, {f.waist, 152}, {f.waist + 1, 174})
                         .curve({f.waist, 196}, {f.hips, 206}, {f.hips + 5, kHips})
                         .line({-f.hips - 5, kHips})
                         .curve({-f.hips, 206}, {-f.waist, 196}, {-f.waist - 1, 174})
                         .curve({-f.waist, 152}, {-f.shoulders + 8, 136}, {-f.shoulders + 3, 116})
                         .close();
    part(canvas, top, look.cloth);
    folds(canvas, top, look.cloth);
    // Follows the neckline of the top point for point; keep the two in step.
    hem(canvas, top,
        Path()
            .move({-f.shoulders + 3, 116})
            .curve({-34, 104}, {-14, 112}, {0, 124})
            .curve({14, 112}, {34, 104}, {f.shoulders - 3, 116}),
        look.trim, 7);
    canvas.inside(top, [&] { part(canvas, Path::box({-120, 182, 240, 13}), look.trim); });
    // Nine buttons spread with the waist: for a waist of 40 the outermost lie at 38.4. At y 199
    // with radius 3.4 they clear the sash, which ends at 195.
    for (int i = -4; i <= 4; ++i)
        button(canvas, {i * f.waist * 0.24, 199}, 3.4);
}

void necklace(Canvas& canvas, const Look& look, const Frame&) {
    const Path chain = Path().move({-30, 84}).bend({0, 120}, {30, 84});
    // The 6 wide line leaves 1.5 of outline on either side of the 3 wide chain.
    canvas.stroke(chain, lineOf(look.trim), 6);
    canvas.stroke(chain, look.trim, 3);
    gem(canvas, {0, 106}, 6, kCoral);
}

// Shared base of two outfits. It must run first, since it paints skin, and it stops there for male
// figures; others also get a band in the trim colour.
void chest(Canvas& canvas, const Look& look, const Frame& f) {
    bareChest(canvas, look, f);
    if (look.isMale())
        return;
    const Path band = Path()
                          .move({-f.shoulders + 4, 120})
                          .curve({-30, 112}, {-10, 116}, {0, 124})
                          .curve({10, 116}, {30, 112}, {f.shoulders - 4, 120})
                          .line({f.waist + 6, 160})
                          .bend({0, 170}, {-f.waist - 6, 160})
                          .close();
    part(canvas, band, look.trim);
}

void islander(Canvas& canvas, const Look& look, const Frame& f) {
    chest(canvas, look, f);
    for (double side : {-1.0, 1.0}) {
        // Every x is multiplied by side, so one set of numbers gives both halves. At the bottom
        // the inner edge lies at half the waist, which leaves a gap of 40 for a waist of 40.
        const Path vest = Path()
                              .move({26 * side, 80})
                              .line({f.shoulders * side, 90})
                              .curve({(f.shoulders + 4) * side, 110}, {f.shoulders * side, 124},
                                     {(f.waist + 4) * side, 174})
                              .line({(f.hips + 6) * side, 226})
                              .line({(f.waist * 0.5) * side, 220})
                              .curve({(f.waist * 0.7) * side, 160}, {40 * side, 120}, {26 * side, 80})
                              .close();
        part(canvas, vest, look.cloth);
        hem(canvas, vest, vest, look.trim, 5);
    }
    // Comes after both halves so that the cloth lies over the vest.
    wrap(canvas, f, 200, kCoral);
}

void garland(Canvas& canvas, const Look& look, const Frame&) {
    for (int i = -4; i <= 4; ++i) {
        // The square lifts the ends into a hanging curve: i = 0 gives (0, 114) and i = 4 gives
        // (37.6, 88.4).
        const Point at{i * 9.4, 114 - i * i * 1.6};
        if (look.isMale()) {
            part(canvas, Path::polygon({at + Point{-5, -5}, at + Point{5, -5}, at + Point{0, 12}}), 0xFFF6E2);
        } else {
            // For negative odd i the remainder is -1, which still counts as true, so the colours
            // alternate on both sides.
            part(canvas, Path::star(at, 10, 5, 0.6), i % 2 ? 0xFFFFFF : 0xFF8AA8, 0.2);
            canvas.fill(Path::circle(at, 2.6), kGold);
        }
    }
}

// Painted skin under a mantle of leaves, for those who talk with the wild.
void wild(Canvas& canvas, const Look& look, const Frame& f) {
    chest(canvas, look, f);
    wrap(canvas, f, 196, look.cloth);
}

void leaves(Canvas& canvas, const Look& look, const Frame& f) {
    const Color green = mix(look.cloth, kLeaf, 0.55);
    // The back row goes first, darker and 18 longer, so that it peeks out below the front row.
    for (int row : {1, 0}) {
        for (double side : {-1.0, 1.0}) {
            // Working from the shoulder inwards lets each leaf overlap its outer neighbour.
            for (int i = 4; i >= 0; --i) {
                const double t = i / 4.0;
                const Point from{(14 + t * (f.shoulders - 8)) * side, 84 + t * 10};
                // Outer leaves splay more. With shoulders 50, i = 4 runs from (56, 94) to (87,
                // 124) in the front row and to (87, 142) in the back row.
                const Point to = from + Point{(5 + t * 26) * side, 36 - t * 6 + row * 18};
                part(canvas, Path::blade(from, (from + to) * 0.5 + Point{9 * side, -4}, to, 21, 0.5),
                     row ? shaded(green, 0.22) : green);
                // The vein covers the middle 60 percent of the leaf, leaving both tips plain.
                canvas.stroke(Path::lines({from + (to - from) * 0.2, from + (to - from) * 0.8}),
                              Tone{lit(green, 0.5), 0.8}, 1.4);
            }
        }
    }
    // The outer beads sit 11 higher, at y 93, to follow the neck; the middle one at 104 is coral.
    for (double x : {-22.0, 0.0, 22.0})
        part(canvas, Path::oval({x, 104 - std::abs(x) * 0.5}, 8, 10), x == 0 ? kCoral : 0xFFF6E2, 0.3);
}

// The fourth entry, used just here in this group, is the quiver. It has the same signature as the
// other painters, so its place in the list is what gives it its role.
constexpr Costume kRanger{[](const Look& look) {
                              return Sleeve{
                                  .length = 0.9, .cloth = look.cloth, .cuff = Cuff::Bracer, .trim = kWood};
                          },
                          ranger, hood, quiver};
constexpr Costume kDancer{
    [](const Look& look) {
        return Sleeve{.length = 0, .cuff = Cuff::Band, .trim = look.trim, .puff = lit(look.cloth, 0.4)};
    },
    dancer, necklace};
constexpr Costume kIslander{
    [](const Look& look) { return Sleeve{.length = 0, .cuff = Cuff::Band, .trim = look.cloth}; }, islander,
    garland};
constexpr Costume kWild{
    [](const Look& look) { return Sleeve{.length = 0, .cuff = Cuff::Wraps, .trim = look.trim}; }, wild,
    leaves};

} // namespace

// Same contract as the other outfit lookups: a pointer to a lasting constant, or null when the
// outfit belongs elsewhere.
const Costume* travellerOf(Outfit outfit) {
    switch (outfit) {
        case Outfit::Ranger:
            return &kRanger;
        case Outfit::Dancer:
            return &kDancer;
        case Outfit::Islander:
            return &kIslander;
        case Outfit::Wild:
            return &kWild;
        default:
            return nullptr;
    }
}

} // namespace content::figure
