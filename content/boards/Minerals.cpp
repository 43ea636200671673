/*
 * Paints stones, crystals and small shore things as layered vector shapes. The painters work
 * around a foot at (0, 0) with y growing downwards, so whatever rises has a negative y. Later
 * shapes cover earlier ones, which is why shadows and glows come first and the nearest pieces
 * last. The list at the end ties the painters to names and to the sizes that placing them relies
 * on.
 */
#include "content/boards/Props.h"
#include "content/kit/Scenery.h"

namespace content::boards {
namespace {

using namespace palette;

// The outline is given for a boulder of size 1, scaled and only then moved, so that the size does
// not shift the foot. With size 38 and foot (-6, -2), the point (-0.3, -1.2) lands at (-17.4,
// -47.6).
void boulder(Canvas& canvas, Point foot, double size, Color color) {
    const auto shaped = [&](const std::vector<Point>& points) {
        return Path::blob(points, 0.35).scaled(size, size).moved(foot);
    };
    const Path body =
        shaped({{-1, 0}, {-0.85, -0.7}, {-0.3, -1.2}, {0.45, -1.08}, {0.92, -0.5}, {1, 0.02}, {0.1, 0.2}});
    part(canvas, body, color);
    // The dark facet runs out to x = 1.1, past the body's own edge at 1. Clipping to the body
    // trims it, so the facets need not follow the rounded outline.
    canvas.inside(body, [&] {
        canvas.fill(shaped({{-0.85, -0.7}, {-0.3, -1.2}, {0.45, -1.08}, {0.15, -0.62}}),
                    Tone{lit(color, 0.5), 0.6});
        canvas.fill(shaped({{0.15, -0.62}, {0.5, -1.1}, {1.1, -0.5}, {1.1, 0.1}, {0.3, 0.3}}),
                    Tone{shaded(color, 0.5), 0.4});
    });
}

void rocks(Canvas& canvas, const Land& land) {
    boulder(canvas, {-6, -2}, 38, land.rock);
    boulder(canvas, {30, 6}, 17, lit(land.rock, 0.1));
}

void spike(Canvas& canvas, const Land& land) {
    footShadow(canvas, 42);
    // The tallest cone comes first, as its foot lies highest on the board; the two smaller ones
    // then stand in front of it.
    for (const auto& [foot, height] :
         {std::pair<Point, double>{{-4, -4}, 124}, {{-27, 4}, 58}, {{22, 6}, 78}}) {
        // Taller cones are wider, but not in proportion: height 124 gives a half width of 24.12,
        // height 58 gives 15.54.
        const double half = 8 + height * 0.13;
        const Path cone = Path::blob({{-half, 0},
                                      {-half * 0.55, -height * 0.45},
                                      {-2, -height},
                                      {4, -height * 0.94},
                                      {half * 0.6, -height * 0.4},
                                      {half, 0},
                                      {0, 6}},
                                     0.5)
                              .moved(foot);
        part(canvas, cone, land.rock);
        canvas.inside(cone, [&] {
            // Bands start 14 above the foot and repeat every 19, so the cone of height 58 gets
            // three, at -14, -33 and -52. They span the full foot width and rely on the clip near
            // the tip.
            for (double y = -14; y > -height; y -= 19)
                canvas.stroke(Path().move({-half, y}).bend({0, y + 9}, {half, y}).moved(foot),
                              Tone{shaded(land.rock, 0.5), 0.4}, 2);
        });
    }
}

void crystals(Canvas& canvas, Color color) {
    halo(canvas, {0, -30}, 58, color);
    for (const auto& [turn, length] : {std::pair{-0.1, 50.0}, {0.11, 44.0}, {0.01, 74.0}, {-0.2, 26.0}}) {
        const auto shaped = [&](const std::vector<Point>& points) {
            return Path::polygon(points).turned(turn);
        };
        // The shoulders sit 16 below the tip whatever the length: length 74 puts them at -58,
        // length 26 at -10.
        part(canvas, shaped({{-7, 2}, {-11, 16 - length}, {0, -length}, {11, 16 - length}, {7, 2}}), color);
        canvas.fill(shaped({{-7, 2}, {-11, 16 - length}, {0, -length}, {-1, 2}}), Tone{kFoam, 0.45});
    }
    sparkle(canvas, {-4, -60}, 11);
}

void shell(Canvas& canvas, const Land&) {
    const Path fan =
        Path().move({-4, 4}).line({-16, -9}).curve({-12, -25}, {12, -25}, {16, -9}).line({4, 4}).close();
    footShadow(canvas, 14);
    part(canvas, fan, 0xFBD9CE);
    for (double x : {-10.0, -3.5, 3.5, 10.0})
        canvas.stroke(Path::lines({{0, 2}, {x, -17}}), Tone{kCoral, 0.55}, 1.4);
}

void ripple(Canvas& canvas, const Land& land) {
    for (Point at : {Point{-14, -8}, {12, 6}}) {
        canvas.stroke(Path().move({-24, 0}).bend({-12, 7}, {0, -2}).bend({12, 7}, {24, 0}).moved(at),
                      Tone{lit(land.shallows, 0.55), 0.65}, 2.6);
    }
}

// A ring of standing stones around a light.
void stones(Canvas& canvas, const Land& land) {
    canvas.stroke(Path::oval({0, -22}, 62, 24), Tone{kShallows, 0.8}, 4);
    halo(canvas, {0, -40}, 66, kShallows);
    // Listed from the back row to the front one, so nearer stones overlap those behind.
    for (Point foot : {Point{-32, -50}, {34, -50}, {-84, -22}, {84, -22}, {-46, 12}, {48, 12}}) {
        canvas.placed({.at = foot}, [&] {
            footShadow(canvas, 20);
            part(canvas, Path::blob({{-16, 0}, {-15, -52}, {-4, -72}, {12, -62}, {17, 0}, {0, 5}}, 0.4),
                 land.rock);
            // Stretched around its own middle; around the foot, the factor 1.2 would lift the star
            // from -34 to -40.8.
            canvas.stroke(Path::star({0, -34}, 11, 4, 0.5).scaled(0.7, 1.2, {0, -34}), kFoam, 2.2);
        });
    }
}

} // namespace

const std::vector<Prop>& minerals() {
    // Built on the first call and kept for the whole run, so pointers to its props stay valid. The
    // numbers are half width, height and room. The painters are plain function pointers, so these
    // lambdas cannot capture anything.
    static const std::vector<Prop> kMinerals = {
        {"rock",
         [](Canvas& c, const Land& land) {
             footShadow(c, 46);
             rocks(c, land);
         },
         60, 54, 40},
        {"skerry",
         [](Canvas& c, const Land& land) {
             wake(c, 56);
             rocks(c, land);
         },
         60, 54, 90},
        {"pebbles",
         [](Canvas& c, const Land& land) {
             boulder(c, {-12, -2}, 12, land.rock);
             boulder(c, {10, 5}, 8, lit(land.rock, 0.2));
         },
         28, 22, 30},
        {"spike", spike, 54, 134, 44},
        {"crystal", [](Canvas& c, const Land&) { crystals(c, 0x55D6E8); }, 60, 90, 42},
        {"amethyst", [](Canvas& c, const Land&) { crystals(c, 0xC07AF5); }, 60, 90, 42},
        {"starfish",
         [](Canvas& c, const Land&) {
             part(c, Path::star({0, -4}, 17, 5, 0.42, -0.2).scaled(1, 0.75), kCoral);
         },
         22, 22, 36},
        {"shell", shell, 22, 26, 36},
        {"ripple", ripple, 42, 14, 70},
        {"cloud",
         [](Canvas& c, const Land& land) {
             paintCloud(c, {0, -14}, 190, 0xFFFFFF, land.shallows, 3);
         },
         130, 90, 120},
        {"stones", stones, 112, 128, 100},
    };
    return kMinerals;
}

} // namespace content::boards
