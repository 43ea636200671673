#pragma once

#include <string>

#include "server/World.h"
#include "server/dungeon/Board.h"

namespace server::dungeon {

// What one copy gives, by content/rules/dungeon.json. Every call draws anew; nothing is handed over.
class Loot {
public:
    Loot(World& world, std::string_view copy);

    Value ofCell(const Cell& cell) const; // Of a monster or fight when it is won. Null when it has none.
    Value ofDuel() const { return share("duel"); }
    Value ofLuckDraw() const; // Eight of {"price", "reward"}, in the order of their drawing.

    // The "rewardobj" of a run: by cell and by dialog, with the texts to show.
    Value ofBoard(const Board& board) const;

    // For sweeps: what a run would give, with all monsters, and as many other cells as the dice usually hit.
    Value ofWholeRun() const;

private:
    Value share(std::string_view name) const;
    Value drop(const Value& id) const;
    Value described(const Value& goods) const;

    World& m_world;
    std::string m_copy;
    Value m_rules;
    Value m_chapter;
};

} // namespace server::dungeon
