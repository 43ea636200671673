#pragma once

#include <functional>
#include <vector>

#include "content/kit/Tone.h"

namespace content {

// An outline. Parts can be added one after another. Where two of them overlap, `Canvas::fill` leaves a hole
// only if they turn opposite ways.
class Path {
public:
    enum class Kind { Move, Line, Curve, Close };
    struct Step {
        Kind kind;
        Point points[3]; // One for Move and Line, three for Curve.
    };

    Path& move(Point to);
    Path& line(Point to);
    Path& curve(Point leaving, Point arriving, Point to);
    Path& bend(Point over, Point to); // A curve with one handle.
    Path& close();
    Path& add(const Path& other);

    static Path box(Rectangle area, double corner = 0);
    static Path circle(Point centre, double radius);
    static Path oval(Point centre, double halfWidth, double halfHeight);
    static Path arc(Point centre, double radius, double from,
                    double to); // In turns, clockwise from the right.
    static Path polygon(const std::vector<Point>& points);
    static Path lines(const std::vector<Point>& points);
    // Smoothly through all points: closed for shapes, open for strokes.
    static Path blob(const std::vector<Point>& points, double roundness = 1);
    static Path thread(const std::vector<Point>& points, double roundness = 1);
    static Path star(Point centre, double radius, int points = 5, double inner = 0.45, double turn = -0.25);
    // A line that swells from nothing to `width` and back: hair, grass, ink.
    static Path blade(Point from, Point over, Point to, double width, double thickest = 0.4);

    Path moved(Point by) const;
    Path scaled(double x, double y, Point about = {}) const;
    Path turned(double turns, Point about = {}) const;
    Path mirrored(double x) const; // At the upright line through x.
    // Every point moved by a rule of its own. Long straight lines follow it, too.
    Path bent(const std::function<Point(Point)>& rule) const;

    const std::vector<Step>& steps() const { return m_steps; }
    Point end() const;
    Rectangle bounds() const; // With the curves' handles, so never too small.

private:
    template <class F>
    Path mapped(F change) const;

    std::vector<Step> m_steps;
};

} // namespace content
