/*
 * Gives all painted parts the same look: a dark line of their own colour, a shade with a hard edge
 * and light from the upper left. part and castShadow ask whether the canvas is mirrored and turn
 * their sideways shift round, so that the light keeps its side in the finished picture.
 */
#include "content/figures/Parts.h"

#include <algorithm>

namespace content::figure {

Color lineOf(Color color) {
    return mix(shaded(color, 0.72), palette::kInk, 0.55);
}

Color shadeOf(Color color, double depth) {
    // Warm things have a warm shade: skin would look ill in a cool one.
    const double red = (color >> 16) & 0xFF;
    const double blue = color & 0xFF;
    // Red minus blue decides the warmth: skin 0xFFDCC0 has 255 - 192 = 63, clamped to fully warm,
    // while cloth 0x3E7FB0 has -114 and gets the cool shade.
    return mix(color, mix(0x4A2458, 0x8E2430, std::clamp((red - blue) / 60, 0.0, 1.0)), depth);
}

void part(Canvas& canvas, const Path& path, Color color, double depth) {
    const Rectangle area = path.bounds();
    // The shaded rim grows with the part's smaller side, within limits: 40 by 100 gives 5.2.
    const double edge = std::clamp(std::min(area.width, area.height) * 0.13, 1.2, 8.0);
    const Point light{canvas.isMirrored() ? edge : -edge, -edge * 0.7};
    // Half of this stroke disappears under the fill, which leaves kLine visible outside.
    canvas.stroke(path, lineOf(color), kLine * 2);
    canvas.fill(path, shadeOf(color, depth));
    canvas.inside(path, [&] {
        canvas.fill(path.moved(light),
                    Paint::down(area.y, area.bottom(), lit(color, 0.12), shaded(color, 0.06)));
    });
}

void castShadow(Canvas& canvas, const Path& on, const Path& from, Color color) {
    canvas.inside(on, [&] {
        // This darkens the whole overlap, so whatever throws the shadow is to be painted
        // afterwards; only the strip beyond it then shows.
        canvas.fill(from.moved({canvas.isMirrored() ? -3.0 : 3.0, 8}), shadeOf(color));
    });
}

Path spiked(const std::vector<Point>& corners, double bow) {
    Path path = Path().move(corners.front());
    // The last round wraps to the first corner. There must be at least one corner.
    for (std::size_t i = 1; i <= corners.size(); ++i) {
        const Point from = corners[i - 1];
        const Point to = corners[i % corners.size()];
        const Point along = to - from;
        // The bow is a share of the edge's length: from (0, 0) to (100, 0), 0.1 puts the control
        // point at (50, 10). Reversing the order of the corners bows the edges the other way.
        path.bend((from + to) * 0.5 + Point{-along.y, along.x} * bow, to);
    }
    return path.close();
}

} // namespace content::figure
