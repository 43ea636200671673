#pragma once

#include <functional>

#include "engine/base/EventDispatcher.h"
#include "engine/base/Geometry.h"
#include "engine/display/Touch.h"

namespace engine {

class ScrollContainer;

// Moves a scroll container: with the player's finger, with the speed that the finger leaves, or to a place
// that the code names. However these follow each other or are cut off, the container raises "scrollStart"
// when it begins to move, and "scrollComplete" once when it has come to rest.
class ScrollMotion {
public:
    explicit ScrollMotion(ScrollContainer& owner) : m_owner(owner) {}

    bool isScrolling() const { return m_isScrolling; }
    void touch(const Touch& touch);
    void travel(Point to, double seconds);
    // Stops at once, but on a whole page where the container snaps to pages.
    void stop();
    // The code has put the container elsewhere, so it gives up the place to which it was moving.
    void forgetWay();
    // Another control has taken the finger.
    void loseFinger();
    // Off the stage nothing moves, so the container jumps to the place to which it was moving.
    void leaveStage();

private:
    enum class Finger { None, Resting, Dragging };
    struct Way {
        std::function<Point(double seconds)> at;
        double seconds = 0;
    };

    bool begin();
    void end();
    void frame(double seconds);
    void go(Way way);
    void press(const Touch& touch);
    void drag(const Touch& touch);
    void release(const Touch& touch);
    bool startsDrag(const Touch& touch) const;
    void settle();
    void glide();
    void measureSpeed(double seconds);
    Point restingPlace(Point speed) const;

    ScrollContainer& m_owner;
    bool m_isScrolling = false;
    // Counts the orders. After an event was raised, this tells whether a handler has given a new one.
    int m_order = 0;
    ListenerId m_frames = 0;

    Finger m_finger = Finger::None;
    double m_slop = 0;
    Point m_began; // In device pixels.
    Point m_step;  // Since the last frame, in the container's units.
    Point m_speed; // Units a second.

    Way m_way;
    double m_time = 0;
};

} // namespace engine
