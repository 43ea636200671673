/*
 * Paints what lies under a board's props: water, bank, land and roads, and also the single stones
 * and the skiff. paintGround works from the bottom up, and each layer relies on covering the one
 * before. The outlines come from the terrain as areas above a given height, where 0 is the land's
 * edge and negative heights lie in the water. One set of dice, seeded from the board's id, goes
 * through all the steps, so an added or dropped roll changes everything painted after it.
 */
#include "content/boards/Ground.h"

#include <cmath>

namespace content::boards {
namespace {

using namespace palette;

constexpr double kRoadWidth = 62;

// Dabs of colour all over; the caller clips them.
void dapple(Canvas& canvas, Size size, double radius, double share, Tone tone, Dice& dice) {
    // The count follows the area, so large and small boards look equally dense. A share of 0.1 and
    // a radius of 46 on 1120 by 576 pixels give 30.5, which makes 31 dabs.
    for (double dabs = share * size.width * size.height / (radius * radius); dabs > 0; --dabs) {
        const double half = radius * dice.between(0.5, 1.2);
        // Braces are evaluated from left to right, so x is rolled before y with any compiler;
        // plain arguments would not promise that.
        canvas.fill(Path::oval({dice.between(0, size.width), dice.between(0, size.height)}, half, half * 0.5),
                    tone);
    }
}

void paintWater(Canvas& canvas, const BoardPlan& plan, const Terrain& terrain, Dice& dice) {
    const Land& land = *plan.land;
    const Point down{0, land.bankHeight};
    canvas.fill(land.deep);
    // Seven areas, from depth 200 to 32, each lie within the one before. Their thin tints add up,
    // so the water grows lighter towards the land. They are moved down because the water meets the
    // foot of the bank, not its top.
    for (double depth = 200; depth > 20; depth -= 28)
        canvas.fill(terrain.above(-depth).moved(down), Tone{land.shallows, 0.2});
    dapple(canvas, plan.size(), 46, 0.1, {land.shallows, 0.09}, dice);
    dapple(canvas, plan.size(), 60, 0.08, {land.deep, 0.12}, dice);
    const Color foam = lit(land.shallows, 0.75);
    canvas.fill(terrain.above(-26).moved(down), Tone{foam, 0.25});
    canvas.fill(terrain.above(-9).moved(down), Tone{foam, 0.85});
}

void paintBank(Canvas& canvas, const BoardPlan& plan, const Terrain& terrain) {
    const Land& land = *plan.land;
    const Path edge = terrain.above(0);
    int layer = 0;
    // The lowest copy comes first, and each higher one leaves a strip 4 high of it in view. Shade
    // fades from 0.35 at the foot, and every fourth layer from the second on is darker. With a
    // bank of 24, the layer at 20 gets 0.29 + 0.12 = 0.41.
    for (double down = land.bankHeight; down > 0; down -= 4) {
        const double strata = layer++ % 4 == 1 ? 0.12 : 0;
        canvas.fill(edge.moved({0, down}), shaded(land.bank, 0.35 * down / land.bankHeight + strata));
    }
    canvas.fill(edge, mix(land.shore, land.bank, 0.55));
}

void paintLand(Canvas& canvas, const BoardPlan& plan, const Terrain& terrain, Dice& dice) {
    const Land& land = *plan.land;
    canvas.fill(terrain.above(4), mix(land.shore, land.bank, 0.18));
    canvas.fill(terrain.above(18), land.shore);
    const Path inland = terrain.above(land.shoreWidth);
    canvas.fill(terrain.above(land.shoreWidth - 14), Tone{land.inland, 0.28});
    // A darker copy 5 lower leaves a thin lip along the front edge of the inland.
    canvas.fill(inland.moved({0, 5}), shaded(land.inland, 0.3));
    canvas.fill(inland, land.inland);
    canvas.fill(terrain.above(land.shoreWidth + 46), Tone{lit(land.inland, 0.3), 0.3});
    const Size size = plan.size();
    for (double dabs = size.width * size.height / 900; dabs > 0; --dabs) {
        const Point at{dice.between(0, size.width), dice.between(0, size.height)};
        const double height = terrain.heightAt(at);
        // Keeps the dabs off the water and the outermost shore.
        if (height < 20)
            continue;
        // The margin of 22 keeps the broad patches away from the inland's edge.
        const bool isInland = height > land.shoreWidth + 22;
        const Color ground = isInland ? land.inland : land.shore;
        const Color color = dice.chance(0.5) ? lit(ground, 0.35) : shaded(ground, 0.25);
        const bool isPatch = isInland && dice.chance(0.3);
        const double half = isPatch ? dice.between(12, 30) : dice.between(2.5, 5.5);
        canvas.fill(Path::oval(at, half, half * 0.5), Tone{color, isPatch ? 0.2 : 0.5});
    }
}

// Boards or slabs, laid across the road.
void layAcross(Canvas& canvas, const Stretch& stretch, int count, Color color, Dice& dice) {
    const Point from = stretch.from.spot.middle();
    const Point along = stretch.to.spot.middle() - from;
    // Joined tiles lie in one row or column, so one part of the way is 0 and the sum is its
    // length. Six boards over 112 are 112 / 6 - 2.5 = 16.2 long each, with 2.5 left as a gap.
    const double length = std::abs(along.x + along.y) / count - 2.5;
    for (int i = 0; i < count; ++i) {
        const Point at = from + along * ((i + 0.5) / count);
        const double width = kRoadWidth + dice.between(0, 12);
        const Size size = along.y == 0 ? Size{length, width} : Size{width + 8, length};
        const Path piece =
            Path::box({at.x - size.width / 2, at.y - size.height / 2, size.width, size.height}, 3);
        canvas.fill(piece.moved({2, 12}), Tone{kNight, 0.2});
        canvas.stroke(piece.moved({0, 2}), shaded(color, 0.6), 4);
        canvas.fill(piece, mix(lit(color, 0.2), shaded(color, 0.2), dice.between(0, 1)));
    }
}

void paintTrail(Canvas& canvas, const BoardPlan& plan, Dice& dice) {
    Path trail;
    for (const Stretch& stretch : plan.stretches) {
        const Point from = stretch.from.spot.middle();
        // An eighth is exact in binary, so the loop hits 1 and lays nine ovals, both ends
        // included. Those at the ends overlap the next stretch and close the bends. A bridge gets
        // none.
        for (double share = 0; share <= 1 && !stretch.isBridge(); share += 0.125) {
            const Point aside{dice.between(-4, 4), dice.between(-4, 4)};
            const double half = kRoadWidth * dice.between(0.62, 0.76);
            trail.add(
                Path::oval(from + (stretch.to.spot.middle() - from) * share + aside, half, half * 0.84));
        }
    }
    const Color road = plan.land->road;
    // Over water the road is just a faint tint. All ovals are in one path, so their overlaps are
    // not tinted twice.
    if (plan.land->way == Way::Water) {
        canvas.fill(trail, Tone{road, 0.25});
        return;
    }
    // A light rim below and a dark one above make the trail look trodden in.
    canvas.fill(trail.moved({0, 3}), Tone{lit(road, 0.5), 0.6});
    canvas.fill(trail.moved({0, -4}), shaded(road, 0.3));
    canvas.fill(trail, road);
}

void paintRoads(Canvas& canvas, const BoardPlan& plan, Dice& dice) {
    const Land& land = *plan.land;
    if (land.way == Way::Trail || land.way == Way::Water)
        paintTrail(canvas, plan, dice);
    // Boards come after the whole trail, so they lie on top of its ends. A bridge has boards in
    // every kind of land.
    for (const Stretch& stretch : plan.stretches) {
        if (stretch.isBridge() || land.way == Way::Planks)
            layAcross(canvas, stretch, 6, mix(kWoodLight, kWood, 0.35), dice);
        else if (land.way == Way::Paving)
            layAcross(canvas, stretch, 3, shaded(land.road, 0.12), dice);
    }
}

} // namespace

void paintGround(Canvas& canvas, const BoardPlan& plan, const Terrain& terrain) {
    Dice dice(plan.seed());
    paintWater(canvas, plan, terrain, dice);
    paintBank(canvas, plan, terrain);
    paintLand(canvas, plan, terrain, dice);
    paintRoads(canvas, plan, dice);
}

void paintStone(Canvas& canvas, const Land& land, Stone stone) {
    const Color plain = mix(lit(land.rock, 0.5), kParchment, 0.5);
    const Color color = stone == Stone::Start ? kShallows : stone == Stone::End ? kGold : plain;
    const Path top =
        Path::blob({{-42, -2}, {-31, -22}, {0, -27}, {32, -21}, {42, 0}, {30, 20}, {0, 25}, {-31, 19}});
    // On water a ring of foam takes the place of the shadow.
    if (land.way == Way::Water)
        canvas.stroke(top.scaled(1.14, 1.16).moved({0, 5}), Tone{kFoam, 0.7}, 3);
    else
        canvas.shadow(top, {.tone = {kNight, 0.35}, .blur = 3, .offset = {2, 9}});
    // The same shape 6 lower shows as the stone's side.
    part(canvas, top.moved({0, 6}), shaded(color, 0.4));
    solid(canvas, top, color, {.outline = 0.7, .shadow = 0, .gloss = 0.5, .depth = 0.15});
    canvas.stroke(top.scaled(0.74, 0.7), Tone{shaded(color, 0.45), 0.3}, 2);
    // Flattened, so that the star lies on the stone: five points for the end, four for the start.
    if (stone != Stone::Plain)
        canvas.fill(Path::star({}, 22, stone == Stone::End ? 5 : 4).scaled(1, 0.65), Tone{kFoam, 0.9});
}

void paintSkiff(Canvas& canvas) {
    const Path hull = Path()
                          .move({0, -96})
                          .curve({64, -52}, {70, 30}, {46, 74})
                          .bend({0, 86}, {-46, 74})
                          .curve({-70, 30}, {-64, -52}, {0, -96})
                          .close();
    // The foam comes first, so that only its outer rim shows around the hull.
    canvas.stroke(hull.scaled(1.08, 1.05), Tone{kFoam, 0.7}, 5);
    part(canvas, hull, kWoodLight);
    part(canvas, hull.scaled(0.8, 0.84), kWood);
    for (double y : {-40.0, 40.0})
        part(canvas, Path::box({-38, y - 7, 76, 14}, 3), kWoodLight);
}

} // namespace content::boards
