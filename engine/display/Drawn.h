#pragma once

#include <cstdint>

#include "engine/display/Matrix.h"

namespace engine {

// What a container looked like in the painter's last picture, and where its quads lie there.
struct Drawn {
    Matrix matrix;
    double alpha = 0;
    Rectangle clip;
    int colors = 0;
    int first = 0;
    int end = 0;
    int run = 0;
    std::uint64_t at = 0; // 0: in no picture.
};

} // namespace engine
