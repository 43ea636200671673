/*
 * Owns a Cairo image and the context that draws into it, and copies the picture out as bytes in
 * the order red, green, blue, alpha. The colours stay multiplied by alpha, as Cairo keeps them.
 */
#include "engine/text/Canvas.h"

#include <cairo.h>

#include <cstdint>

namespace engine {

Canvas::Canvas(int width, int height)
    : m_width(width),
      m_height(height),
      m_surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)),
      m_cairo(cairo_create(m_surface)) {}

Canvas::~Canvas() {
    cairo_destroy(m_cairo);
    cairo_surface_destroy(m_surface);
}

Bitmap Canvas::bitmap() const {
    // Cairo may hold drawing back, so it must finish before the bytes are read.
    cairo_surface_flush(m_surface);
    const std::uint8_t* pixels = cairo_image_surface_get_data(m_surface);
    if (!pixels)
        return {};
    Bitmap bitmap{.width = m_width, .height = m_height};
    bitmap.pixels.resize(static_cast<std::size_t>(m_width) * static_cast<std::size_t>(m_height) * 4);
    // Cairo chooses the distance between rows, while the bitmap's rows follow each other without
    // gaps.
    const int stride = cairo_image_surface_get_stride(m_surface);
    std::uint8_t* to = bitmap.pixels.data();
    for (int y = 0; y < m_height; ++y) {
        const auto* row =
            reinterpret_cast<const std::uint32_t*>(pixels + static_cast<std::ptrdiff_t>(y) * stride);
        for (int x = 0; x < m_width; ++x, to += 4) {
            // Shifting the whole number works in either byte order: 0xFF112233 becomes 11 22 33
            // FF.
            to[0] = static_cast<std::uint8_t>(row[x] >> 16);
            to[1] = static_cast<std::uint8_t>(row[x] >> 8);
            to[2] = static_cast<std::uint8_t>(row[x]);
            to[3] = static_cast<std::uint8_t>(row[x] >> 24);
        }
    }
    return bitmap;
}

} // namespace engine
