#pragma once

#include <vector>

#include "engine/display/Touch.h"

namespace engine {

// Gathers the finger's ways between two frames: a frame hears one "moved" at most, with the whole step in it,
// as flicks are told by their last step.
class TouchQueue {
public:
    struct Entry {
        TouchPhase phase;
        Point position;
    };

    void add(TouchPhase phase, Point position);
    std::vector<Entry> take();
    bool isDown() const { return m_isDown; }
    void lift(); // Forgets the finger; what comes of it before the next touch is ignored.

private:
    std::vector<Entry> m_entries;
    Point m_last;
    bool m_isDown = false;
};

} // namespace engine
