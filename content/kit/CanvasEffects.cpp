/*
 * Paints what needs pixels and not only shapes: shadows, layers and tints. Shadows and layers go
 * to a spare sheet that shares the picture's matrix and pixel positions, are blurred there, and
 * are then laid back with the identity matrix. A tint changes the painted pixels in place. While a
 * layer is painted, the canvas's context is swapped for the sheet's, so all its methods work there
 * unchanged.
 */
#include <algorithm>
#include <cmath>

#include "content/kit/Cairo.h"
#include "content/kit/Pixels.h"

namespace content {
namespace {

constexpr int kChannels = 4;
constexpr double kFilled = 0.7;    // Of a picture's width and height.
constexpr double kFallShare = 0.4; // Of the room around a thing; its shadow's blur has the rest.
constexpr double kBlurReach = 1.5; // Of a blur's radius.

// The part of the picture that can still be painted, in whole pixels.
cairo_rectangle_int_t paintedArea(cairo_t* cairo) {
    cairo_save(cairo);
    // Without a matrix the clip's extents come out in pixels instead of the units of now.
    cairo_identity_matrix(cairo);
    double left, top, right, bottom;
    cairo_clip_extents(cairo, &left, &top, &right, &bottom);
    cairo_restore(cairo);
    const int x = static_cast<int>(std::floor(left));
    const int y = static_cast<int>(std::floor(top));
    return {x, y, static_cast<int>(std::ceil(right)) - x, static_cast<int>(std::ceil(bottom)) - y};
}

// A spare sheet under a part of the picture, with the same measures.
class Sheet {
public:
    Sheet(cairo_t* below, cairo_format_t format, cairo_rectangle_int_t area)
        : m_area(area), m_surface(cairo_image_surface_create(format, area.width, area.height)) {
        // Puts the picture's pixel (x, y) at the sheet's first one: with an area at (40, 30),
        // pixel (45, 32) lands at (5, 2). Used as a source at (0, 0), the sheet falls back into
        // its place.
        cairo_surface_set_device_offset(m_surface, -area.x, -area.y);
        m_cairo = cairo_create(m_surface);
        cairo_matrix_t matrix;
        cairo_get_matrix(below, &matrix);
        cairo_set_matrix(m_cairo, &matrix);
    }
    ~Sheet() {
        cairo_destroy(m_cairo);
        cairo_surface_destroy(m_surface);
    }
    Sheet(const Sheet&) = delete;
    Sheet& operator=(const Sheet&) = delete;

    cairo_t* cairo() const { return m_cairo; }
    cairo_surface_t* surface() const { return m_surface; }

    void blur(double radius) {
        // The pixels are changed behind cairo's back: it must finish its own painting first, and
        // be told afterwards that they are new.
        cairo_surface_flush(m_surface);
        const bool isMask = cairo_image_surface_get_format(m_surface) == CAIRO_FORMAT_A8;
        blurPixels(cairo_image_surface_get_data(m_surface), m_area.width, m_area.height,
                   cairo_image_surface_get_stride(m_surface), isMask ? 1 : kChannels, radius);
        cairo_surface_mark_dirty(m_surface);
    }

private:
    cairo_rectangle_int_t m_area;
    cairo_surface_t* m_surface;
    cairo_t* m_cairo = nullptr;
};

// In pixels.
Rectangle placeOf(cairo_t* cairo, const Path& path) {
    const Rectangle area = path.bounds();
    cairo_matrix_t matrix;
    cairo_get_matrix(cairo, &matrix);
    // Starts the wrong way round, so that the first corner replaces both. All four corners are
    // needed, since in a turned box any of them can lie outermost.
    Point low{1e9, 1e9};
    Point high{-1e9, -1e9};
    for (Point corner : {Point{area.x, area.y},
                         {area.right(), area.y},
                         {area.x, area.bottom()},
                         {area.right(), area.bottom()}}) {
        cairo_matrix_transform_point(&matrix, &corner.x, &corner.y);
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// The shape's box with a margin, but no more than can be painted plus the same margin, as a blur
// draws in what lies just outside. With a margin of 13, a clip from 0 to 100 and a shape from -50
// to 40, the sheet runs from -13 to 53.
cairo_rectangle_int_t grown(cairo_t* cairo, const Path& path, double margin) {
    const Rectangle place = placeOf(cairo, path);
    const Point low{place.x, place.y};
    const Point high{place.right(), place.bottom()};
    const cairo_rectangle_int_t all = paintedArea(cairo);
    const int x = std::max(all.x - static_cast<int>(margin), static_cast<int>(std::floor(low.x - margin)));
    const int y = std::max(all.y - static_cast<int>(margin), static_cast<int>(std::floor(low.y - margin)));
    const int right =
        std::min(all.x + all.width + static_cast<int>(margin), static_cast<int>(std::ceil(high.x + margin)));
    const int bottom =
        std::min(all.y + all.height + static_cast<int>(margin), static_cast<int>(std::ceil(high.y + margin)));
    // A shape wholly outside would give a negative size; one pixel keeps the sheet valid.
    return {x, y, std::max(1, right - x), std::max(1, bottom - y)};
}

} // namespace

void Canvas::shadow(const Path& path, const Shade& shade) {
    const double scale = scaleOf(handle());
    double blur = shade.blur * scale;
    Point offset = shade.offset;
    // The shadow of a thing that fills its picture fades before the picture's edge, which would cut it.
    const Rectangle place = placeOf(handle(), path);
    // The distance to the nearest edge of the picture; negative where the shape sticks out.
    const double room = std::min({place.x, place.y, width() - place.right(), height() - place.bottom()});
    if (room > 0 && place.width > width() * kFilled && place.height > height() * kFilled) {
        const double fall = std::hypot(offset.x, offset.y) * scale;
        // Only the ratio counts, so the offset stays in units while room and fall are pixels. The
        // tiny minimum avoids dividing by 0 when there is no offset.
        offset = offset * std::min(1.0, room * kFallShare / std::max(fall, 1e-6));
        // With a room of 10 the blur is at most 10 * 0.6 / 1.5 = 4. It then reaches 6 pixels, and
        // with a fall of at most 4 the shadow just fits.
        blur = std::min(blur, room * (1 - kFallShare) / kBlurReach);
    }
    const Path shape = path.moved(offset);
    Sheet sheet(handle(), CAIRO_FORMAT_A8, grown(handle(), shape, blur * 2 + 1));
    m_data->trace(sheet.cairo(), shape);
    cairo_fill(sheet.cairo());
    sheet.blur(blur);
    setSource(handle(), shade.tone);
    cairo_save(handle());
    // The sheet is already in pixels; under the picture's matrix it would be scaled a second time.
    cairo_identity_matrix(handle());
    cairo_mask_surface(handle(), sheet.surface(), 0, 0);
    cairo_restore(handle());
}

void Canvas::innerShadow(const Path& path, const Shade& shade) {
    const double blur = shade.blur * scaleOf(handle());
    Sheet sheet(handle(), CAIRO_FORMAT_A8, grown(handle(), path, blur * 2 + 1));
    // Covers the whole sheet and then cuts out the moved shape. What is left blurs inwards over
    // the edge: with an offset of (0, 5), a strip at the top stays dark.
    cairo_paint(sheet.cairo());
    cairo_set_operator(sheet.cairo(), CAIRO_OPERATOR_DEST_OUT);
    m_data->trace(sheet.cairo(), path.moved(shade.offset));
    cairo_fill(sheet.cairo());
    sheet.blur(blur);
    inside(path, [&] {
        setSource(handle(), shade.tone);
        // Needs no saving here, as inside() restores the matrix together with the clip.
        cairo_identity_matrix(handle());
        cairo_mask_surface(handle(), sheet.surface(), 0, 0);
    });
}

void Canvas::layer(const Layer& layer, const Painting& painting) {
    const double blur = layer.blur * scaleOf(handle());
    Sheet sheet(handle(), CAIRO_FORMAT_ARGB32, paintedArea(handle()));
    // A new context starts with cairo's own line ends and joins, so the canvas's round ones are
    // set again.
    cairo_set_line_cap(sheet.cairo(), CAIRO_LINE_CAP_ROUND);
    cairo_set_line_join(sheet.cairo(), CAIRO_LINE_JOIN_ROUND);
    cairo_t* below = m_data->cairo;
    m_data->cairo = sheet.cairo();
    painting();
    // Must be back before the sheet goes, or the canvas would keep a context that no longer
    // exists.
    m_data->cairo = below;
    sheet.blur(blur);
    cairo_save(below);
    cairo_identity_matrix(below);
    cairo_set_source_surface(below, sheet.surface(), 0, 0);
    cairo_set_operator(below, layer.blend == Blend::Multiply ? CAIRO_OPERATOR_MULTIPLY : CAIRO_OPERATOR_OVER);
    cairo_paint_with_alpha(below, layer.alpha);
    cairo_restore(below);
}

void Canvas::tint(Color color, double share) {
    // Inside a layer the target is the sheet, so only what the layer has painted so far is tinted.
    // The pixels are changed directly, so no clip holds this back.
    cairo_surface_t* painted = cairo_get_target(handle());
    cairo_surface_flush(painted);
    tintPixels(cairo_image_surface_get_data(painted), cairo_image_surface_get_width(painted),
               cairo_image_surface_get_height(painted), cairo_image_surface_get_stride(painted), color,
               share);
    cairo_surface_mark_dirty(painted);
}

} // namespace content
