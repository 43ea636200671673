#include "engine/text/ShapedParagraph.h"

#include <pango/pangocairo.h>

#include <algorithm>

#include "engine/text/Fonts.h"

namespace engine {
namespace {

guint16 channel(Color color, int shift) {
    return static_cast<guint16>((color >> shift & 0xFF) * 0x101);
}

void add(PangoAttrList* list, PangoAttribute* attribute, std::size_t start, std::size_t length) {
    attribute->start_index = static_cast<guint>(start);
    attribute->end_index = static_cast<guint>(start + length);
    pango_attr_list_insert(list, attribute);
}

} // namespace

ShapedParagraph::ShapedParagraph(Paragraph source, const Shape& shape)
    : m_source(std::move(source)), m_shape(shape), m_layout(pango_layout_new(Fonts::instance().context())) {
    const Fonts::Description font = Fonts::instance().describe(shape.size, shape.isBold, shape.isItalic);
    pango_layout_set_font_description(m_layout, font.get());
    pango_layout_set_text(m_layout, m_source.text.data(), static_cast<int>(m_source.text.size()));
    if (shape.wrapWidth >= 0) {
        pango_layout_set_wrap(m_layout, PANGO_WRAP_WORD_CHAR);
        pango_layout_set_width(m_layout, pango_units_from_double(shape.wrapWidth));
    }
    pango_layout_set_indent(m_layout, pango_units_from_double(shape.indent));
    addMarks();
    measureLines();
}

ShapedParagraph::~ShapedParagraph() {
    g_object_unref(m_layout);
}

void ShapedParagraph::addMarks() {
    PangoAttrList* list = pango_attr_list_new();
    std::size_t start = 0;
    for (const Paragraph::Run& run : m_source.runs) {
        const TextMark& mark = run.mark;
        if (mark.color) {
            add(list,
                pango_attr_foreground_new(channel(*mark.color, 16), channel(*mark.color, 8),
                                          channel(*mark.color, 0)),
                start, run.length);
        }
        if (mark.size > 0)
            add(list, pango_attr_size_new_absolute(pango_units_from_double(mark.size)), start, run.length);
        if (mark.isBold)
            add(list, pango_attr_weight_new(PANGO_WEIGHT_BOLD), start, run.length);
        if (mark.isUnderlined || m_shape.isUnderlined)
            add(list, pango_attr_underline_new(PANGO_UNDERLINE_SINGLE), start, run.length);
        start += run.length;
    }
    pango_layout_set_attributes(m_layout, list);
    pango_attr_list_unref(list);
}

void ShapedParagraph::measureLines() {
    const double faceHeight = Fonts::instance().faceHeight();
    for (GSList* item = pango_layout_get_lines_readonly(m_layout); item; item = item->next) {
        Line line;
        line.pango = static_cast<PangoLayoutLine*>(item->data);
        line.start = static_cast<std::size_t>(line.pango->start_index);
        line.length = static_cast<std::size_t>(line.pango->length);
        line.indent = line.pango->is_paragraph_start ? m_shape.indent : 0;
        PangoRectangle extents;
        pango_layout_line_get_extents(line.pango, nullptr, &extents);
        line.width = pango_units_to_double(extents.width);
        // The largest letters of the line set its height.
        const double letterSize = pango_units_to_double(extents.height) / faceHeight;
        line.height = letterSize * Fonts::kLineHeight;
        line.baseline = letterSize * Fonts::kBaseline;
        m_lines.push_back(line);
    }
}

double ShapedParagraph::xAt(const Line& line, std::size_t place) const {
    int x = 0;
    pango_layout_line_index_to_x(line.pango, static_cast<int>(place), FALSE, &x);
    return pango_units_to_double(x);
}

std::size_t ShapedParagraph::placeAt(const Line& line, double x) const {
    int index = 0;
    int trailing = 0;
    pango_layout_line_x_to_index(line.pango, pango_units_from_double(std::max(x, 0.0)), &index, &trailing);
    const char* text = m_source.text.c_str();
    return static_cast<std::size_t>(g_utf8_offset_to_pointer(text + index, trailing) - text);
}

std::optional<std::size_t> ShapedParagraph::characterAt(const Line& line, double x) const {
    int index = 0;
    int trailing = 0;
    if (!pango_layout_line_x_to_index(line.pango, pango_units_from_double(x), &index, &trailing))
        return {};
    return static_cast<std::size_t>(index);
}

void ShapedParagraph::paint(cairo_t* cairo, const Line& line) const {
    pango_cairo_show_layout_line(cairo, line.pango);
}

} // namespace engine
