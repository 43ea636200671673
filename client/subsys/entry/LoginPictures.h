#pragma once

#include "client/components/Pictures.h"
#include "client/utils/DesignSurface.h"
#include "engine/display/DisplayObject.h"

namespace client::entry {

inline constexpr Pictures kLogin{"login"};

// Centres the object between the sides of the surface, as most of these pictures stand.
inline void centre(engine::DisplayObject& object, double y) {
    object.setPosition({(DesignSurface::kSize.width - object.width()) / 2, y});
}

} // namespace client::entry
