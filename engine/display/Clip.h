#pragma once

#include <vector>

#include "engine/display/Matrix.h"

namespace engine {

// The part of the window in which something may be drawn. Pictures are cut in their geometry: that works
// under turned parents as well, and never ends a draw call.
struct Clip {
    // Inside is where x * across + y * down >= from.
    struct Edge {
        double across;
        double down;
        double from;
    };

    explicit Clip(const Rectangle& box) : box(box), sides(Sides::of(box)) {}

    Rectangle box;           // In device pixels.
    Sides sides;             // The same box.
    std::vector<Edge> edges; // Of rectangles that stand slanting in the window.

    bool isUpright() const { return edges.empty(); }
    // The common part with a rectangle of an object that is placed by `matrix`.
    Clip within(const Rectangle& rectangle, const Matrix& matrix) const;
};

} // namespace engine
