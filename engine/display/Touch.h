#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

namespace engine {

class DisplayObject;

enum class TouchPhase { Began, Moved, Ended };

// The one finger. Until it is lifted, the touch belongs to the object on which the finger came down.
struct Touch {
    TouchPhase phase = TouchPhase::Began;
    Point position;                  // Device pixels, as at the stage.
    Point previous;                  // Where it was at the last event.
    DisplayObject* target = nullptr; // Where it began; null on empty ground.
    bool isCancelled = false;        // Ended without effect: the target has left, was hidden or locked.

    Point positionIn(const DisplayObject& space) const;
    Point stepIn(const DisplayObject& space) const; // The way since the last event.
    bool beganIn(const DisplayObject& subtree) const;
};

} // namespace engine
