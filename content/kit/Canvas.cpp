/*
 * Paints on a cairo image in memory and hands it out as PNG bytes. Filling and stroking trace the
 * path, set the paint and then let cairo paint. What holds for a while, such as a clip, a
 * placement or a turn, is set before the given painting runs and put back after it, so these calls
 * can be nested.
 */
#include "content/kit/Canvas.h"

#include <cairo.h>

#include <cmath>
#include <numbers>
#include <utility>

#include "content/kit/Cairo.h"

namespace content {
namespace {

// Cairo hands over the PNG piece by piece; `target` is the string that png() collects it in.
cairo_status_t appendBytes(void* target, const unsigned char* bytes, unsigned count) {
    static_cast<std::string*>(target)->append(reinterpret_cast<const char*>(bytes), count);
    return CAIRO_STATUS_SUCCESS;
}

} // namespace

Canvas::Canvas(Size size) : m_data(std::make_unique<Data>()) {
    m_data->size = size;
    // Part of a pixel needs a whole one: a width of 10.2 makes 11 pixels, while width() still says
    // 10.2.
    m_data->surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, static_cast<int>(std::ceil(size.width)),
                                                 static_cast<int>(std::ceil(size.height)));
    m_data->cairo = cairo_create(m_data->surface);
    cairo_set_line_cap(m_data->cairo, CAIRO_LINE_CAP_ROUND);
    cairo_set_line_join(m_data->cairo, CAIRO_LINE_JOIN_ROUND);
}

Canvas::~Canvas() {
    // A canvas that was moved from has no data left to free.
    if (!m_data)
        return;
    cairo_destroy(m_data->cairo);
    cairo_surface_destroy(m_data->surface);
}

Canvas::Canvas(Canvas&&) noexcept = default;

double Canvas::width() const {
    return m_data->size.width;
}
double Canvas::height() const {
    return m_data->size.height;
}
double Canvas::scale() const {
    return scaleOf(handle());
}
bool Canvas::isMirrored() const {
    cairo_matrix_t matrix;
    cairo_get_matrix(handle(), &matrix);
    // A negative determinant means that left and right have changed sides; mirroring twice makes
    // it positive again.
    return matrix.xx * matrix.yy - matrix.xy * matrix.yx < 0;
}
// While layer() runs its painting this is the sheet's context, so ask for it anew instead of
// keeping it.
cairo_t* Canvas::handle() const {
    return m_data->cairo;
}

void Canvas::fill(const Path& path, const Paint& paint) {
    m_data->trace(handle(), path);
    setSource(handle(), paint);
    cairo_fill(handle());
}

void Canvas::fill(const Paint& paint) {
    setSource(handle(), paint);
    cairo_paint(handle());
}

void Canvas::stroke(const Path& path, const Paint& paint, double width) {
    m_data->trace(handle(), path);
    setSource(handle(), paint);
    cairo_set_line_width(handle(), width);
    cairo_stroke(handle());
}

void Canvas::inside(const Path& path, const Painting& painting) {
    cairo_save(handle());
    m_data->trace(handle(), path);
    // Narrows the clip that is already there, so nested shapes leave only what they share.
    cairo_clip(handle());
    painting();
    cairo_restore(handle());
}

void Canvas::placed(const Placement& placement, const Painting& painting) {
    cairo_save(handle());
    // Points go through these steps from last to first: scaled and mirrored, then turned, then
    // moved. Turns of 0.25 are a quarter circle.
    cairo_translate(handle(), placement.at.x, placement.at.y);
    cairo_rotate(handle(), placement.turns * 2 * std::numbers::pi);
    cairo_scale(handle(), placement.isMirrored ? -placement.scale : placement.scale, placement.scale);
    painting();
    cairo_restore(handle());
}

void Canvas::turned(const Turn& turn, const Painting& painting) {
    // An inner turn replaces the outer one until its painting ends; the two do not add up.
    const Turn before = std::exchange(m_data->turn, turn);
    const cairo_matrix_t beforeAt = m_data->turnedAt;
    // The pillar stands where the matrix is now. Placements made inside the painting move the
    // shapes but not the pillar.
    cairo_get_matrix(handle(), &m_data->turnedAt);
    painting();
    m_data->turn = before;
    m_data->turnedAt = beforeAt;
}

void Canvas::draw(const Canvas& picture, Rectangle target, double alpha) {
    cairo_save(handle());
    cairo_translate(handle(), target.x, target.y);
    cairo_scale(handle(), target.width / picture.width(), target.height / picture.height());
    cairo_set_source_surface(handle(), picture.m_data->surface, 0, 0);
    cairo_paint_with_alpha(handle(), alpha);
    cairo_restore(handle());
}

void Canvas::cut(const Path& path) {
    cairo_save(handle());
    m_data->trace(handle(), path);
    cairo_set_source_rgba(handle(), 0, 0, 0, 1);
    // This operator also reaches beyond the path: what lies outside counts as opacity 0 and is
    // wiped, while the opaque source keeps the inside as it was.
    cairo_set_operator(handle(), CAIRO_OPERATOR_DEST_IN);
    cairo_fill(handle());
    cairo_restore(handle());
}

void Canvas::erase(const Path& path) {
    cairo_save(handle());
    m_data->trace(handle(), path);
    // Clears within the path only, and whatever the source is.
    cairo_set_operator(handle(), CAIRO_OPERATOR_CLEAR);
    cairo_fill(handle());
    cairo_restore(handle());
}

void Canvas::fade(const Paint& paint) {
    cairo_save(handle());
    setSource(handle(), paint);
    // Multiplies the opacity there is by the paint's; the paint's colours do not count.
    cairo_set_operator(handle(), CAIRO_OPERATOR_DEST_IN);
    cairo_paint(handle());
    cairo_restore(handle());
}

std::string Canvas::png() const {
    std::string bytes;
    cairo_surface_flush(m_data->surface);
    cairo_surface_write_to_png_stream(m_data->surface, appendBytes, &bytes);
    return bytes;
}

} // namespace content
