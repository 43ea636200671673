/*
 * Draws a sea serpent whose head faces left, from back to front: a far coil, the neck, fins and
 * horns, then jaw and skull. Coils, horns and tongue are Limbs, and scales, belly and crest are
 * placed by their `along` and `across`, so they bend with the body. The head comes last because
 * the skull covers the end of the neck and the roots of fins and horns. Unlike a beast seen from
 * the front, nothing here is mirrored.
 */
#include "content/figures/beasts/Parts.h"

namespace content::beast {
namespace {

using namespace palette;

constexpr Color kScales = 0x23A08C;
constexpr Color kBelly = 0xF4DC9A;
constexpr Color kFin = 0xF2883A;

// A web between spines that spread from one root.
void paintFin(Canvas& canvas, Point root, const std::vector<Point>& tips) {
    // Needs at least one tip, and the tips in order round the root, or the web would cross itself.
    Path web = Path().move(root).line(tips.front());
    // The control point is a weighted mean of both tips and the root. The weights 0.34, 0.34 and
    // 0.32 add up to 1, so the web keeps its shape wherever the root lies; the share of the root
    // pulls the edge inwards between spines.
    for (std::size_t i = 1; i < tips.size(); ++i)
        web.bend((tips[i - 1] + tips[i]) * 0.34 + root * 0.32, tips[i]);
    web.close();
    canvas.stroke(web, kInk, figure::kLine * 2);
    canvas.fill(web, Paint::round(root, 100, {{0.2, kCrimson}, {0.65, kFin}, {1, kGold}}));
    for (Point tip : tips)
        canvas.fill(Path::blade(root, (root + tip) * 0.5, tip, 5), shaded(kCrimson, 0.45));
}

// The belly lies on the edge of -1, the crest on the other.
void paintCoil(Canvas& canvas, const Limb& coil, int rings, double shade) {
    // One ring's share of the limb, used as the unit for crest, belly lines and scales alike, so
    // `rings` must be above zero.
    const double step = 1.0 / rings;
    // Crest thorns stand at every second ring, rooted inside the body at 0.8 and ending outside at
    // 1.75, one ring further back so that they lean. They come before hide, which covers their
    // roots.
    for (double along = step; along < 1 - step; along += step * 2)
        fang(canvas, coil.at(along, 0.8), coil.at(along - step, 1.75), coil.radius(along) * 0.85, kFin, 0.15);
    const Color color = shaded(kScales, shade);
    hide(canvas, coil.outline(), color, [&] {
        // Reaches past the edge at -1 so that the clip in hide, and not this strip, forms the rim;
        // only its ink line at -0.2 stays visible.
        const Path belly = coil.outline(-1.1, -0.2);
        canvas.stroke(belly, kInk, 3);
        canvas.fill(belly, shaded(kBelly, shade));
        for (int ring = 0; ring < rings; ++ring) {
            const double along = ring * step;
            canvas.stroke(Path::lines({coil.at(along, -1), coil.at(along, -0.2)}), shaded(kBelly, 0.6), 1.8);
            // Scales are 0.4 wide, and odd rings start 0.2 lower than even ones, half a scale,
            // which staggers them like bricks. Starting at -0.1 or above keeps them off the belly.
            // Each bulges one ring back; for ring 0 that is below zero and is clamped to the root.
            for (double across = ring % 2 ? -0.1 : 0.1; across < 0.9; across += 0.4) {
                const Path scale =
                    Path()
                        .move(coil.at(along, across))
                        .bend(coil.at(along - step, across + 0.2), coil.at(along, across + 0.4));
                canvas.stroke(scale, shaded(color, 0.5), 1.6);
            }
        }
    });
}

void paintHorn(Canvas& canvas, Point by, double shade) {
    // `by` moves every joint, so one shape serves for both the far and the near horn.
    const Limb horn({{Point{22, -40} + by, 13},
                     {Point{48, -76} + by, 11},
                     {Point{56, -116} + by, 7},
                     {Point{84, -152} + by, 0.5}});
    hide(canvas, horn.outline(), shaded(kBone, shade), [&] {
        // Each groove ends 0.03 further along on the other edge, which slants it round the horn.
        for (double along = 0.2; along < 0.8; along += 0.11)
            canvas.stroke(Path::lines({horn.at(along, -1), horn.at(along + 0.03, 1)}), shaded(kBone, 0.55),
                          1.6);
    });
}

void paintJaw(Canvas& canvas) {
    throat(canvas,
           Path().move({-92, 4}).line({40, 0}).line({30, 50}).line({-66, 84}).bend({-30, 36}, {-92, 4}));
    const Limb tongue({{{14, 36}, 8}, {{-30, 48}, 7}, {{-68, 46}, 5}, {{-94, 58}, 4}, {{-118, 50}, 0.5}});
    // The second prong of the fork goes under the tongue, which then covers the place where it
    // branches off.
    figure::part(canvas, Limb({{{-90, 57}, 3.5}, {{-104, 64}, 3}, {{-114, 76}, 0.5}}).outline(), 0xE8506A);
    figure::part(canvas, tongue.outline(), 0xE8506A);
    fang(canvas, {-64, 88}, {-72, 56}, 13, kBone, -0.12);
    // Teeth and the thorns below them follow the jaw line, which rises to the right: the roots of
    // the teeth go from {-44, 80} to {4, 53}. Both rows come before the jaw so that it covers
    // their roots.
    for (int i = 0; i < 4; ++i)
        fang(canvas, {-44.0 + i * 16, 80.0 - i * 9}, {-50.0 + i * 16, 60.0 - i * 8}, 11);
    for (int i = 0; i < 3; ++i)
        fang(canvas, {-34.0 + i * 28, 90.0 - i * 11}, {-12.0 + i * 30, 116.0 - i * 13}, 18, kFin);
    const Path jaw = Path()
                         .move({-78, 84})
                         .curve({-36, 80}, {8, 54}, {26, 22})
                         .line({66, 10})
                         .curve({70, 66}, {-4, 98}, {-62, 104})
                         .bend({-78, 100}, {-78, 84})
                         .close();
    hide(canvas, jaw, kScales, [&] {
        // A stroke 16 wide laid along the lower edge; the clip keeps the part within the jaw as a
        // pale rim.
        canvas.stroke(Path().move({-70, 104}).curve({-4, 98}, {50, 76}, {66, 36}), kBelly, 16);
    });
}

void paintSkull(Canvas& canvas) {
    // The upper teeth hang over the throat painted by paintJaw, so paintSkull has to run after it.
    // The skull painted next covers their roots.
    for (int i = 0; i < 5; ++i)
        fang(canvas, {-56.0 + i * 16, 10.0 + i}, {-55.0 + i * 16, 34.0 + i * 0.5}, 12);
    fang(canvas, {-94, 4}, {-92, 36}, 11, kBone, 0.14);
    fang(canvas, {-76, 6}, {-70, 54}, 16, kBone, 0.16);
    fang(canvas, {-84, -20}, {-84, -52}, 16, kBone, -0.2);
    const Path skull = Path()
                           .move({-106, 12})
                           .curve({-116, -10}, {-102, -28}, {-82, -26})
                           .bend({-56, -24}, {-36, -44})
                           .curve({-6, -68}, {52, -62}, {68, -20})
                           .line({88, -8})
                           .line({70, 6})
                           .line({84, 28})
                           .bend({50, 40}, {26, 26})
                           .curve({-10, 6}, {-40, 22}, {-66, 12})
                           .bend({-86, 6}, {-106, 12})
                           .close();
    // The first fill has no path and tints the whole clip, darkest at the crown and gone at y =
    // -10, so the slits and scale marks must follow it.
    hide(canvas, skull, kScales, [&] {
        canvas.fill(Paint::down(-62, -10, {kDeep, 0.6}, {kDeep, 0}));
        for (int i = 0; i < 3; ++i)
            canvas.fill(Path::blade({-68.0 + i * 11, -26.0 - i * 3}, {-58.0 + i * 11, -18.0 - i * 3},
                                    {-62.0 + i * 11, -6.0 - i * 2}, 3),
                        shaded(kScales, 0.7));
        for (Point at : {Point{44, -8}, {54, 6}, {40, 10}, {56, -22}})
            canvas.stroke(Path::arc(at, 7, -0.2, 0.25), shaded(kScales, 0.55), 1.8);
    });
    canvas.fill(Path::blade({-100, -6}, {-96, -16}, {-84, -14}, 6), kInk);
    // A `side` of 1 puts the outer corner on the right, towards the back of the head. The brow
    // comes after it to overlap the upper lid.
    eye(canvas, {-2, -18}, 22, 1, 0xFFD22E);
    hide(canvas, figure::spiked({{-34, -12}, {-18, -36}, {16, -50}, {52, -60}, {28, -34}}, 0.04),
         shaded(kScales, 0.25));
}

} // namespace

void paintSerpent(Canvas& canvas) {
    // The joints run so that the edge at 1, which carries the crest, faces up here and to the
    // right on the neck; reversing their order would swap crest and belly. The stronger shade of
    // 0.3 sets this coil behind the neck at 0.06.
    paintCoil(canvas, Limb({{{-44, 200}, 20}, {{-72, 146}, 19}, {{-120, 140}, 18}, {{-158, 196}, 17}}), 14,
              0.3);
    paintCoil(canvas,
              Limb({{{22, 220}, 44}, {{46, 150}, 41}, {{88, 88}, 37}, {{84, 26}, 35}, {{40, -14}, 32}}), 20,
              0.06);
    // Far fin and far horn come before the near pair, so that the near ones overlap them.
    paintFin(canvas, {6, -30}, {{-46, -84}, {-26, -124}, {8, -142}, {40, -120}});
    paintHorn(canvas, {-34, -4}, 0.3);
    paintFin(canvas, {44, -6}, {{78, -102}, {122, -84}, {144, -40}, {138, 8}, {112, 44}});
    paintHorn(canvas, {}, 0.05);
    paintJaw(canvas);
    paintSkull(canvas);
}

} // namespace content::beast
