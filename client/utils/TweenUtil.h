#pragma once

#include "engine/display/DisplayObject.h"

namespace client {

class TweenUtil {
public:
    // Ends the tweens of the object and of everything below it; delayed calls stay.
    static void removeObjectChildren(const engine::DisplayObject& target);
};

} // namespace client
