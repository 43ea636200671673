#pragma once

#include <string>

#include "server/dungeon/Campaign.h"
#include "server/dungeon/Loot.h"
#include "server/dungeon/Party.h"
#include "server/dungeon/Story.h"
#include "server/dungeon/Walker.h"

namespace server::dungeon {

// An open run, for the length of one command: the state that the player keeps, on its board.
class Run {
public:
    static void begin(Player& player, Call& call); // Of the copy that the call names first.
    Run(Player& player, Call& call);               // Refuses when that copy has none.

    bool isUsed(Point tile) const { return state["used"].has(tile.key()); }
    void markUsed(Point tile);
    bool hasMonster(Point tile) const { return board.findCell(tile, CellType::Monster) && !isUsed(tile); }

    Walker walker() const { return Walker::read(state["walker"]); }
    void moveTo(const Walker& walker);

    // The reward under this key, to be given; but only once.
    Value collect(const std::string& key);
    std::string variantAt(Point tile) const; // Of its story; empty when there is none, or it is over.
    // Gives and takes what the lines say; `itemCounts` notes the items taken. Returns where they send him.
    std::optional<Arrival> hear(const std::vector<Line>& lines, Value& itemCounts);
    // The player's way through a dialog, which needs his answers.
    std::vector<Line> follow(const std::string& dialog, const Value& answers) const;

    // The client asks for a fight before it logs the roll that led there, so the fight waits in "fights".
    Value fightMonster(Point tile, const Value& answers);
    void settleFights(); // For fights whose batch never came.

    Value rule(std::string_view name) const; // For a normal or an elite copy, as this one is.

    Player& player;
    Call& call;
    const std::string copy;
    Campaign campaign;
    Value state;
    const Board board;
    const Loot loot;
    Party party;

private:
    bool canReach(Point monster) const;
    bool isBeaten(Point monster) const;
};

} // namespace server::dungeon
