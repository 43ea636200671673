/*
 * Value types for positions, sizes and areas, with exact comparison: sums such as 0.1 + 0.2 and
 * 0.3 count as different.
 */
#pragma once

#include <cstdint>

namespace engine {

struct Point {
    double x = 0;
    double y = 0;

    Point& operator+=(Point other) {
        x += other.x;
        y += other.y;
        return *this;
    }
    friend Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
    friend Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
    friend Point operator*(Point a, double factor) { return {a.x * factor, a.y * factor}; }
    friend bool operator==(const Point&, const Point&) = default;
};

struct Size {
    double width = 0;
    double height = 0;
    friend bool operator==(const Size&, const Size&) = default;
};

struct Rectangle {
    double x = 0;
    double y = 0;
    double width = 0;
    double height = 0;

    double right() const { return x + width; }
    double bottom() const { return y + height; }
    // A negative width or height counts as empty, too.
    bool isEmpty() const { return width <= 0 || height <= 0; }
    // The left and top edges belong to it, the right and bottom ones don't: with x 10 and width 5,
    // it takes 10 but not 15. Rectangles side by side thus never share a point.
    bool contains(Point p) const { return p.x >= x && p.y >= y && p.x < right() && p.y < bottom(); }
    friend bool operator==(const Rectangle&, const Rectangle&) = default;
};

// 0xRRGGBB.
using Color = std::uint32_t;

constexpr Color kWhite = 0xFFFFFF;
constexpr Color kBlack = 0x000000;

} // namespace engine
