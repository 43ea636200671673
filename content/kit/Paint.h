#pragma once

#include <vector>

#include "content/kit/Tone.h"

namespace content {

struct Stop {
    double at; // 0 is the start, 1 the end.
    Tone tone;
};

// What a shape is filled with: one tone, or a run of tones along a line or out from a point.
struct Paint {
    enum class Kind { Flat, Line, Round };

    Kind kind = Kind::Flat;
    Point from;
    Point to; // Of `Round`: the centre once more; `from` is the brightest point.
    double radius = 0;
    std::vector<Stop> stops;

    Paint(Color color) : Paint(Tone(color)) {}
    Paint(Tone tone) : stops{{0, tone}} {}

    static Paint line(Point from, Point to, std::vector<Stop> stops);
    // From the top to the bottom of a shape that lies between these heights.
    static Paint down(double top, double bottom, std::vector<Stop> stops);
    static Paint down(double top, double bottom, Tone first, Tone last);
    static Paint round(Point centre, double radius, std::vector<Stop> stops);
    static Paint round(Point centre, double radius, Tone inner, Tone outer);
    // A ball lit from a point inside it.
    static Paint ball(Point centre, double radius, Point light, std::vector<Stop> stops);

private:
    Paint(Kind kind, Point from, Point to, double radius, std::vector<Stop> stops)
        : kind(kind), from(from), to(to), radius(radius), stops(std::move(stops)) {}
};

} // namespace content
