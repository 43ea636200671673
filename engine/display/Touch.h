#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

namespace engine {

class DisplayObject;

enum class TouchPhase { Began, Moved, Ended };

// The one finger. Bound to the object on which it came down, wherever it is lifted.
struct Touch {
    TouchPhase phase = TouchPhase::Began;
    Point position;                  // Device pixels, as at the stage.
    Point previous;                  // Where it was at the last event.
    DisplayObject* target = nullptr; // Where it began; null on empty ground.
    bool isCancelled = false;        // An end that only releases: the target has left, hid or was locked.

    Point positionIn(const DisplayObject& space) const;
    Point stepIn(const DisplayObject& space) const; // The way since the last event.
    bool beganIn(const DisplayObject& subtree) const;
};

} // namespace engine
