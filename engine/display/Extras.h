/*
 * Defines the struct that DisplayObject holds by pointer and makes on first need.
 */
#pragma once

#include <optional>
#include <string>

#include "engine/display/DisplayObject.h"

namespace engine {

struct DisplayObject::Extras {
    std::string name;
    std::optional<Rectangle> clip;
    std::optional<ColorMatrix> colors;
};

} // namespace engine
