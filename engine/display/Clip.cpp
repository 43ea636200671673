/*
 * Narrows a clip by a transformed rectangle: its bounding box cuts the box, and four edges are
 * added where that isn't exact.
 */
#include "engine/display/Clip.h"

namespace engine {

Clip Clip::within(const Rectangle& rectangle, const Matrix& matrix) const {
    Clip result(common(box, matrix.apply(rectangle)));
    result.edges = edges;
    if (matrix.isUpright() || (matrix.a == 0 && matrix.d == 0))
        return result;
    const Point corners[] = {matrix.apply(Point{rectangle.x, rectangle.y}),
                             matrix.apply(Point{rectangle.right(), rectangle.y}),
                             matrix.apply(Point{rectangle.right(), rectangle.bottom()}),
                             matrix.apply(Point{rectangle.x, rectangle.bottom()})};
    // Mirrored corners go round the other way.
    const double side = matrix.a * matrix.d - matrix.b * matrix.c < 0 ? -1 : 1;
    for (int i = 0; i < 4; ++i) {
        const Point from = corners[i];
        const Point way = corners[(i + 1) % 4] - from;
        // The way turned by a quarter points inwards: a top side of (10, 0) gives (0, 10), and for
        // points inside, across * x + down * y is at least the third number.
        const Edge edge{-way.y * side, way.x * side, 0};
        result.edges.push_back({edge.across, edge.down, edge.across * from.x + edge.down * from.y});
    }
    return result;
}

} // namespace engine
