/*
 * Converts the touch from stage positions into an object's own space, and tells whether it began
 * within a subtree.
 */
#include "engine/display/Touch.h"

#include "engine/display/DisplayObject.h"

namespace engine {

Point Touch::positionIn(const DisplayObject& space) const {
    return space.fromStage(position);
}

// Both points are converted before subtracting, so the step follows the scale and rotation of the
// space.
Point Touch::stepIn(const DisplayObject& space) const {
    return space.fromStage(position) - space.fromStage(previous);
}

// A touch on empty ground has no target and began in no subtree.
bool Touch::beganIn(const DisplayObject& subtree) const {
    return target && target->isBelow(subtree);
}

} // namespace engine
