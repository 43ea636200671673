#pragma once

#include <string>

#include "client/module/BattleModule.h"

namespace client::copy {

// A place on a board, or a step from one to the next. Columns grow to the right, rows downwards.
struct GridPoint {
    int x = 0;
    int y = 0;

    // From [x, y], {"x", "y"} or "x,y"; what follows the two numbers is left out.
    static GridPoint read(const Value& point);

    bool isZero() const { return x == 0 && y == 0; }
    bool isUnitStep() const;
    Tile tile() const { return {x, y}; }
    std::string joined(char separator) const { return std::to_string(x) + separator + std::to_string(y); }

    friend GridPoint operator+(GridPoint a, GridPoint b) { return {a.x + b.x, a.y + b.y}; }
    friend GridPoint operator-(GridPoint a, GridPoint b) { return {a.x - b.x, a.y - b.y}; }
    friend bool operator==(const GridPoint&, const GridPoint&) = default;
};

// "a,b,c" as the list ["a", "b", "c"].
Value commaList(std::string_view text);

} // namespace client::copy
