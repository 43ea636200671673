#pragma once

#include <cairo.h>

#include "content/kit/Canvas.h"

// The drawing library behind the canvas; for the .cpp files of this folder only.
namespace content {

struct Canvas::Data {
    cairo_surface_t* surface = nullptr;
    cairo_t* cairo = nullptr;
    Size size;
    Turn turn; // A move of nothing where nothing is turned.
    cairo_matrix_t turnedAt;

    void trace(cairo_t* to, const Path& path) const;
};

void setSource(cairo_t* cairo, const Paint& paint);
// Pixels of one unit.
double scaleOf(cairo_t* cairo);

} // namespace content
