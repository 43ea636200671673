#pragma once

#include <functional>

#include "server/dungeon/Board.h"

namespace server::dungeon {

// The captain on the road, step for step as the client moves the figure.
struct Walker {
    enum class Halt { Standing, AtJunction, BeforeMonster };
    using Blocks = std::function<bool(Point)>;

    static Walker read(const Value& saved);
    Value toValue() const;

    void setOff(const Board& board, int count);
    Halt walk(const Board& board, const Blocks& hasMonster); // As far as it goes without the player.
    void choose(const Board& board, Point way);              // Refuses one that the junction does not offer.
    void arrive(const Arrival& arrival);
    std::optional<Point> ahead(const Board& board) const;

    Point tile;
    Point direction = {}; // Zero on a junction.
    Point previous = {};  // The direction before that: nobody may turn round at a junction.
    int steps = 0;
};

} // namespace server::dungeon
