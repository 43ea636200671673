#pragma once

#include <vector>

#include "engine/display/Touch.h"

namespace engine {

// Collects what the finger does between two frames. A frame gets one "moved" at most, for the whole way,
// because lists recognise a flick by the length of its last step.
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
