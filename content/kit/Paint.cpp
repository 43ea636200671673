/*
 * Builds the gradients of `Paint`: the short forms fill in a point or the two end stops and hand
 * on to `line` or `round`.
 */
#include "content/kit/Paint.h"

namespace content {

Paint Paint::line(Point from, Point to, std::vector<Stop> stops) {
    return {Kind::Line, from, to, 0, std::move(stops)};
}

Paint Paint::down(double top, double bottom, std::vector<Stop> stops) {
    return line({0, top}, {0, bottom}, std::move(stops));
}

Paint Paint::down(double top, double bottom, Tone first, Tone last) {
    return down(top, bottom, {{0, first}, {1, last}});
}

Paint Paint::round(Point centre, double radius, std::vector<Stop> stops) {
    return {Kind::Round, centre, centre, radius, std::move(stops)};
}

Paint Paint::round(Point centre, double radius, Tone inner, Tone outer) {
    return round(centre, radius, {{0, inner}, {1, outer}});
}

// Tones run from `light` to the circle round `centre`. `round` is the case where both points
// coincide.
Paint Paint::ball(Point centre, double radius, Point light, std::vector<Stop> stops) {
    return {Kind::Round, light, centre, radius, std::move(stops)};
}

} // namespace content
