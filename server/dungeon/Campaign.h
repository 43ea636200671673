#pragma once

#include <string>

#include "server/Commands.h"
#include "server/Daily.h"

namespace server::dungeon {

// One player's way through the journeys of the table "ba": what is cleared, open, under way and being swept.
class Campaign {
public:
    Campaign(World& world, Player& player);

    bool isElite(std::string_view copy) const;
    bool isCleared(std::string_view copy) const;
    void clear(std::string_view copy); // Opens what follows it.
    // [{copy: "done" or "doing"}, {copy: percent}, {copy: seconds of sweep left}]
    Value progress() const;

    // Refuses a journey that is locked, above the player's level or being swept, and one run or sweep too
    // many.
    void needFreeToStart(std::string_view copy) const;

    // A journey and its elite twin use up the same fights of the day.
    int fightsLeft(std::string_view copy) const;
    void useFight(std::string_view copy); // Refuses when none is left.
    int resetsBought(std::string_view copy) const;
    void resetFights(std::string_view copy); // Counts as bought; the caller takes the price.
    Value fights() const;                    // As "BA_PRO" tells them.
    Value buys() const;

    // Live, by copy. A sweep is any object with "end", a time of `World::steadyNow`.
    Value runs() const { return m_runs; }
    Value sweeps() const { return m_sweeps; }
    std::int64_t secondsOfSweep(std::string_view copy) const; // 0 when none runs.
    void forgetEndedSweeps();                                 // Once the player has seen that they are over.

private:
    std::string normalOf(std::string_view copy) const;
    Daily daily(std::string_view count, std::string_view copy) const;
    Value countsOfToday(std::string_view count, int sign) const;

    World& m_world;
    Player& m_player;
    Value m_copies;
    Value m_cleared;
    Value m_runs;
    Value m_sweeps;
};

} // namespace server::dungeon
