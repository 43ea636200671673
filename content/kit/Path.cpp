/*
 * Builds outlines as lists of steps and derives changed copies of them. Shapes come from a few
 * basic ones: circles from `arc`, stars and square-cornered boxes from `polygon`, blades from
 * `blob`. Transformations run through `mapped`, which gives each stored point, handles included,
 * to a rule and leaves the original as it was.
 */
#include "content/kit/Path.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace content {
namespace {

constexpr double kTurn = 2 * std::numbers::pi;
// How far the handles of a quarter circle lie from its ends.
constexpr double kQuarterHandle = 0.5522847498;
constexpr int kBladeSteps = 6;
constexpr int kLinePieces = 5; // Of a straight line that is to be bent.

int pointCount(Path::Kind kind) {
    switch (kind) {
        case Path::Kind::Curve:
            return 3;
        case Path::Kind::Close:
            return 0;
        default:
            return 1;
    }
}

Point onCircle(Point centre, double radius, double turns) {
    return centre + Point{std::cos(turns * kTurn), std::sin(turns * kTurn)} * radius;
}

// Handles along the line between a point's neighbours make the joint smooth.
Path through(const std::vector<Point>& points, double roundness, bool isClosed) {
    Path path;
    const int count = static_cast<int>(points.size());
    // Finds neighbours beyond the ends: a closed outline wraps round, so -1 is the last point,
    // while an open one repeats its end point. There must be at least one point.
    const auto at = [&](int index) {
        return isClosed ? points[(index + count) % count] : points[std::clamp(index, 0, count - 1)];
    };
    path.move(at(0));
    // With roundness 1, the points 0, 30, 60 and 90 on a line get handles at 40 and 50 between 30
    // and 60. With 0 the handles fall on the points and the joints become corners.
    const double reach = roundness / 6;
    for (int i = 0; i < (isClosed ? count : count - 1); ++i) {
        path.curve(at(i) + (at(i + 1) - at(i - 1)) * reach, at(i + 1) - (at(i + 2) - at(i)) * reach,
                   at(i + 1));
    }
    if (isClosed)
        path.close();
    return path;
}

} // namespace

Path& Path::move(Point to) {
    m_steps.push_back({Kind::Move, {to}});
    return *this;
}

Path& Path::line(Point to) {
    m_steps.push_back({Kind::Line, {to}});
    return *this;
}

Path& Path::curve(Point leaving, Point arriving, Point to) {
    m_steps.push_back({Kind::Curve, {leaving, arriving, to}});
    return *this;
}

Path& Path::bend(Point over, Point to) {
    const Point from = end();
    // Turns the one handle into the two of an equal cubic curve, each two thirds of the way to it:
    // from (0, 0) over (30, 60) to (60, 0) they are (20, 40) and (40, 40).
    return curve(from + (over - from) * (2.0 / 3), to + (over - to) * (2.0 / 3), to);
}

Path& Path::close() {
    m_steps.push_back({Kind::Close, {}});
    return *this;
}

Path& Path::add(const Path& other) {
    m_steps.insert(m_steps.end(), other.m_steps.begin(), other.m_steps.end());
    return *this;
}

Path Path::box(Rectangle area, double corner) {
    const double right = area.right();
    const double bottom = area.bottom();
    if (corner <= 0)
        return polygon({{area.x, area.y}, {right, area.y}, {right, bottom}, {area.x, bottom}});
    // Two corners must fit on a side: 15 on a box of 100 by 20 becomes 10.
    corner = std::min({corner, area.width / 2, area.height / 2});
    const double rest = corner * (1 - kQuarterHandle);
    Path path;
    path.move({area.x + corner, area.y}).line({right - corner, area.y});
    path.curve({right - rest, area.y}, {right, area.y + rest}, {right, area.y + corner});
    path.line({right, bottom - corner});
    path.curve({right, bottom - rest}, {right - rest, bottom}, {right - corner, bottom});
    path.line({area.x + corner, bottom});
    path.curve({area.x + rest, bottom}, {area.x, bottom - rest}, {area.x, bottom - corner});
    path.line({area.x, area.y + corner});
    path.curve({area.x, area.y + rest}, {area.x + rest, area.y}, {area.x + corner, area.y});
    return path.close();
}

Path Path::circle(Point centre, double radius) {
    return oval(centre, radius, radius);
}

Path Path::oval(Point centre, double halfWidth, double halfHeight) {
    return arc({}, 1, 0, 1).close().scaled(halfWidth, halfHeight).moved(centre);
}

Path Path::arc(Point centre, double radius, double from, double to) {
    Path path;
    path.move(onCircle(centre, radius, from));
    // A piece covers a quarter turn at most, so 0.3 turns make two pieces. The tiny subtraction
    // keeps a rounding error from adding a piece to an exact quarter.
    const int pieces = std::max(1, static_cast<int>(std::ceil(std::abs(to - from) * 4 - 1e-9)));
    const double step = (to - from) / pieces;
    // For a quarter turn this is `kQuarterHandle` times the radius. If the arc runs backwards,
    // step and handle are both negative, so the handles still point along the way.
    const double handle = std::tan(step * kTurn / 4) * 4 / 3 * radius;
    for (int i = 0; i < pieces; ++i) {
        const double start = from + i * step;
        const Point first = onCircle(centre, radius, start);
        const Point last = onCircle(centre, radius, start + step);
        path.curve(first + onCircle({}, handle, start + 0.25),
                   last - onCircle({}, handle, start + step + 0.25), last);
    }
    return path;
}

Path Path::polygon(const std::vector<Point>& points) {
    return lines(points).close();
}

Path Path::lines(const std::vector<Point>& points) {
    Path path;
    for (const Point& point : points)
        path.m_steps.push_back({path.m_steps.empty() ? Kind::Move : Kind::Line, {point}});
    return path;
}

Path Path::blob(const std::vector<Point>& points, double roundness) {
    return through(points, roundness, true);
}
Path Path::thread(const std::vector<Point>& points, double roundness) {
    return through(points, roundness, false);
}

Path Path::star(Point centre, double radius, int points, double inner, double turn) {
    std::vector<Point> corners;
    for (int i = 0; i < points * 2; ++i)
        corners.push_back(onCircle(centre, i % 2 ? radius * inner : radius, turn + i * 0.5 / points));
    return polygon(corners);
}

Path Path::blade(Point from, Point over, Point to, double width, double thickest) {
    std::vector<Point> left;
    std::vector<Point> right;
    // The two ends are left out because the width is 0 there; they join the outline as single
    // points.
    for (int i = 1; i < kBladeSteps; ++i) {
        const double t = static_cast<double>(i) / kBladeSteps;
        const Point middle = from * ((1 - t) * (1 - t)) + over * (2 * t * (1 - t)) + to * (t * t);
        const Point along = (over - from) * (1 - t) + (to - over) * t;
        // Keeps the division below from failing where the curve has no direction, as when all
        // three points are the same.
        const double length = std::max(1e-6, std::hypot(along.x, along.y));
        // Rises from 0 to 1 at `thickest` and falls back to 0; the sine rounds it. With width 12
        // and `thickest` 0.4, the first step has 0.42 and lies 3.7 to each side.
        const double swell = t < thickest ? t / thickest : (1 - t) / (1 - thickest);
        const Point side = Point{-along.y, along.x} * (std::sin(swell * kTurn / 4) * width / 2 / length);
        left.push_back(middle + side);
        right.push_back(middle - side);
    }
    std::vector<Point> outline{from};
    outline.insert(outline.end(), left.begin(), left.end());
    outline.push_back(to);
    // Backwards, so that the outline goes round instead of crossing itself.
    outline.insert(outline.end(), right.rbegin(), right.rend());
    return blob(outline);
}

template <class F>
Path Path::mapped(F change) const {
    Path path = *this;
    for (Step& step : path.m_steps) {
        for (int i = 0; i < pointCount(step.kind); ++i)
            step.points[i] = change(step.points[i]);
    }
    return path;
}

Path Path::moved(Point by) const {
    return mapped([&](Point p) { return p + by; });
}

Path Path::scaled(double x, double y, Point about) const {
    return mapped([&](Point p) {
        return Point{about.x + (p.x - about.x) * x, about.y + (p.y - about.y) * y};
    });
}

Path Path::turned(double turns, Point about) const {
    const double c = std::cos(turns * kTurn);
    const double s = std::sin(turns * kTurn);
    return mapped([&](Point p) {
        const Point d = p - about;
        return about + Point{d.x * c - d.y * s, d.x * s + d.y * c};
    });
}

Path Path::mirrored(double x) const {
    // The negative factor also reverses the way the outline turns, which decides about holes when
    // it is added to another path.
    return scaled(-1, 1, {x, 0});
}

Path Path::bent(const std::function<Point(Point)>& rule) const {
    Path path;
    for (const Step& step : m_steps) {
        // Moving just a line's two ends would leave it straight, so it is cut up first. The rule
        // comes after the loop because `end` must still give the unbent position.
        const Point from = step.kind == Kind::Line ? path.end() : Point{};
        for (int i = 1; step.kind == Kind::Line && i < kLinePieces; ++i)
            path.line(from + (step.points[0] - from) * (static_cast<double>(i) / kLinePieces));
        path.m_steps.push_back(step);
    }
    return path.mapped(rule);
}

// A closing step has no point and is passed over: after `close` this is the last point drawn to,
// not where the outline began.
Point Path::end() const {
    for (auto step = m_steps.rbegin(); step != m_steps.rend(); ++step) {
        if (const int count = pointCount(step->kind))
            return step->points[count - 1];
    }
    return {};
}

Rectangle Path::bounds() const {
    // A curve stays within the hull of its ends and handles, so these points suffice. Coordinates
    // must stay within 1e9 either way.
    Point low{1e9, 1e9};
    Point high{-1e9, -1e9};
    for (const Step& step : m_steps) {
        for (int i = 0; i < pointCount(step.kind); ++i) {
            low = {std::min(low.x, step.points[i].x), std::min(low.y, step.points[i].y)};
            high = {std::max(high.x, step.points[i].x), std::max(high.y, step.points[i].y)};
        }
    }
    return m_steps.empty() ? Rectangle{} : Rectangle{low.x, low.y, high.x - low.x, high.y - low.y};
}

} // namespace content
