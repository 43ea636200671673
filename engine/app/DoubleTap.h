#pragma once

#include <string>
#include <vector>

#include "engine/app/TouchQueue.h"
#include "engine/base/FrameClock.h"
#include "engine/display/Stage.h"

namespace engine {

// Both halves of a double tap are meant for what lay under the finger at first. By the second, something else
// may lie there: a box that has just opened, or the button that a closing one has uncovered. Then nobody
// hears of it.
//
// Nor does anything but a field hear a touch that finds an unfinished word which doesn't fit where it stands.
// The touch takes the word away, and the player sees what is left before a button goes by it.
class DoubleTap {
public:
    DoubleTap(Stage& overlay, Stage& game, FrameClock& clock)
        : m_overlay(overlay), m_game(game), m_clock(clock) {}

    // What the scenes should hear of it: mostly itself. A touch that turns out to be a drag is no second half
    // after all, and they hear it from its beginning.
    std::vector<TouchQueue::Entry> filter(const TouchQueue::Entry& entry);

private:
    struct Thing {
        Ref<LifeCell> object; // Null on open ground.
        std::string way;      // The classes and names from there to the stage.
        bool isWhole = false; // The finger reached it, and none of its parts.
    };

    static bool isField(const Thing& thing);
    bool isStray(const Thing& thing) const;
    bool isFirst(const Thing& thing) const;
    bool isNear(Point a, Point b) const;
    Thing thingAt(Point position) const;

    Stage& m_overlay;
    Stage& m_game;
    FrameClock& m_clock;

    Point m_start; // Where the last touch began.
    bool m_isTap = false;
    bool m_isStray = false;
    bool m_hasTakenWord = false;

    Thing m_first; // What the last tap was meant for that was let through,
    Point m_place;
    Ref<DelayedCall> m_wait; // and until when another one there may be its second half.
};

} // namespace engine
