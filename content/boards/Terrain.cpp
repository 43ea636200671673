/*
 * Shapes the land of a board as a grid of heights and sets props on it. Landmarks are placed
 * first, because the ground is raised or lowered around them; only then is the height sampled at
 * each grid point. From there on the grid is what counts: outlines are cut from it at a given
 * height, and random props are picked by the height at their foot. Noise and dice are seeded from
 * the plan, so the scenery follows from the plan and not from the moment it is built.
 */
#include "content/boards/Terrain.h"

#include <algorithm>
#include <cmath>

namespace content::boards {
namespace {

constexpr double kStep = 12;       // Between samples of the height.
constexpr int kRowsAbove = 8;      // Banks hang down into the board from land beyond its edge.
constexpr double kVerge = 66;      // Land that a road always has beside it.
constexpr double kCrowding = 1100; // Square pixels for each try at a prop.
constexpr double kFarFromRoad = 700;
// Where the searches for a nearest road or river begin, and their result when there is none. A
// river this far away leaves the height untouched.
constexpr double kFar = 1e4;

double distance(Point a, Point b) {
    return std::hypot(a.x - b.x, a.y - b.y);
}

// Roads and rivers run along the axes, so the nearest point is found by clamping.
double distance(Point at, Point from, Point to) {
    // Clamping needs the smaller bound first, and a stretch may run in either direction.
    return distance(at, {std::clamp(at.x, std::min(from.x, to.x), std::max(from.x, to.x)),
                         std::clamp(at.y, std::min(from.y, to.y), std::max(from.y, to.y))});
}

// Hills between -1 and 1, `size` apart.
double noise(Point at, double size, unsigned seed) {
    // Gives a grid corner a fixed value from its position and the seed, so neighboring squares
    // agree on their common corners. Unsigned arithmetic wraps, which lets negative positions
    // through. The low 16 bits map 0 to -1 and 65535 to just below 1.
    const auto corner = [seed](int x, int y) {
        unsigned mixed = (x * 73856093u) ^ (y * 19349663u) ^ (seed * 83492791u);
        mixed = (mixed ^ (mixed >> 13)) * 1274126177u;
        return ((mixed ^ (mixed >> 16)) & 0xFFFF) / 32768.0 - 1;
    };
    // Flat at both ends, so that slopes do not break at the borders of squares: 0.25 becomes
    // 0.156, 0.5 stays 0.5.
    const auto eased = [](double share) { return share * share * (3 - 2 * share); };
    // Turned, so that the hills do not line up with the roads.
    const Point place = Point{at.x * 0.8 + at.y * 0.6, at.y * 0.8 - at.x * 0.6} * (1 / size);
    // Rounding down, not towards zero, keeps the share between 0 and 1 for negative positions too.
    const int x = static_cast<int>(std::floor(place.x));
    const int y = static_cast<int>(std::floor(place.y));
    const double across = eased(place.x - x);
    return std::lerp(std::lerp(corner(x, y), corner(x + 1, y), across),
                     std::lerp(corner(x, y + 1), corner(x + 1, y + 1), across), eased(place.y - y));
}

double toDryRoad(const BoardPlan& plan, Point at) {
    double nearest = kFar;
    for (const Stretch& stretch : plan.stretches) {
        // An end on a bridge is replaced by the other end, so a stretch from land to a bridge
        // shrinks to its dry tile. If both ends are bridges, `from` is still one and the stretch
        // is skipped.
        const RoadTile& from = stretch.from.isBridge() ? stretch.to : stretch.from;
        const RoadTile& to = stretch.to.isBridge() ? stretch.from : stretch.to;
        if (!from.isBridge())
            nearest = std::min(nearest, distance(at, from.spot.middle(), to.spot.middle()));
    }
    return nearest;
}

// A river runs straight under each bridge, and winds and widens on both sides of it.
double toRiver(const BoardPlan& plan, Point at) {
    const Point winding{noise(at, 170, plan.seed() + 3), noise(at, 170, plan.seed() + 4)};
    double nearest = kFar;
    for (const Stretch& stretch : plan.stretches) {
        if (!stretch.to.isBridge())
            continue;
        const Point to = stretch.to.spot.middle();
        // Between two bridges the river takes in the whole span: the opposite corners passed to
        // distance() enclose a rectangle, and any point inside it is at distance 0.
        const Point from = stretch.from.isBridge() ? stretch.from.spot.middle() : to;
        // The river crosses the road at a right angle and runs 260 beyond it on both sides.
        const Point across = stretch.from.spot.row == stretch.to.spot.row ? Point{0, 260} : Point{260, 0};
        // At the bridge this is 0, so nothing bends there. From 220 on, the winding shifts the
        // point by up to 66 along each axis and the river is 17.6 wider on each side.
        const double away = std::min(distance(at, from, to), 220.0);
        nearest = std::min(nearest,
                           distance(at + winding * (away * 0.3), from - across, to + across) - away * 0.08);
    }
    return nearest;
}

bool hasRoom(const std::vector<Standing>& others, const Prop& prop, Point foot) {
    return std::ranges::none_of(others, [&](const Standing& other) {
        return distance(other.foot, foot) < other.prop->room + prop.room;
    });
}

// True when the prop stands in front and its top rises more than 30 above the other's foot. A
// pine, 176 high, hides a landmark from 100 below it but not from 150, if they also overlap
// sideways.
bool hides(const Prop& prop, Point foot, const Standing& behind) {
    return foot.y > behind.foot.y && foot.y - prop.height < behind.foot.y - 30 &&
           std::abs(foot.x - behind.foot.x) < behind.prop->halfWidth + prop.halfWidth / 2;
}

} // namespace

// Two extra samples make the grid reach past the edge: a width of 100 gives 10 columns, the last
// at 108. The first row lies at y = -96.
Terrain::Terrain(const BoardPlan& plan)
    : m_plan(plan),
      m_columns(static_cast<int>(plan.size().width / kStep) + 2),
      m_rows(static_cast<int>(plan.size().height / kStep) + 2 + kRowsAbove) {
    placeLandmarks();
    for (int row = 0; row < m_rows; ++row) {
        for (int column = 0; column < m_columns; ++column)
            m_heights.push_back(shapeAt({column * kStep, (row - kRowsAbove) * kStep}));
    }
}

double Terrain::heightAt(Point at) const {
    // Takes the nearest sample without blending; points outside the grid get the value at its
    // border.
    return sample(std::clamp(static_cast<int>(std::lround(at.x / kStep)), 0, m_columns - 1),
                  std::clamp(static_cast<int>(std::lround(at.y / kStep)) + kRowsAbove, 0, m_rows - 1));
}

// The high part of each square between four samples; whole squares in a row become one box.
Path Terrain::above(double height) const {
    // In order around the square, so that the outline's points come out in order as well.
    constexpr Spot kCorners[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    Path path;
    for (int row = 0; row + 1 < m_rows; ++row) {
        int whole = 0;
        // Goes one column past the last square. That round finds no corners, which ends a box
        // still open at the edge of the row.
        for (int column = 0; column < m_columns; ++column) {
            std::vector<Point> outline;
            int high = 0;
            for (int i = 0; i < 4 && column + 1 < m_columns; ++i) {
                const Spot a{column + kCorners[i].column, row + kCorners[i].row};
                const Spot b{column + kCorners[(i + 1) % 4].column, row + kCorners[(i + 1) % 4].row};
                const double here = sample(a.column, a.row) - height;
                const double there = sample(b.column, b.row) - height;
                const Point from{a.column * kStep, a.row * kStep};
                high += here > 0;
                if (here > 0)
                    outline.push_back(from);
                // Where the height is crossed, by linear interpolation: with 6 above here and 2
                // below there, the point lies 6 / 8 of the way, or 9 pixels on. The signs differ,
                // so the divisor is never 0.
                if ((here > 0) != (there > 0))
                    outline.push_back(from + (Point{b.column * kStep, b.row * kStep} - from) *
                                                 (here / (here - there)));
            }
            if (high == 4) {
                ++whole;
                continue;
            }
            if (whole > 0)
                path.add(Path::box({(column - whole) * kStep, row * kStep, whole * kStep, kStep}));
            whole = 0;
            if (high > 0)
                path.add(Path::polygon(outline));
        }
    }
    // Row 0 was counted as y = 0 until here; this moves it to its real place above the board.
    return path.moved({0, -kRowsAbove * kStep});
}

std::vector<Standing> Terrain::scenery() const {
    std::vector<Standing> all = m_landmarks;
    Dice dice(m_plan.seed());
    const Size size = m_plan.size();
    // A board of 1100 by 1000 gets 1000 tries, and a try may well place nothing. Every roll moves
    // the dice on, so changing the order of the tests below changes the scenery of all boards.
    for (int tries = static_cast<int>(size.width * size.height / kCrowding); tries > 0; --tries) {
        const Point foot{std::floor(dice.between(0, size.width)), std::floor(dice.between(0, size.height))};
        const Prop* prop = pickFor(foot, dice);
        const bool isNear = std::ranges::any_of(m_plan.tiles, [&](const RoadTile& tile) {
            return distance(tile.spot.middle(), foot) < kFarFromRoad;
        });
        // Land far from the road is seen only when the player drags the view, so few props are enough.
        if (!prop || (!isNear && dice.chance(0.93)) || !isClearOfRoad(*prop, foot) ||
            !hasRoom(all, *prop, foot))
            continue;
        if (std::ranges::none_of(m_landmarks,
                                 [&](const Standing& landmark) { return hides(*prop, foot, landmark); }))
            all.push_back({prop, foot, dice.chance(0.5) && prop->height < 60});
    }
    // Props with a lower foot come later and can be painted over those behind them.
    std::ranges::stable_sort(all, {}, [](const Standing& standing) { return standing.foot.y; });
    return all;
}

void Terrain::placeLandmarks() {
    // The gate has to come first: the search below takes front() as the landmark that no other may
    // hide.
    m_landmarks.push_back({&propNamed("gate"), m_plan.marked(BoardPlan::kEnd).spot.middle() - Point{0, 12}});
    for (const auto& [name, mark] : m_plan.landmarks) {
        const Prop& prop = propNamed(name);
        const Point wish = m_plan.marked(mark).spot.middle() + Point{0, prop.isAfloat ? 230.0 : -60.0};
        // A wider copy, used only to keep more distance from the road. What is stored is the
        // original, which outlives this loop.
        Prop needed = prop;
        needed.halfWidth += 20;
        // So far away that the first suitable foot is nearer to the wish. If none is suitable, the
        // landmark stays out here, off the board.
        Point best{-kFar, -kFar};
        for (double y = prop.height; y < m_plan.size().height - 60; y += 16) {
            for (double x = prop.halfWidth; x < m_plan.size().width - prop.halfWidth; x += 16) {
                const Point foot{x, y};
                // The cheap comparison comes first and spares the other tests wherever a nearer
                // place is already known.
                if (distance(foot, wish) < distance(best, wish) && isClearOfRoad(needed, foot) &&
                    isClearOfRoad(needed, foot + Point{0, 40}) &&
                    (!prop.isAfloat || toDryRoad(m_plan, foot) > 250) && hasRoom(m_landmarks, prop, foot) &&
                    !hides(prop, foot, m_landmarks.front()))
                    best = foot;
            }
        }
        m_landmarks.push_back({&prop, best});
    }
}

double Terrain::shapeAt(Point at) const {
    const Land& land = *m_plan.land;
    const unsigned seed = m_plan.seed();
    const double rough = noise(at, 330, seed) * 62 + noise(at, 110, seed + 1) * 20;
    const double road = toDryRoad(m_plan, at);
    const double river = toRiver(m_plan, at);
    const double islands = noise(at, 430, seed + 2) * 330 - 70 + rough * 0.5;
    // On a water way the land begins about `reach` away from the road, and the islands' noise
    // limits how high it gets.
    double height = std::min(road - land.reach + rough * 0.6, islands + 130);
    if (land.way != Way::Water) {
        // Otherwise the road itself lies on land that falls away with distance, and separate
        // islands appear only 170 beyond its reach. A river then cuts through both: 40 from its
        // middle the height is at most -48.4, before the roughness.
        height = std::max(land.reach - road + rough, std::min(islands, road - land.reach - 170));
        height = std::min(height, (river - 62 + rough * 0.3) * 2.2);
    }
    for (const Standing& landmark : m_landmarks) {
        // Opens water around what floats, down to -97.5 at a distance of 100, and raises ground
        // under the others. A room of 40 gives 96 at the center, falling to 0 at a distance of 96.
        // Without room, the ground stays as it was.
        const double away = distance(at, landmark.foot - Point{0, 24}) + rough * 0.3;
        if (landmark.prop->isAfloat)
            height = std::min(height, (away - 165) * 1.5);
        else if (landmark.prop->room > 0)
            height = std::max(height, landmark.prop->room + 56 - away);
    }
    // Comes last so that neither noise nor landmarks can block a water way or flood a dry road.
    // Bridges do not count as dry road, so the river beneath them survives.
    return land.way == Way::Water ? std::min(height, road - kVerge)
                                  : std::max(height, kVerge - road + rough * 0.12);
}

bool Terrain::isClearOfRoad(const Prop& prop, Point foot) const {
    return std::ranges::none_of(m_plan.tiles, [&](const RoadTile& tile) {
        const Point middle = tile.spot.middle();
        // The upper tenth of a prop may overlap the tile's zone. A bush, 56 high with half width
        // 50, is clear at 93 to the side, or 94.4 below the tile's middle.
        return std::abs(foot.x - middle.x) < 58 + prop.halfWidth * 0.7 && foot.y > middle.y - 62 &&
               foot.y - prop.height * 0.9 < middle.y + 44;
    });
}

const Prop* Terrain::pickFor(Point foot, Dice& dice) const {
    const Land& land = *m_plan.land;
    const double height = heightAt(foot);
    // Also looks further up the board, as a bank hanging down from land there would otherwise end
    // up behind something afloat.
    const bool isOpenWater = std::max(height, heightAt(foot - Point{0, land.bankHeight + 30})) < -60;
    // From -60 up to 26 lies the water's edge, which stays empty.
    if (height < 26 && !isOpenWater)
        return nullptr;
    const bool isInland = height > land.shoreWidth;
    // Thins out the props: 7 percent of the tries remain on open water and 35 percent on the
    // shore, while inland all go on.
    if (!isInland && dice.chance(isOpenWater ? 0.93 : 0.65))
        return nullptr;
    const std::vector<std::string_view>& names = isOpenWater ? land.afloat
                                                 : isInland  ? land.growing
                                                             : land.ashore;
    // The list must not be empty, and its names must belong to known props, or propNamed() throws.
    return &propNamed(names[dice.below(static_cast<int>(names.size()))]);
}

} // namespace content::boards
