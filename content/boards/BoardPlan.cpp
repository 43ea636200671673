/*
 * Turns a row of board data into road tiles on a grid, with a stretch for each step between two of
 * them. The constructor lays the roads in turn, checks that they keep apart, and then derives the
 * start, the size of the grid and the landmarks. The order of roads counts, as a branch begins at
 * a tile laid before it.
 */
#include "content/boards/BoardPlan.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/Text.h"

namespace content::boards {
namespace {

constexpr std::string_view kTurns = "><^v";
constexpr Spot kMargin{2, 3}; // The bars of the screen cover the lowest rows.

} // namespace

Spot RoadTile::next() const {
    // Each comparison counts as 0 or 1: '>' adds a column, '^' takes away a row. With no direction
    // set, the spot stays the same.
    return {spot.column + (onward == '>') - (onward == '<'), spot.row + (onward == 'v') - (onward == '^')};
}

BoardPlan::BoardPlan(std::string id, const Value& row)
    : id(std::move(id)), land(&landNamed(row["land"].text())) {
    for (const Value& road : row["roads"].items())
        lay(road.toText());
    checkRoadsKeepApart();
    // Done only after all roads are laid, because a branch may name the first tile by its original
    // mark.
    tiles.front().mark = kStart;
    for (const RoadTile& tile : tiles) {
        // Tiles count from 0, so a tile in column 7 asks for at least 7 + 2 = 9 columns.
        columns = std::max(columns, tile.spot.column + kMargin.column);
        rows = std::max(rows, tile.spot.row + kMargin.row);
    }
    for (const auto& [prop, mark] : row["landmarks"].entries())
        landmarks.emplace_back(prop, mark.text().front());
}

const RoadTile& BoardPlan::marked(char mark) const {
    const auto found = std::ranges::find(tiles, mark, &RoadTile::mark);
    if (found == tiles.end())
        throw std::runtime_error("Board " + id + " has no tile marked " + mark);
    return *found;
}

const RoadTile* BoardPlan::find(Spot spot) const {
    const auto found = std::ranges::find(tiles, spot, &RoadTile::spot);
    return found == tiles.end() ? nullptr : &*found;
}

// "2,3 a>bc" puts a at column 2, row 3, then b and c to its right. "a vd" is a branch: it starts
// at the tile marked a and puts d below it. The first space is required, as substr throws without
// it.
void BoardPlan::lay(const std::string& road) {
    const std::size_t gap = road.find(' ');
    const std::vector<std::string> origin = engine::split(road.substr(0, gap), ",");
    std::string marks = engine::replaceAll(road.substr(gap), " ", "");
    const bool isBranch = origin.size() == 1;
    if (!isBranch) {
        tiles.push_back({{std::stoi(origin[0]), std::stoi(origin[1])}, marks.front()});
        marks.erase(0, 1);
    }
    // A copy, because push_back may move the tiles in memory.
    RoadTile last = isBranch ? marked(road.front()) : tiles.back();
    for (char mark : marks) {
        if (kTurns.find(mark) != kTurns.npos) {
            last.onward = mark;
            continue;
        }
        // A junction keeps the way of the road that came first: that is the main one.
        if (tiles.back().spot == last.spot && !tiles.back().onward)
            tiles.back().onward = last.onward;
        const RoadTile tile{last.next(), mark};
        // A road may end in or cross a tile that is already there if it gives the same mark; this
        // is how loops close.
        if (const RoadTile* joined = find(tile.spot); !joined)
            tiles.push_back(tile);
        else if (joined->mark != mark)
            throw std::runtime_error("Board " + id + ": a road runs into another at " + tile.spot.text());
        stretches.push_back({last, tile});
        // The direction carries over, so a turn holds until the next one.
        last = {tile.spot, mark, last.onward};
    }
}

// The game joins all road tiles that touch, whatever was meant.
void BoardPlan::checkRoadsKeepApart() const {
    for (const RoadTile& tile : tiles) {
        // A tile inside a lone road has two neighbours and two stretches. A third neighbour
        // without a stretch makes the counts differ, and the board is refused.
        const auto touching = std::ranges::count_if(
            tiles, [&](const RoadTile& other) { return tile.spot.touches(other.spot); });
        const auto joined = std::ranges::count_if(stretches, [&](const Stretch& stretch) {
            return stretch.from.spot == tile.spot || stretch.to.spot == tile.spot;
        });
        if (touching != joined)
            throw std::runtime_error("Board " + id + ": two roads touch at " + tile.spot.text());
    }
}

} // namespace content::boards
