#pragma once

#include "engine/display/DisplayObject.h"

namespace client {

class QelEffectTools {
public:
    // A short shake that ends where it began. Goes by real time, whatever the game's speed.
    static void SharkDisplayObject(engine::DisplayObject& target);
};

} // namespace client
