#pragma once

#include <algorithm>

#include "engine/base/Geometry.h"

namespace engine {

// The smallest rectangle around both.
inline Rectangle around(const Rectangle& a, const Rectangle& b) {
    const double x = std::min(a.x, b.x);
    const double y = std::min(a.y, b.y);
    return {x, y, std::max(a.right(), b.right()) - x, std::max(a.bottom(), b.bottom()) - y};
}

// What lies in both; empty when they don't touch.
inline Rectangle common(const Rectangle& a, const Rectangle& b) {
    const double x = std::max(a.x, b.x);
    const double y = std::max(a.y, b.y);
    return {x, y, std::max(0.0, std::min(a.right(), b.right()) - x),
            std::max(0.0, std::min(a.bottom(), b.bottom()) - y)};
}

// A rectangle in the numbers that the graphics card counts in.
struct Sides {
    float left = 0;
    float top = 0;
    float right = 1;
    float bottom = 1;

    static Sides of(const Rectangle& r) {
        return {static_cast<float>(r.x), static_cast<float>(r.y), static_cast<float>(r.right()),
                static_cast<float>(r.bottom())};
    }
};

// Moves, turns and scales points of one object's coordinates into another's.
struct Matrix {
    double a = 1;
    double b = 0;
    double c = 0;
    double d = 1;
    double x = 0;
    double y = 0;

    Point apply(Point p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }

    // The upright box around the moved rectangle.
    Rectangle apply(const Rectangle& r) const {
        const Point corner = apply(Point{r.x, r.y});
        const double left = std::min(a * r.width, 0.0) + std::min(c * r.height, 0.0);
        const double top = std::min(b * r.width, 0.0) + std::min(d * r.height, 0.0);
        const double right = std::max(a * r.width, 0.0) + std::max(c * r.height, 0.0);
        const double bottom = std::max(b * r.width, 0.0) + std::max(d * r.height, 0.0);
        return {corner.x + left, corner.y + top, right - left, bottom - top};
    }

    // False for a scale of 0, which can't be undone.
    bool isInvertible() const { return a * d - b * c != 0; }
    Matrix inverse() const {
        const double determinant = a * d - b * c;
        Matrix back{d / determinant, -b / determinant, -c / determinant, a / determinant};
        back.x = -(back.a * x + back.c * y);
        back.y = -(back.b * x + back.d * y);
        return back;
    }
    // Rectangles stay rectangles with upright sides.
    bool isUpright() const { return b == 0 && c == 0; }

    // First `inner`, then `outer`.
    friend Matrix operator*(const Matrix& outer, const Matrix& inner) {
        return {
            outer.a * inner.a + outer.c * inner.b,           outer.b * inner.a + outer.d * inner.b,
            outer.a * inner.c + outer.c * inner.d,           outer.b * inner.c + outer.d * inner.d,
            outer.a * inner.x + outer.c * inner.y + outer.x, outer.b * inner.x + outer.d * inner.y + outer.y};
    }
    friend bool operator==(const Matrix&, const Matrix&) = default;
};

} // namespace engine
