#include "content/figures/Parts.h"

namespace content::figure {

void part(Canvas& canvas, const Path& path, Color color, double shade) {
    const Rectangle area = path.bounds();
    canvas.stroke(path, palette::kInk, kLine * 2);
    canvas.fill(path, Paint::line({area.x, area.y}, {area.x + area.width * 0.4, area.bottom()},
                                  {{0, lit(color, 0.16)}, {0.5, color}, {1, shaded(color, shade)}}));
}

Path spiked(const std::vector<Point>& corners, double bow) {
    Path path = Path().move(corners.front());
    for (std::size_t i = 1; i <= corners.size(); ++i) {
        const Point from = corners[i - 1];
        const Point to = corners[i % corners.size()];
        const Point along = to - from;
        path.bend((from + to) * 0.5 + Point{-along.y, along.x} * bow, to);
    }
    return path.close();
}

} // namespace content::figure
