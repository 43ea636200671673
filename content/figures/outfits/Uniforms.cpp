/*
 * Paints four outfits of seafarers and gentry and returns them by Outfit value. Each is a constant
 * Costume of a sleeve lambda, a body painter and, except for one, a painter for neck or shoulders.
 * Garments are built from the inside out, shirt before coat and coat before trimmings, because
 * later paint covers earlier paint. Stripes, straps and other details that run past the body are
 * clipped to a garment or torso outline.
 */
#include <cmath>

#include "content/figures/Tailor.h"
#include "content/kit/Frames.h"

namespace content::figure {
namespace {

using namespace palette;

// Shared by shirts and their sleeves, so arm and body stay the same white.
constexpr Color kLinen = 0xF8F4EA;

void sailor(Canvas& canvas, const Look& look, const Frame& f) {
    const Path shirt = garment(f, 44, 25);
    part(canvas, shirt, kLinen, 0.22);
    canvas.inside(shirt, [&] {
        // A stripe of 6 every 17 leaves 11 of linen between. The ends at 100 either way lie beyond
        // the shirt and are clipped.
        for (double y = 118; y < kHips; y += 17)
            canvas.stroke(Path().move({-100, y}).bend({0, y + 12}, {100, y}), look.cloth, 6);
    });
}

void neckerchief(Canvas& canvas, const Look& look, const Frame& f) {
    // The collar scales with the shoulders: 50 gives 42 for its outer corner. The fixed points
    // near the neck do not move.
    const double wide = f.shoulders * 0.84;
    const Path collar = Path()
                            .move({-24, 78})
                            .line({0, 126})
                            .line({24, 78})
                            .line({wide, 90})
                            .line({wide - 5, 120})
                            .line({0, 152})
                            .line({-wide + 5, 120})
                            .line({-wide, 90})
                            .close();
    part(canvas, collar, look.cloth);
    // The braid keeps inside the collar's edge: 7 in at the top corners and 8 above the point at y
    // 152. Changes to the collar must be carried over here.
    canvas.stroke(
        Path::lines({{-wide + 7, 95}, {-wide + 11, 116}, {0, 144}, {wide - 11, 116}, {wide - 7, 95}}),
        Color{0xFFFFFF}, 2.4);
    part(canvas,
         spiked({{-5, 134},
                 {-26, 168},
                 {-14, 166},
                 {-8, 180},
                 {0, 146},
                 {8, 180},
                 {14, 166},
                 {26, 168},
                 {5, 134}},
                0.05),
         kCoral);
    // The knot spans y 127 to 141 and hides where the two tails meet at 134, so it has to come
    // last.
    part(canvas, Path::box({-8, 127, 16, 14}, 5), kCoral);
}

// Needs no Look or Frame because its size and colour are fixed. It belongs between shirt and coat:
// the coat fronts then overlap its sides.
void jabot(Canvas& canvas) {
    part(canvas,
         spiked({{-14, 88},
                 {-22, 108},
                 {-11, 107},
                 {-17, 132},
                 {0, 124},
                 {17, 132},
                 {11, 107},
                 {22, 108},
                 {14, 88},
                 {0, 94}},
                0.08),
         0xFFFFFF, 0.2);
}

void captain(Canvas& canvas, const Look& look, const Frame& f) {
    part(canvas, garment(f, 20, 20), kLinen, 0.2);
    jabot(canvas);
    // The left front of the coat. Its inner edge runs from x = -24 at the neck to -12 at the hips,
    // so the mirrored pair leaves an opening that narrows from 48 to 24.
    const Path half = Path()
                          .move({-24, 77})
                          .curve({-f.shoulders * 0.7, 80}, {-f.shoulders - 3, 88}, {-f.shoulders - 4, 100})
                          .curve({-f.shoulders, 126}, {-f.waist - 5, 150}, {-f.waist - 4, 174})
                          .curve({-f.waist - 4, 196}, {-f.hips - 6, 206}, {-f.hips - 10, kHips})
                          .line({-12, kHips})
                          .curve({-10, 190}, {-18, 140}, {-24, 77})
                          .close();
    // The coat is mirrored as a path, while the lapel and buttons are mirrored by multiplying x
    // with side; both need the same notion of which side is being painted.
    for (bool isRight : {false, true}) {
        const double side = isRight ? 1 : -1;
        const Path coat = isRight ? half.mirrored(0) : half;
        part(canvas, coat, look.cloth);
        folds(canvas, coat, look.cloth);
        // Starts 1 nearer the middle than the coat's edge at the neck, so it covers that edge.
        const Path lapel = Path()
                               .move({23 * side, 76})
                               .line({46 * side, 88})
                               .line({42 * side, 118})
                               .line({50 * side, 122})
                               .line({15 * side, 190})
                               .curve({17 * side, 150}, {19 * side, 110}, {23 * side, 76})
                               .close();
        part(canvas, lapel, shaded(look.cloth, 0.3));
        hem(canvas, lapel, lapel, look.trim, 4);
        for (double y : {150.0, 176.0, 202.0})
            button(canvas, {(f.waist * 0.55 + 6) * side, y});
    }
}

void epaulettes(Canvas& canvas, const Look& look, const Frame& f) {
    for (double side : {-1.0, 1.0}) {
        const Point at{f.shoulders * side, 91};
        // The pad widens with the arm: an arm of 20 gives a half width of 28.
        const double half = 22 + f.arm * 0.3;
        // Seven tassels at a quarter of the half width apart. For 28 that is 7, less than their
        // width of 8, so they overlap, and they reach 25 from the centre, still under the pad.
        for (int i = -3; i <= 3; ++i)
            part(canvas, Path::box({at.x + i * half * 0.25 - 4, at.y + 3, 8, 22}, 4), look.trim, 0.45);
        // Painted last to hide the tops of the tassels.
        part(canvas, Path::oval(at, half, 12), look.trim, 0.45);
    }
}

// An open shirt under a bodice, with a sash: for whoever sails under his own flag.
void corsair(Canvas& canvas, const Look& look, const Frame& f) {
    // Skin, shirt, collar, bodice, sash and strap follow in that order, each lying over the one
    // before.
    bareChest(canvas, look, f);
    const Path shirt = garment(f, 70, 28);
    part(canvas, shirt, kLinen, 0.24);
    folds(canvas, shirt, kLinen);
    for (double side : {-1.0, 1.0})
        part(canvas,
             Path()
                 .move({26 * side, 77})
                 .line({52 * side, 88})
                 .line({34 * side, 122})
                 .line({4 * side, 146})
                 .close(),
             0xFFFFFF, 0.2);
    const Path bodice = Path()
                            .move({-f.waist - 6, 150})
                            .curve({-30, 140}, {-14, 152}, {0, 160})
                            .curve({14, 152}, {30, 140}, {f.waist + 6, 150})
                            .line({f.waist + 3, 212})
                            .line({-f.waist - 3, 212})
                            .close();
    part(canvas, bodice, look.cloth);
    // Slanted laces that rise or fall 5 about each y; the lowest ends at 203, inside the bodice's
    // 212.
    for (double y : {170.0, 184.0, 198.0})
        canvas.stroke(Path::lines({{-9, y - 5}, {9, y + 5}}), look.trim, 3);
    wrap(canvas, f, 204, kCrimson);
    const Path strap = Path().move({-f.shoulders + 8, 86}).bend({0, 140}, {f.waist + 8, 196});
    // Clipped to the torso rather than the shirt, so the strap ends at the body's own outline.
    canvas.inside(torso(f), [&] {
        canvas.stroke(strap, lineOf(kWood), 16);
        canvas.stroke(strap, kWood, 12);
        canvas.stroke(strap, Tone{kWoodLight, 0.9}, 1.6);
    });
    // Turned by 0.11 of a full turn, roughly 40 degrees, so that the buckle leans with the strap.
    part(canvas, Path::box({-8, 116, 17, 17}, 4).turned(0.11, {0, 124}), kGold);
}

void noble(Canvas& canvas, const Look& look, const Frame& f) {
    const Path coat = garment(f, 30, 22);
    part(canvas, coat, look.cloth);
    const Path front = Path().move({-20, 80}).line({20, 80}).line({24, kHips}).line({-24, kHips}).close();
    canvas.inside(coat, [&] {
        canvas.fill(front, lit(look.cloth, 0.42));
        for (double side : {-1.0, 1.0}) {
            for (double y : {140.0, 172.0, 204.0})
                canvas.stroke(waveCurl({side > 0 ? 30.0 : -50.0, y}, 20, side < 0), look.trim, 1.8);
        }
    });
    // The two trims lie on the side edges of the front panel and use its corner points; move them
    // together.
    hem(canvas, coat, Path::lines({{-20, 80}, {-24, kHips}}), look.trim, 4);
    hem(canvas, coat, Path::lines({{20, 80}, {24, kHips}}), look.trim, 4);
    for (double y = 122; y < kHips; y += 20)
        button(canvas, {0, y}, 3.6);
}

void ruff(Canvas& canvas, const Look&, const Frame&) {
    // The lower row is painted second, 9 further down and slightly narrower. The abs term raises
    // the ends round the neck: i = 4 gives (38.4, 77.6) in the first row and (34.4, 86.6) in the
    // second.
    for (int row : {0, 1}) {
        for (int i = -4; i <= 4; ++i)
            part(canvas, Path::oval({i * (9.6 - row), 84 + row * 9.0 - std::abs(i) * 1.6}, 8, 10), 0xFFFFFF,
                 0.2);
    }
}

constexpr Costume kSailor{
    [](const Look&) { return Sleeve{.length = 0.8, .cloth = kLinen, .cuff = Cuff::None}; }, sailor,
    neckerchief};
constexpr Costume kCaptain{
    [](const Look& look) { return Sleeve{.cloth = look.cloth, .cuff = Cuff::Turned, .trim = look.trim}; },
    captain, epaulettes};
// No third entry: the body painter already draws the collar, strap and buckle.
constexpr Costume kCorsair{
    [](const Look& look) { return Sleeve{.cloth = kLinen, .cuff = Cuff::Band, .trim = look.cloth}; },
    corsair};
constexpr Costume kNoble{
    [](const Look& look) {
        return Sleeve{
            .cloth = look.cloth, .cuff = Cuff::Lace, .trim = look.trim, .puff = lit(look.cloth, 0.12)};
    },
    noble, ruff};

} // namespace

// Gives a constant that outlives any caller, or null for an outfit that is not in this group.
const Costume* uniformOf(Outfit outfit) {
    switch (outfit) {
        case Outfit::Sailor:
            return &kSailor;
        case Outfit::Captain:
            return &kCaptain;
        case Outfit::Corsair:
            return &kCorsair;
        case Outfit::Noble:
            return &kNoble;
        default:
            return nullptr;
    }
}

} // namespace content::figure
