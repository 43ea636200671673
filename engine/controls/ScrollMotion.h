#pragma once

#include <functional>

#include "engine/base/EventDispatcher.h"
#include "engine/base/Geometry.h"
#include "engine/display/Touch.h"

namespace engine {

class ScrollContainer;

// Moves a scroll container: by the player's finger, by the swing that the finger leaves, and by itself to a
// place. However these follow each other or are cut off, the container raises "scrollStart" when it begins to
// move, and "scrollComplete" once when it has come to rest.
class ScrollMotion {
public:
    explicit ScrollMotion(ScrollContainer& owner) : m_owner(owner) {}

    bool isScrolling() const { return m_isScrolling; }
    void touch(const Touch& touch);
    void travel(Point to, double seconds);
    // Rests here and now, on a whole page where it snaps to pages.
    void stop();
    // Somebody has put the container elsewhere: it no longer goes where it was going.
    void forgetWay();
    // Another control has taken the finger.
    void loseFinger();
    // Nothing moves off the stage: what was on its way is there at once.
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
    // Counts what it was told to do: whoever has raised an event sees whether a handler gave a new order.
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
