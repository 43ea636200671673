/*
 * Turns paints and paths into cairo calls. A paint becomes the context's source and a path its
 * current path, bent first while a turn is in force. Neither paints anything yet: the caller
 * fills, strokes, clips or masks afterwards.
 */
#include "content/kit/Cairo.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace content {
namespace {

void addStops(cairo_pattern_t* pattern, const std::vector<Stop>& stops) {
    for (const auto& [at, tone] : stops) {
        // Colours are 0xRRGGBB and cairo wants shares of 1: 0x27607A gives 39 / 255, about 0.15,
        // for red.
        const auto part = [&](int shift) { return (tone.color >> shift & 0xFF) / 255.0; };
        cairo_pattern_add_color_stop_rgba(pattern, at, part(16), part(8), part(0), tone.alpha);
    }
}

void trace(cairo_t* cairo, const Path& path) {
    cairo_new_path(cairo);
    for (const auto& [kind, p] : path.steps()) {
        switch (kind) {
            case Path::Kind::Move:
                cairo_move_to(cairo, p[0].x, p[0].y);
                break;
            case Path::Kind::Line:
                cairo_line_to(cairo, p[0].x, p[0].y);
                break;
            case Path::Kind::Curve:
                cairo_curve_to(cairo, p[0].x, p[0].y, p[1].x, p[1].y, p[2].x, p[2].y);
                break;
            case Path::Kind::Close:
                cairo_close_path(cairo);
                break;
        }
    }
}

} // namespace

void setSource(cairo_t* cairo, const Paint& paint) {
    cairo_pattern_t* pattern = nullptr;
    if (paint.kind == Paint::Kind::Round) {
        pattern =
            cairo_pattern_create_radial(paint.from.x, paint.from.y, 0, paint.to.x, paint.to.y, paint.radius);
    } else {
        // A flat tone is a gradient of one stop: the same everywhere.
        pattern = cairo_pattern_create_linear(paint.from.x, paint.from.y, paint.to.x, paint.to.y + 1e-3);
    }
    addStops(pattern, paint.stops);
    cairo_set_source(cairo, pattern);
    // The context holds its own reference, so only ours ends here.
    cairo_pattern_destroy(pattern);
}

void Canvas::Data::trace(cairo_t* to, const Path& path) const {
    if (turn.by == Point{})
        return content::trace(to, path);
    // From where it is painted now to where the pillar stands, and back.
    cairo_matrix_t there, back;
    cairo_get_matrix(to, &there);
    cairo_matrix_t inverse = turnedAt;
    cairo_matrix_invert(&inverse);
    // Applies the left matrix first: from the units of now to pixels, then from pixels to the
    // units in which the turn began.
    cairo_matrix_multiply(&there, &there, &inverse);
    back = there;
    cairo_matrix_invert(&back);
    content::trace(to, path.bent([&](Point p) {
        cairo_matrix_transform_point(&there, &p.x, &p.y);
        // 0 at the pillar's middle, 1 at its edge and beyond. With halfWidth 60, x 30 gives 0.5
        // and so 0.75 of the move; from 60 on nothing moves.
        const double side = std::min(1.0, std::abs(p.x) / turn.halfWidth);
        p += turn.by * (1 - side * side);
        cairo_matrix_transform_point(&back, &p.x, &p.y);
        return p;
    }));
}

double scaleOf(cairo_t* cairo) {
    cairo_matrix_t matrix;
    cairo_get_matrix(cairo, &matrix);
    // The root of the growth in area, which turning and mirroring leave alone: scaling by 2 and 8
    // gives 4.
    return std::sqrt(std::abs(matrix.xx * matrix.yy - matrix.xy * matrix.yx));
}

} // namespace content
