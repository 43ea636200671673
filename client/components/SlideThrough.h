#pragma once

#include <vector>

#include "client/Basics.h"
#include "engine/display/DisplayObject.h"

namespace client {

// Lines that tell a gain slide in from their places one after the other, rest, slide on and are disposed.
void slideThrough(const std::vector<Ref<engine::DisplayObject>>& lines);

} // namespace client
