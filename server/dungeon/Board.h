#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "server/Tables.h"

namespace server::dungeon {

// A tile, or the step from one to the next.
struct Point {
    int x = 0;
    int y = 0;

    static Point of(const Value& pair) { return {pair[0].toInt(), pair[1].toInt()}; }
    Value toValue() const { return Value::list({x, y}); }
    std::string key() const { return std::to_string(x) + "_" + std::to_string(y); }
    bool isZero() const { return x == 0 && y == 0; }

    friend Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
    friend Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
    friend auto operator<=>(const Point&, const Point&) = default;
};

// Where a teleport ends.
struct Arrival {
    Point tile;
    Point direction;

    static std::optional<Arrival> ofDialog(const Value& entry);
};

// By the codes of the maps.
enum class CellType {
    Cairn,
    EndFlag,
    StartPost,
    Monster,
    Fight,
    Trap,
    Box,
    Buff,
    Desert,
    Event,
    Exp,
    Coins,
    Lucky,
    Magic,
    Marsh,
    Vouchers,
    Duel,
    Healer,
    Props,
    Send,
    Soul,
    Wind,
    Beetle,
    ArrivalPost,
};

struct Cell {
    CellType type;
    Value parameters;

    Arrival arrival() const; // Of a send cell.
};

// The road of one copy, from the same map that the client draws. Cells beside the road are left out.
class Board {
public:
    Board(const Tables& tables, std::string_view copy); // Refuses a copy without a map that can be walked.

    Point start() const { return m_start; }
    Point end() const { return m_end; }
    bool isRoad(Point tile) const { return m_road.contains(tile); }
    std::vector<Point> neighbours(Point tile) const; // Up, down, left, right. Bends take the first that fits.
    const std::map<Point, Cell>& cells() const { return m_cells; }
    const Cell* findCell(Point tile) const;
    const Cell* findCell(Point tile, CellType type) const;

    // How many steps away each tile is, by roads and teleports. Closed tiles can be reached, but not passed.
    std::map<Point, int> stepsFrom(Point tile, const std::set<Point>& closed = {}) const;

private:
    std::vector<Point> waysOn(Point tile) const;

    Value m_dialogs;
    Point m_start;
    Point m_end;
    std::set<Point> m_road;
    std::map<Point, Cell> m_cells;
};

} // namespace server::dungeon
