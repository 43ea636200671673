/*
 * Draws the built props of a board, from a barrel to a shipwreck, and lists them in one table. A
 * painter works around (0, 0), near the prop's foot, and y grows downwards, so whatever stands up
 * has a negative y. Nothing is sorted by depth: a later call covers an earlier one, and many
 * joints are hidden by that order alone. The painters share a few helpers for posts, seams, roofs,
 * columns and hulls, and buildings() pairs each painter with its name and its numbers.
 */
#include "content/boards/Props.h"
#include "content/kit/Scenery.h"

namespace content::boards {
namespace {

using namespace palette;

constexpr Color kRoofTiles = 0x2F7F7A;
constexpr Color kFlame = 0xFFB23E;

// The foot is the middle of the lower edge, and the height comes before the width. A foot at {0,
// 2} with height 62 and width 7 fills y -60 to 2 and x -3.5 to 3.5.
void post(Canvas& canvas, Point foot, double height, double width, Color color) {
    part(canvas, Path::box({foot.x - width / 2, foot.y - height, width, height}, 2), color);
}

// Dark lines between boards or stones.
void seams(Canvas& canvas, const Path& body, double step) {
    const Rectangle area = body.bounds();
    canvas.inside(body, [&] {
        // The first line lies one step below the top, so a body no taller than a step gets none.
        // The step has to be above zero, or the loop would not end.
        for (double y = area.y + step; y < area.bottom(); y += step)
            canvas.stroke(
                Path().move({area.x, y - 4}).bend({area.x + area.width / 2, y + 6}, {area.right(), y - 4}),
                Tone{kInk, 0.35}, 1.6);
    });
}

// With the upturned eaves of the island's temples.
void roof(Canvas& canvas, double eaves, double half, double height) {
    // The eaves are given as a y, half is half the width, and the height goes upwards from the
    // eaves. With -90, 120 and 40 the ridge lies at y -130 from x -60 to 60, and the tips stand
    // out to x -120 and 120 at y -104.
    const Path tiles = Path()
                           .move({-half, eaves - 14})
                           .bend({-half * 0.62, eaves - 8}, {-half * 0.5, eaves - height})
                           .line({half * 0.5, eaves - height})
                           .bend({half * 0.62, eaves - 8}, {half, eaves - 14})
                           .bend({half * 0.9, eaves + 2}, {half * 0.66, eaves})
                           .line({-half * 0.66, eaves})
                           .bend({-half * 0.9, eaves + 2}, {-half, eaves - 14})
                           .close();
    part(canvas, tiles, kRoofTiles);
    canvas.inside(tiles, [&] {
        // The lines are 11 apart at the eaves and 7.7 at the ridge, so they fan out. The outer
        // ones start beyond the ends of the ridge, which is why they need the clip.
        for (double x = -half; x < half; x += 11)
            canvas.stroke(Path::lines({{x * 0.7, eaves - height}, {x, eaves}}), Tone{kNight, 0.3}, 2);
    });
    golden(canvas, Path::box({-half * 0.54, eaves - height - 4, half * 1.08, 6}, 3), kPropRelief);
}

void barrel(Canvas& canvas, const Land&) {
    footShadow(canvas, 24);
    part(canvas,
         Path()
             .move({-16, -42})
             .bend({-25, -20}, {-16, 0})
             .bend({0, 8}, {16, 0})
             .bend({25, -20}, {16, -42})
             .close(),
         kWoodLight);
    for (double y : {-30.0, -11.0})
        canvas.stroke(Path().move({-20, y}).bend({0, y + 8}, {20, y}), kWoodDark, 3.5);
    // The lid comes last to hide the body's upper edge, so that one looks at the barrel slightly
    // from above.
    part(canvas, Path::oval({0, -42}, 16, 6), kWood);
}

void crates(Canvas& canvas, const Land&) {
    footShadow(canvas, 44);
    // These are the upper left corners of crates 37 wide and 35 high. The third one's bottom is at
    // -67 + 35 = -32, just the top of the second; it is painted last because the first reaches 2
    // higher.
    for (Point at : {Point{-38, -34}, {0, -32}, {-20, -67}}) {
        part(canvas, Path::box({at.x, at.y, 37, 35}, 2), kWoodLight);
        // One path holds both the frame, 5 inside the crate, and the brace from the frame's lower
        // left corner to its upper right.
        canvas.stroke(Path::box({at.x + 5, at.y + 5, 27, 25}).move(at + Point{5, 30}).line(at + Point{32, 5}),
                      kWood, 3);
    }
}

void boat(Canvas& canvas, const Land&) {
    footShadow(canvas, 52);
    const Path hull = Path()
                          .move({-58, -30})
                          .bend({0, -14}, {54, -24})
                          .bend({48, 4}, {10, 5})
                          .bend({-44, 6}, {-58, -30})
                          .close();
    // The inside is painted first, then the benches, then the outer side, which hides the lower
    // edges of both.
    part(canvas, Path().move({-58, -30}).bend({10, -50}, {54, -24}).bend({0, -4}, {-58, -30}).close(),
         kWoodDark);
    for (double x : {-16.0, 18.0})
        post(canvas, {x, -16}, 20, 9, kWoodLight);
    part(canvas, hull, kWoodLight);
    seams(canvas, hull, 11);
}

void torch(Canvas& canvas, const Land&) {
    footShadow(canvas, 14);
    halo(canvas, {0, -76}, 36, kFlame);
    post(canvas, {0, 2}, 62, 7, kWood);
    canvas.fill(Path::blade({0, -58}, {-7, -80}, {3, -100}, 22, 0.3), kCoral);
    canvas.fill(Path::blade({0, -58}, {-3, -72}, {1, -86}, 12, 0.3), kGoldLight);
    // The bowl spans y -66 to -54 and has to follow the flames, whose feet at -58 it hides.
    part(canvas, Path::polygon({{-12, -66}, {12, -66}, {6, -54}, {-6, -54}}), kWoodDark);
}

// The cloth is drawn from its upper left corner at the origin and then moved to the given point,
// so it streams to the right of it.
void pennant(Canvas& canvas, Point top) {
    part(canvas,
         Path()
             .move({})
             .curve({18, -8}, {32, 8}, {52, 0})
             .line({44, 17})
             .line({52, 34})
             .curve({32, 42}, {18, 26}, {0, 34})
             .close()
             .moved(top),
         0x33304A);
    canvas.stroke(Path::lines({{13, 19}, {33, 29}}).add(Path::lines({{33, 20}, {13, 27}})).moved(top),
                  kParchment, 2.4);
    canvas.fill(Path::circle(top + Point{23, 13}, 7), kParchment);
    for (double x : {20.0, 26.0})
        canvas.fill(Path::circle(top + Point{x, 13}, 1.8), kInk);
}

void flag(Canvas& canvas, const Land&) {
    footShadow(canvas, 16);
    pennant(canvas, {2, -118});
    // The cloth starts at x 2 and the pole reaches x 3, so the pole, painted second, covers the
    // cloth's edge.
    post(canvas, {0, 2}, 126, 6, kWood);
}

void tent(Canvas& canvas, const Land&) {
    footShadow(canvas, 72);
    // The pole spans y -120 to -90; the cloth, with its peak at -104, hides the lower part.
    post(canvas, {0, -90}, 30, 5, kWood);
    const Path cloth = Path()
                           .move({0, -104})
                           .bend({28, -48}, {72, -2})
                           .bend({0, 16}, {-72, -2})
                           .bend({-28, -48}, {0, -104})
                           .close();
    part(canvas, cloth, kParchment);
    canvas.inside(cloth, [&] {
        // Stripes are 24 wide at the base and start 48 apart, so red and pale are equally broad
        // there. The outer ones run past the cloth and are clipped.
        for (double x : {-76.0, -28.0, 20.0, 68.0})
            canvas.fill(Path::polygon({{0, -104}, {x, 16}, {x + 24, 16}}), Tone{kCrimson, 0.8});
    });
    part(canvas,
         Path().move({0, -56}).bend({6, -20}, {21, 6}).line({-21, 6}).bend({-6, -20}, {0, -56}).close(),
         kWoodDark);
}

// A broken shaft on a base. The jagged top lies between 3 above and 7 below the height, and the
// grooves stop 10 below it, so that none sticks out of a notch. A height of 52 breaks off between
// y -55 and -45.
void column(Canvas& canvas, double height, Color color) {
    footShadow(canvas, 30);
    const Path shaft = Path::polygon(
        {{-16, -8}, {-15, -height}, {-4, 5 - height}, {5, -3 - height}, {15, 7 - height}, {16, -8}});
    part(canvas, shaft, lit(color, 0.3));
    for (double x : {-8.0, 0.0, 8.0})
        canvas.stroke(Path::lines({{x, -12}, {x, 10 - height}}), Tone{shaded(color, 0.5), 0.4}, 2);
    post(canvas, {0, 4}, 15, 46, color);
}

void pillar(Canvas& canvas, const Land& land) {
    column(canvas, 112, land.rock);
    // The capital spans y -118 to -103 and so hides the whole break of a shaft 112 high, which
    // lies between -115 and -105. If one number changes, the other must follow, or the pillar
    // looks broken like the stump.
    post(canvas, {0, -103}, 15, 46, lit(land.rock, 0.2));
}

void lamp(Canvas& canvas, const Land& land) {
    footShadow(canvas, 22);
    halo(canvas, {0, -50}, 38, kFlame);
    post(canvas, {0, 0}, 40, 13, land.rock);
    post(canvas, {0, 4}, 9, 32, land.rock);
    post(canvas, {0, -36}, 25, 27, land.rock);
    // The light has to follow the housing it shines from; the roof then covers the housing's upper
    // edge.
    canvas.fill(Path::box({-7, -56, 14, 15}, 3), kGoldLight);
    part(canvas,
         Path()
             .move({-27, -62})
             .bend({-8, -66}, {0, -82})
             .bend({8, -66}, {27, -62})
             .bend({0, -54}, {-27, -62})
             .close(),
         land.rock);
}

void lighthouse(Canvas& canvas, const Land& land) {
    footShadow(canvas, 62);
    halo(canvas, {0, -212}, 76, kGoldLight);
    part(canvas, Path::box({-52, -22, 104, 30}, 10), land.rock);
    const Path tower = Path()
                           .move({-40, -14})
                           .line({-24, -190})
                           .line({24, -190})
                           .line({40, -14})
                           .bend({0, -2}, {-40, -14})
                           .close();
    part(canvas, tower, kParchment);
    // The bands are drawn wider than the tower and cut to its slanting sides. The last fill has no
    // path and covers the whole clip: its shade grows from nothing at x 0 to 0.4 at x 42, which
    // makes the tower look round.
    canvas.inside(tower, [&] {
        for (double y : {-158.0, -88.0})
            canvas.stroke(Path().move({-50, y}).bend({0, y + 14}, {50, y}), kCrimson, 32);
        canvas.fill(Paint::line({0, 0}, {42, 0}, {{0, {kNight, 0}}, {1, {kNight, 0.4}}}));
    });
    part(canvas, Path::box({-10, -44, 20, 34}, 9), kWoodDark);
    post(canvas, {0, -194}, 34, 36, kGoldLight);
    // The gallery, y -196 to -186, hides the joint between the lantern, which ends at -194, and
    // the tower, whose top is at -190.
    post(canvas, {0, -186}, 10, 68, kWoodDark);
    part(canvas, Path::polygon({{-29, -227}, {0, -254}, {29, -227}}), kCrimson);
}

void shrine(Canvas& canvas, const Land& land) {
    footShadow(canvas, 112);
    // The parts stack foot on top: this step rises from y 10 to -8, the next one to -21, and there
    // the wall and the pillars begin.
    post(canvas, {0, 10}, 18, 208, land.rock);
    post(canvas, {0, -8}, 13, 180, lit(land.rock, 0.2));
    post(canvas, {0, -21}, 76, 146, kParchmentShade);
    part(canvas, Path::box({-21, -78, 42, 57}, 4), kWoodDark);
    halo(canvas, {0, -44}, 30, kFlame);
    for (double x : {-72.0, -34.0, 34.0, 72.0})
        post(canvas, {x, -21}, 76, 11, kCrimson);
    // This storey reaches down to y -124, below the lower roof's ridge at -130, so it must be
    // painted before that roof. The upper roof, from -152 upwards, then covers its top at -158.
    post(canvas, {0, -124}, 34, 88, kCrimson);
    roof(canvas, -90, 120, 40);
    roof(canvas, -152, 84, 42);
}

void gate(Canvas& canvas, const Land&) {
    for (double x : {-58.0, 58.0}) {
        post(canvas, {x, 0}, 122, 14, kCrimson);
        post(canvas, {x, 4}, 14, 24, kSteel);
    }
    post(canvas, {0, -92}, 11, 146, kCrimson);
    golden(canvas, Path::box({-17, -118, 34, 24}, 3), kPropRelief);
    roof(canvas, -118, 94, 26);
}

// Paint it after the masts: their feet at y -40 vanish behind the side, whose deck line is at -48.
void hull(Canvas& canvas, Color wood) {
    const Path body = Path()
                          .move({-126, -74})
                          .bend({-90, -50}, {-40, -48})
                          .line({62, -48})
                          .line({68, -76})
                          .line({116, -80})
                          .bend({112, -10}, {84, 4})
                          .line({-62, 4})
                          .bend({-108, -14}, {-126, -74})
                          .close();
    part(canvas, body, wood);
    seams(canvas, body, 15);
    // The deck rises behind x 62, so the port at x 88 sits at y -56, which would be above the deck
    // further forward.
    for (double x : {-44.0, -4.0, 36.0, 88.0})
        part(canvas, Path::circle({x, x > 60 ? -56.0 : -28.0}, 6.5), kNight);
}

void ship(Canvas& canvas, const Land&) {
    wake(canvas, 122);
    // The taller mast comes second, so that its sail overlaps the one at x 44.
    for (const auto& [x, height] : {std::pair{44.0, 150.0}, {-34.0, 186.0}}) {
        // The sail begins 10 below the mast's tip: a height of 150 puts the tip at y -190 and this
        // at -180.
        const double top = -30 - height;
        post(canvas, {x, -40}, height, 7, kWoodDark);
        const Path sail = Path()
                              .move({x - 32, top + 8})
                              .line({x + 36, top})
                              .bend({x + 58, top + height * 0.45}, {x + 42, -84})
                              .line({x - 44, -66})
                              .bend({x - 28, top + height * 0.45}, {x - 32, top + 8})
                              .close();
        part(canvas, sail, x < 0 ? kParchment : kCoral);
        seams(canvas, sail, 22);
    }
    hull(canvas, kWood);
}

void wreck(Canvas& canvas, const Land& land) {
    footShadow(canvas, 116);
    // The clip is set outside the tilt, so the leaning hull is cut along a level line at y 6, as
    // if it had sunk into the ground.
    canvas.inside(Path::box({-150, -240, 300, 246}), [&] {
        canvas.placed({.at = {0, 12}, .turns = 0.035}, [&] {
            post(canvas, {-20, -40}, 160, 8, kWoodDark);
            post(canvas, {44, -40}, 56, 8, kWoodDark);
            part(canvas,
                 Path::polygon({{-66, -178},
                                {26, -182},
                                {22, -120},
                                {6, -140},
                                {-8, -100},
                                {-26, -134},
                                {-44, -108},
                                {-50, -142},
                                {-64, -128}}),
                 kParchmentShade);
            hull(canvas, mix(kWood, land.rock, 0.3));
            canvas.fill(Path::star({14, -20}, 30, 7, 0.6).scaled(1.3, 0.8, {14, -20}), kInk);
        });
    });
    // The rocks stay outside the clip and cover parts of the cut.
    for (double x : {-74.0, -40.0, 6.0, 52.0, 88.0})
        part(canvas, Path::blob({{-26, 8}, {-14, -6}, {10, -9}, {27, 6}, {0, 14}}, 0.5).moved({x, 4}),
             land.rock);
}

} // namespace

// The table is built at the first call and kept until the program ends, so references into it stay
// valid. Lands pick props by these names and the map table writes them into its picture
// references, so a new name has to be carried through. The hut and the stump need a lambda because
// paintHut and column take other arguments.
const std::vector<Prop>& buildings() {
    static const std::vector<Prop> kBuildings = {
        {"barrel", barrel, 34, 52, 30},
        {"crates", crates, 56, 72, 44},
        {"boat", boat, 66, 46, 110},
        {"torch", torch, 38, 114, 34},
        {"flag", flag, 58, 128, 40},
        {"tent", tent, 88, 124, 76},
        {"hut",
         [](Canvas& c, const Land&) {
             footShadow(c, 70);
             paintHut(c, {}, 165, Hour::Noon);
         },
         98, 158, 88},
        {"pillar", pillar, 40, 122, 44},
        {"stump", [](Canvas& c, const Land& land) { column(c, 52, land.rock); }, 40, 60, 44},
        {"lamp", lamp, 40, 90, 36},
        {"lighthouse", lighthouse, 80, 290, 80},
        {"shrine", shrine, 132, 202, 120},
        {"gate", gate, 98, 152, 0},
        {"ship", ship, 132, 232, 130, true},
        {"wreck", wreck, 140, 196, 120},
    };
    return kBuildings;
}

} // namespace content::boards
