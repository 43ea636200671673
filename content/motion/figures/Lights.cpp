/*
 * Offers painters for soft lights that other figures tint and animate. Each returns a function
 * that reads the size of the canvas when it runs, so one painter suits pictures of any size. Their
 * colours fade out towards the edge, mostly through gradients whose stops are shares of the
 * radius.
 */
#include "content/motion/figures/Lights.h"

namespace content {
namespace {

struct Middle {
    Point at;
    double radius;
};
Middle middleOf(const Canvas& canvas) {
    // Half the shorter side, so that a circle fits into a picture that is not square.
    return {{canvas.width() / 2, canvas.height() / 2}, std::min(canvas.width(), canvas.height()) / 2};
}

} // namespace

Draw glow(Color color, double strength) {
    return [=](Canvas& canvas) {
        const auto [at, radius] = middleOf(canvas);
        // The strength scales each stop alike: with 0.8 the alphas run 0.8, 0.6, 0.2 and 0. Ending
        // at 0 keeps the circle's edge from showing.
        canvas.fill(Path::circle(at, radius), Paint::round(at, radius,
                                                           {{0, {lit(color, 0.8), strength}},
                                                            {0.25, {lit(color, 0.35), 0.75 * strength}},
                                                            {0.6, {color, 0.25 * strength}},
                                                            {1, {color, 0}}}));
    };
}

Draw ripple(Color color, double width) {
    return [=](Canvas& canvas) {
        const auto [at, radius] = middleOf(canvas);
        // The ring is brightest at 1 - 1.2 * width of the radius, which is 0.88 for a width of
        // 0.1. The first faint stop lies at 1 - 3 * width, so the width must stay below a third to
        // keep the stops in order.
        const double inner = 1 - 2 * width;
        canvas.fill(Path::circle(at, radius), Paint::round(at, radius,
                                                           {{0, {color, 0}},
                                                            {inner - width, {color, 0}},
                                                            {inner, {color, 0.45}},
                                                            {inner + width * 0.8, {lit(color, 0.8), 1}},
                                                            {inner + width * 1.3, {color, 0.5}},
                                                            {1, {color, 0}}}));
    };
}

Draw rays(Color color, int count) {
    return [=](Canvas& canvas) {
        const auto [at, radius] = middleOf(canvas);
        for (int i = 0; i < count; ++i) {
            // Odd rays are shorter and thinner. An even count keeps the two kinds alternating all
            // the way round; an odd one would put two long rays side by side.
            const double half = radius * (i % 2 ? 0.09 : 0.17);
            const double length = radius * (i % 2 ? 0.8 : 1);
            // Each ray is laid out pointing right and then turned about the middle by its share of
            // a full circle.
            const Path ray = Path::polygon({at, at + Point{length, -half}, at + Point{length, half}});
            canvas.fill(ray.turned(static_cast<double>(i) / count, at),
                        Paint::round(at, length,
                                     {{0, {lit(color, 0.6), 0.9}}, {0.5, {color, 0.45}}, {1, {color, 0}}}));
        }
    };
}

Draw spark(Color color) {
    return [=](Canvas& canvas) {
        const auto [at, radius] = middleOf(canvas);
        // A soft ball lies under the thin four-pointed star, so the star seems to give off light.
        canvas.fill(Path::circle(at, radius), Paint::round(at, radius, {color, 0.6}, {color, 0}));
        canvas.fill(Path::star(at, radius, 4, 0.14),
                    Paint::round(at, radius, lit(color, 0.95), lit(color, 0.4)));
    };
}

Draw streak(Color color) {
    return [=](Canvas& canvas) {
        const double middle = canvas.height() / 2;
        const Path path = Path::blade({0, middle}, {canvas.width() / 2, middle}, {canvas.width(), middle},
                                      canvas.height(), 0.75);
        // Clear at the left and brightest at 0.9 of the length, which is 153 in a picture 170
        // wide. The tip itself eases back to an alpha of 0.6.
        canvas.fill(
            path,
            Paint::line(
                {0, 0}, {canvas.width(), 0},
                {{0, {color, 0}}, {0.6, {color, 0.7}}, {0.9, lit(color, 0.9)}, {1, {lit(color, 0.9), 0.6}}}));
    };
}

} // namespace content
