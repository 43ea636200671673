#pragma once

#include "engine/display/Clip.h"
#include "engine/display/Painter.h"

namespace engine {

// What the painter knows of the object that is being drawn.
struct Painter::Place {
    Matrix matrix;
    double alpha = 1;
    int colors = DrawList::kNoColors;
    const Clip* clip = nullptr;
    const Place* outer = nullptr;
};

} // namespace engine
