#include "engine/text/Canvas.h"

#include <cairo.h>

#include <algorithm>
#include <cmath>
#include <cstdint>

#include "engine/base/Geometry.h"

namespace engine {
namespace {

// How much of each neighbour's cover reaches a pixel, for all places within the radius.
struct Tap {
    int x;
    int y;
    unsigned weight; // 256 is all of it.
};

std::vector<Tap> discTaps(double radius) {
    std::vector<Tap> taps;
    const int reach = static_cast<int>(std::ceil(radius));
    for (int y = -reach; y <= reach; ++y) {
        for (int x = -reach; x <= reach; ++x) {
            const double weight = std::clamp(radius + 0.5 - std::hypot(x, y), 0.0, 1.0);
            if (weight > 0)
                taps.push_back({x, y, static_cast<unsigned>(std::lround(weight * 256))});
        }
    }
    return taps;
}

// Every pixel takes the strongest cover around it.
void spread(const std::vector<std::uint8_t>& cover, std::vector<std::uint8_t>& rim, int width, int height,
            const Tap& tap) {
    const int firstX = std::max(0, -tap.x);
    const int lastX = std::min(width, width - tap.x);
    for (int y = std::max(0, -tap.y); y < std::min(height, height - tap.y); ++y) {
        const std::uint8_t* from = cover.data() + static_cast<std::ptrdiff_t>(y + tap.y) * width + tap.x;
        std::uint8_t* to = rim.data() + static_cast<std::ptrdiff_t>(y) * width;
        for (int x = firstX; x < lastX; ++x)
            to[x] = std::max(to[x], static_cast<std::uint8_t>(from[x] * tap.weight >> 8));
    }
}

} // namespace

Canvas::Canvas(int width, int height)
    : m_width(width),
      m_height(height),
      m_surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)),
      m_cairo(cairo_create(m_surface)) {}

Canvas::~Canvas() {
    cairo_destroy(m_cairo);
    cairo_surface_destroy(m_surface);
}

void Canvas::addRim(double radius, Color color, double alpha) {
    cairo_surface_flush(m_surface);
    const std::uint8_t* pixels = cairo_image_surface_get_data(m_surface);
    if (!pixels)
        return;
    const int stride = cairo_image_surface_get_stride(m_surface);
    std::vector<std::uint8_t> cover(static_cast<std::size_t>(m_width) * static_cast<std::size_t>(m_height));
    for (int y = 0; y < m_height; ++y) {
        const auto* row =
            reinterpret_cast<const std::uint32_t*>(pixels + static_cast<std::ptrdiff_t>(y) * stride);
        for (int x = 0; x < m_width; ++x)
            cover[static_cast<std::size_t>(y) * static_cast<std::size_t>(m_width) +
                  static_cast<std::size_t>(x)] = static_cast<std::uint8_t>(row[x] >> 24);
    }
    std::vector<std::uint8_t> rim(cover.size());
    for (const Tap& tap : discTaps(radius))
        spread(cover, rim, m_width, m_height, tap);

    cairo_surface_t* mask = cairo_image_surface_create(CAIRO_FORMAT_A8, m_width, m_height);
    std::uint8_t* maskPixels = cairo_image_surface_get_data(mask);
    for (int y = 0; maskPixels && y < m_height; ++y)
        std::copy_n(rim.data() + static_cast<std::ptrdiff_t>(y) * m_width, m_width,
                    maskPixels + static_cast<std::ptrdiff_t>(y) * cairo_image_surface_get_stride(mask));
    cairo_surface_mark_dirty(mask);
    cairo_save(m_cairo);
    cairo_identity_matrix(m_cairo);
    cairo_set_operator(m_cairo, CAIRO_OPERATOR_DEST_OVER);
    cairo_set_source_rgba(m_cairo, (color >> 16 & 0xFF) / 255.0, (color >> 8 & 0xFF) / 255.0,
                          (color & 0xFF) / 255.0, alpha);
    cairo_mask_surface(m_cairo, mask, 0, 0);
    cairo_restore(m_cairo);
    cairo_surface_destroy(mask);
}

Bitmap Canvas::bitmap() const {
    cairo_surface_flush(m_surface);
    const std::uint8_t* pixels = cairo_image_surface_get_data(m_surface);
    if (!pixels)
        return {};
    Bitmap bitmap{.width = m_width, .height = m_height};
    bitmap.pixels.resize(static_cast<std::size_t>(m_width) * static_cast<std::size_t>(m_height) * 4);
    const int stride = cairo_image_surface_get_stride(m_surface);
    std::uint8_t* to = bitmap.pixels.data();
    for (int y = 0; y < m_height; ++y) {
        const auto* row =
            reinterpret_cast<const std::uint32_t*>(pixels + static_cast<std::ptrdiff_t>(y) * stride);
        for (int x = 0; x < m_width; ++x, to += 4) {
            to[0] = static_cast<std::uint8_t>(row[x] >> 16);
            to[1] = static_cast<std::uint8_t>(row[x] >> 8);
            to[2] = static_cast<std::uint8_t>(row[x]);
            to[3] = static_cast<std::uint8_t>(row[x] >> 24);
        }
    }
    return bitmap;
}

} // namespace engine
