/*
 * Reads the road of one copy out of the map tables and measures ways on it. The constructor
 * collects the road tiles first, because the checks of both ends and of the cells ask isRoad().
 * Afterwards the board doesn't change. stepsFrom() spreads out from a tile through waysOn(), which
 * joins the neighbouring tiles with the teleports of send cells and dialogs.
 */
#include "server/dungeon/Board.h"

#include <deque>

#include "engine/base/Text.h"
#include "server/Commands.h"
#include "server/dungeon/Story.h"

namespace server::dungeon {

namespace {

constexpr std::pair<std::string_view, Point> kDirections[] = {
    {"u", {0, -1}}, {"d", {0, 1}}, {"l", {-1, 0}}, {"r", {1, 0}}};

// A letter that isn't listed gives the zero step, which is no direction.
Point directionOf(std::string_view letter) {
    for (const auto& [name, step] : kDirections) {
        if (name == letter)
            return step;
    }
    return {};
}

Point pointOf(const Value& object) {
    return {object["x"].toInt(), object["y"].toInt()};
}

// "column,row", and perhaps more.
Value fieldsOf(const Value& text) {
    const std::vector<std::string> fields = engine::split(text.text(), ",");
    return Value::list(std::vector<Value>(fields.begin(), fields.end()));
}

} // namespace

std::optional<Arrival> Arrival::ofDialog(const Value& entry) {
    const Point tile = pointOf(entry["sendto"]);
    // Zero in both places means that the dialog sends nobody, so no dialog can lead to the tile
    // 0,0.
    if (tile.isZero())
        return std::nullopt;
    return Arrival{tile, directionOf(entry["sendto"]["d"].text())};
}

Arrival Cell::arrival() const {
    // "3,4,u" leads to the tile 3,4 with the direction 0,-1.
    const Value fields = fieldsOf(parameters["pos"]);
    return {Point::of(fields), directionOf(fields[2].text())};
}

Board::Board(const Tables& tables, std::string_view copy) : m_dialogs(tables["mc"]["dialog"]) {
    const std::string file = tables["ba"]["B"][copy]["map"].toText() + ".json";
    const Value road = tables["mc"]["map"][file]["children"][0]["children"][0]["road"];
    m_start = pointOf(road["startpoint"]);
    m_end = pointOf(road["endpoint"]);
    for (const Value& tile : road["roads"][0].items())
        m_road.insert(Point::of(fieldsOf(tile)));
    // This also catches an empty road, since neither end can lie on it.
    if (!isRoad(m_start) || !isRoad(m_end))
        throw Refusal(Codes::ERR_NOT_UNLOCK);
    for (const Value& event : road["cellevents"].items()) {
        const Cell cell{static_cast<CellType>(event["t"].toInt()), event["a"]};
        // A send cell is kept only if its target is on the road as well, so waysOn() can follow it
        // unchecked. Of two events on one tile, the later one wins.
        if (isRoad(pointOf(event["p"])) && (cell.type != CellType::Send || isRoad(cell.arrival().tile)))
            m_cells.insert_or_assign(pointOf(event["p"]), cell);
    }
}

std::vector<Point> Board::neighbours(Point tile) const {
    std::vector<Point> found;
    for (const auto& [name, step] : kDirections) {
        if (isRoad(tile + step))
            found.push_back(tile + step);
    }
    return found;
}

// The pointer leads into the board's own map and is good only as long as the board lives.
const Cell* Board::findCell(Point tile) const {
    const auto found = m_cells.find(tile);
    return found == m_cells.end() ? nullptr : &found->second;
}

const Cell* Board::findCell(Point tile, CellType type) const {
    const Cell* cell = findCell(tile);
    return cell && cell->type == type ? cell : nullptr;
}

// A breadth-first search: tiles are taken in the order of their distance, so the first number that
// a tile gets is its smallest. Tiles that can't be reached are missing from the result.
std::map<Point, int> Board::stepsFrom(Point tile, const std::set<Point>& closed) const {
    std::map<Point, int> steps{{tile, 0}};
    for (std::deque<Point> waiting{tile}; !waiting.empty(); waiting.pop_front()) {
        const Point here = waiting.front();
        for (Point next : waysOn(here)) {
            // emplace() fails for a tile that already has a number, which ends loops. A closed
            // tile gets its number but isn't queued, so nothing is reached through it. The first
            // tile is queued before this test and can be left even if it is closed.
            if (steps.emplace(next, steps[here] + 1).second && !closed.contains(next))
                waiting.push_back(next);
        }
    }
    return steps;
}

// A teleport is one more way beside the neighbours and costs one step, like a walk to the next
// tile.
std::vector<Point> Board::waysOn(Point tile) const {
    std::vector<Point> ways = neighbours(tile);
    const Cell* cell = findCell(tile);
    if (!cell)
        return ways;
    if (cell->type == CellType::Send)
        ways.push_back(cell->arrival().tile);
    for (const Line& line : linesOf(m_dialogs, *cell)) {
        if (const std::optional<Arrival> arrival = Arrival::ofDialog(line.entry))
            ways.push_back(arrival->tile);
    }
    return ways;
}

} // namespace server::dungeon
