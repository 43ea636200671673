/*
 * Turns text into outlines through Pango and Cairo and paints them onto a canvas. `letters` lays
 * out the line, shifts it so that height 0 runs through the middle of the characters, and copies
 * the outlines into a `Path` by way of `toPath`. `Canvas::write` measures that path, shrinks it if
 * it is too wide, and paints shadow, outline and filling in this order.
 */
#include "content/kit/Lettering.h"

#include <pango/pangocairo.h>

namespace content {
namespace {

constexpr const char* kSans = "Noto Sans CJK SC";
constexpr const char* kSerif = "Noto Serif CJK SC";
// Where the middle of a Chinese character lies above the line it stands on, as a share of its size.
constexpr double kMiddle = 0.38;

Path toPath(const cairo_path_t& outline) {
    const auto point = [](const cairo_path_data_t& data) { return Point{data.point.x, data.point.y}; };
    Path path;
    // An element is a header followed by its points, and `length` counts both, so adding it leads
    // to the next header. The points therefore start at `data[1]`.
    for (int i = 0; i < outline.num_data; i += outline.data[i].header.length) {
        const cairo_path_data_t* data = &outline.data[i];
        switch (data->header.type) {
            case CAIRO_PATH_MOVE_TO:
                path.move(point(data[1]));
                break;
            case CAIRO_PATH_LINE_TO:
                path.line(point(data[1]));
                break;
            case CAIRO_PATH_CURVE_TO:
                path.curve(point(data[1]), point(data[2]), point(data[3]));
                break;
            case CAIRO_PATH_CLOSE_PATH:
                path.close();
                break;
        }
    }
    return path;
}

double left(const Lettering& lettering, Rectangle area, double width) {
    switch (lettering.align) {
        case Lettering::Align::Left:
            return area.x;
        case Lettering::Align::Right:
            return area.right() - width;
        default:
            return area.x + (area.width - width) / 2;
    }
}

} // namespace

Lettering numerals(double size, Color below) {
    // The tones run round height 0, where `letters` puts the middle of the characters: at size 100
    // from -42 to 42.
    return {.size = size,
            .paint = Paint::down(-size * 0.42, size * 0.42, 0xFFFFFF, below),
            .face = Lettering::Face::Sans,
            .outline = {0x24100C, 1},
            .outlineWidth = size * 0.045 + 0.9};
}

Path letters(std::string_view text, const Lettering& lettering) {
    // This surface has no edges: on one of a fixed size, letters beyond its edges would be left out.
    cairo_surface_t* surface = cairo_recording_surface_create(CAIRO_CONTENT_ALPHA, nullptr);
    cairo_t* cairo = cairo_create(surface);
    PangoLayout* layout = pango_cairo_create_layout(cairo);
    PangoFontDescription* font = pango_font_description_new();
    pango_font_description_set_family(font, lettering.face == Lettering::Face::Sans ? kSans : kSerif);
    pango_font_description_set_absolute_size(font, lettering.size * PANGO_SCALE);
    pango_font_description_set_weight(font, lettering.isBold ? PANGO_WEIGHT_BOLD : PANGO_WEIGHT_NORMAL);
    pango_layout_set_font_description(layout, font);
    pango_layout_set_text(layout, text.data(), static_cast<int>(text.size()));
    PangoAttrList* attributes = pango_attr_list_new();
    pango_attr_list_insert(attributes,
                           pango_attr_letter_spacing_new(static_cast<int>(lettering.spacing * PANGO_SCALE)));
    pango_layout_set_attributes(layout, attributes);

    // Pango puts the top of the layout at 0. The shift moves the baseline to height 38 at size
    // 100, and so the characters' middle to 0.
    cairo_translate(cairo, 0,
                    lettering.size * kMiddle - pango_layout_get_baseline(layout) / double(PANGO_SCALE));
    pango_cairo_layout_path(cairo, layout);
    // Cairo hands out a path in the coordinates of the current matrix. With the shift still set,
    // it would be taken off again.
    cairo_identity_matrix(cairo);
    cairo_path_t* outline = cairo_copy_path(cairo);
    Path path = toPath(*outline);

    cairo_path_destroy(outline);
    pango_attr_list_unref(attributes);
    pango_font_description_free(font);
    g_object_unref(layout);
    cairo_destroy(cairo);
    cairo_surface_destroy(surface);
    return path;
}

void Canvas::write(std::string_view text, Rectangle area, const Lettering& lettering) {
    Path path = letters(text, lettering);
    Rectangle ink = path.bounds();
    const double room = area.width - lettering.outlineWidth * 2;
    // Shrinks but does not enlarge: ink 392 wide in an area of 200 with an outline of 2 has room
    // for 196 and gets scale 0.5.
    const double scale = ink.width > room ? room / ink.width : 1;
    const Point at{left(lettering, area, ink.width * scale) - ink.x * scale, area.y + area.height / 2};
    placed({.at = at, .scale = scale}, [&] {
        if (lettering.shadowAlpha > 0)
            shadow(path, {.tone = {0x1A1020, lettering.shadowAlpha},
                          .blur = lettering.size / 8,
                          .offset = {0, lettering.size / 14}});
        // Half of a stroke lies inside the letter, where the filling then covers it. Twice the
        // width leaves `outlineWidth` to be seen outside.
        if (lettering.outlineWidth > 0)
            stroke(path, lettering.outline, lettering.outlineWidth * 2);
        fill(path, lettering.paint);
    });
}

} // namespace content
