#pragma once

#include "tests/support/PlayDriver.h"

#include <functional>
#include <string>

namespace client {

// A new player who does as he is told: he taps through what is said, says yes, and presses what the hand
// points at. In a dungeon he rolls and keeps to the main road.
class Pupil {
public:
    using Goal = std::function<bool()>;

    explicit Pupil(PlayDriver& player) : m_player(player) {}

    // Fails when the goal is still not reached after many taps, or after a long time without one.
    PlayDriver::Result follow(const Goal& isReached);
    PlayDriver::Result finishLessons();

    static std::string lesson(); // The step that is being taught; empty when none is.
    static bool isPointedAt();   // The hand is there, and nothing is locked.

    std::function<void(std::string_view what)> beforeTap; // "hand", "dialogue", "explanation" or "box".
    std::function<void()> whenLost;                       // Nothing has shown him the way for a while.
    int skips = 0; // Lessons that got no further, and that he was allowed to skip.

private:
    bool act();
    bool followHand();
    bool tapAny(std::initializer_list<std::string_view> words);
    void announce(std::string_view what);

    PlayDriver& m_player;
};

} // namespace client
