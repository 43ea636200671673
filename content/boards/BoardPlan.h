#pragma once

#include <string>
#include <vector>

#include "content/boards/Lands.h"
#include "engine/base/Value.h"

namespace content::boards {

using engine::Value;

inline constexpr Size kPitch{112, 96};
inline constexpr double kStoneLift = 32; // A tile's stone, and what stands on it, are drawn so much higher.

struct Spot {
    int column = 0;
    int row = 0;

    std::string text() const { return std::to_string(column) + "," + std::to_string(row); }
    Point point() const { return {column * kPitch.width, row * kPitch.height}; }
    Point middle() const { return point() - Point{0, kStoneLift}; }
    bool touches(Spot other) const {
        return std::abs(column - other.column) + std::abs(row - other.row) == 1;
    }
    friend bool operator==(const Spot&, const Spot&) = default;
};

struct RoadTile {
    Spot spot;
    char mark = '.';
    char onward = 0; // '>', '<', '^' or 'v'; 0 where its road ends.

    bool isBridge() const { return mark == '='; }
    Spot next() const;
};

// Two tiles that a road joins.
struct Stretch {
    RoadTile from;
    RoadTile to;

    bool isBridge() const { return from.isBridge() || to.isBridge(); }
};

// One board as plans.json describes it; README.md tells the marks.
class BoardPlan {
public:
    static constexpr char kStart = '@';
    static constexpr char kEnd = '#';

    BoardPlan(std::string id, const Value& row); // Throws when its roads do not fit together.

    const RoadTile& marked(char mark) const; // Throws when no tile is.
    const RoadTile* find(Spot spot) const;
    Size size() const { return {columns * kPitch.width, rows * kPitch.height}; }
    bool isElite() const { return id.starts_with('8'); }
    unsigned seed() const { return std::stoul(id); }

    std::string id;
    const Land* land;
    std::vector<RoadTile> tiles; // The start first.
    std::vector<Stretch> stretches;
    std::vector<std::pair<std::string, char>> landmarks; // A prop, and the mark that it stands near.
    int columns = 0;
    int rows = 0;

private:
    void lay(const std::string& road);
    void checkRoadsKeepApart() const;
};

} // namespace content::boards
