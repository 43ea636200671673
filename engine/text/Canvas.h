#pragma once

#include "engine/display/Bitmap.h"

using cairo_t = struct _cairo;
using cairo_surface_t = struct _cairo_surface;

namespace engine {

// A picture in memory that Cairo draws into; clear when made.
class Canvas {
public:
    Canvas(int width, int height);
    ~Canvas();
    Canvas(const Canvas&) = delete;
    Canvas& operator=(const Canvas&) = delete;

    cairo_t* cairo() const { return m_cairo; }
    int width() const { return m_width; }
    int height() const { return m_height; }
    Bitmap bitmap() const;

private:
    int m_width;
    int m_height;
    cairo_surface_t* m_surface;
    cairo_t* m_cairo;
};

} // namespace engine
