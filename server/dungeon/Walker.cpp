/*
 * Moves a captain over road tiles until the steps run out, the player must choose a way, a monster
 * stands ahead or the road ends. The caller sets the steps with setOff and runs walk; after a halt
 * at a junction it calls choose and then walk again. Unspent steps stay in the walker, so a halted
 * walk can be saved and resumed.
 */
#include "server/dungeon/Walker.h"

#include <algorithm>
#include <utility>

#include "server/Commands.h"

namespace server::dungeon {

Walker Walker::read(const Value& saved) {
    return {Point::of(saved["tile"]), Point::of(saved["direction"]), Point::of(saved["previous"]),
            saved["steps"].toInt()};
}

Value Walker::toValue() const {
    return Value::object({{"tile", tile.toValue()},
                          {"direction", direction.toValue()},
                          {"previous", previous.toValue()},
                          {"steps", steps}});
}

void Walker::setOff(const Board& board, int count) {
    steps = count;
    // The direction is kept only on a plain stretch with two neighbours. Elsewhere it moves to
    // previous, which choose needs to refuse the way back.
    if (!direction.isZero() && board.neighbours(tile).size() != 2)
        previous = std::exchange(direction, {});
}

Walker::Halt Walker::walk(const Board& board, const Blocks& hasMonster) {
    while (steps > 0) {
        if (direction.isZero()) {
            const std::vector<Point> ways = board.neighbours(tile);
            if (ways.size() > 1)
                return Halt::AtJunction;
            direction = ways.empty() ? Point{} : ways.front() - tile;
        }
        const std::optional<Point> next = ahead(board);
        if (!next) {
            // At a dead end arrive also drops the steps left. With no direction set, the next walk
            // takes the one way there is, back along the road.
            arrive({tile, {}});
            break;
        }
        if (hasMonster(*next))
            return Halt::BeforeMonster;
        --steps;
        // This must come before tile changes, as the new direction is the difference between the
        // two tiles.
        previous = std::exchange(direction, *next - tile);
        tile = *next;
        if (board.neighbours(tile).size() > 2)
            previous = std::exchange(direction, {});
    }
    return Halt::Standing;
}

void Walker::choose(const Board& board, Point way) {
    const std::vector<Point> ways = board.neighbours(tile);
    const auto isMeant = [&](Point next) { return next - tile == way; };
    if (std::ranges::none_of(ways, isMeant) || (way + previous).isZero())
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    previous = std::exchange(direction, way);
}

void Walker::arrive(const Arrival& arrival) {
    *this = {.tile = arrival.tile, .direction = arrival.direction};
}

std::optional<Point> Walker::ahead(const Board& board) const {
    if (!direction.isZero() && board.isRoad(tile + direction))
        return tile + direction;
    for (Point next : board.neighbours(tile)) {
        // Heading (1, 0) from (4, 2) with no road at (5, 2), this turns to (4, 3) but never back
        // to (3, 2).
        if (direction.x != 0 ? next.x == tile.x : next.y == tile.y)
            return next;
    }
    return std::nullopt;
}

} // namespace server::dungeon
