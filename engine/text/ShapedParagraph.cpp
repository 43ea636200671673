/*
 * Breaks a paragraph into lines with Pango and answers where its letters stand. The constructor
 * does the breaking: it lays the text out piece by piece and gathers the lines of the pieces in
 * one list, whose places count from the paragraph's beginning. A line points into the layout of
 * its piece, so the layouts are kept until the destructor. Questions about places are translated
 * between the paragraph's bytes and those of the piece.
 */
#include "engine/text/ShapedParagraph.h"

#include <pango/pango.h>

#include <algorithm>
#include <utility>

#include "engine/text/Fonts.h"
#include "engine/text/LineRuns.h"

namespace engine {
namespace {

// For each line that it breaks, Pango goes through all the rest of its text. So it gets long texts in pieces
// of about this many bytes.
constexpr std::size_t kPiece = 512;

// A cut must not split a UTF-8 character, so this goes back to its first byte. In a text of "a"
// and one character of three bytes, place 3 gives 1. A place at or behind the end gives the end.
std::size_t characterStart(const std::string& text, std::size_t place) {
    if (place >= text.size())
        return text.size();
    while ((text[place] & 0xC0) == 0x80)
        --place;
    return place;
}

guint16 channel(Color color, int shift) {
    // Pango's channels have 16 bits. The factor fills both bytes, so 0xFF becomes 0xFFFF and 0x80
    // becomes 0x8080.
    return static_cast<guint16>((color >> shift & 0xFF) * 0x101);
}

void add(PangoAttrList* list, PangoAttribute* attribute, std::size_t start, std::size_t length) {
    attribute->start_index = static_cast<guint>(start);
    attribute->end_index = static_cast<guint>(start + length);
    // From here on the list owns the attribute and frees it.
    pango_attr_list_insert(list, attribute);
}

} // namespace

ShapedParagraph::ShapedParagraph(Paragraph source, const Shape& shape)
    : m_source(std::move(source)), m_shape(shape) {
    const std::string& text = m_source.text;
    std::size_t start = 0;
    // Without wrapping no width ends a line, so a cut would only cause the same text to be laid
    // out again.
    std::size_t length = shape.wrapWidth < 0 ? text.size() : kPiece;
    for (;;) {
        const std::size_t end = characterStart(text, start + length);
        takeLines(m_pieces.emplace_back(layOutPiece(start, end)), start);
        if (end == text.size())
            return;
        // The piece's last line may go on behind the cut, so the next piece begins with that line.
        if (m_lines.back().start == start)
            length *= 2;
        // If lines begin at 0, 200 and 420 of a cut piece, the next piece begins at 420, and that
        // line is taken again from there. A single line that fills the whole piece would come back
        // for ever, had the length not been doubled.
        start = m_lines.back().start;
        m_lines.pop_back();
    }
}

ShapedParagraph::~ShapedParagraph() {
    // The lines only borrow from these layouts, so their pointers end here too.
    for (PangoLayout* piece : m_pieces)
        g_object_unref(piece);
}

PangoLayout* ShapedParagraph::layOutPiece(std::size_t start, std::size_t end) const {
    const Fonts& fonts = Fonts::instance();
    PangoLayout* piece = pango_layout_new(fonts.context());
    pango_layout_set_font_description(piece,
                                      fonts.describe(m_shape.size, m_shape.isBold, m_shape.isItalic).get());
    pango_layout_set_text(piece, m_source.text.data() + start, static_cast<int>(end - start));
    // A negative indent narrows all lines but the first.
    const double narrowing = start == 0 ? 0 : std::min(m_shape.indent, 0.0);
    // With a width of 200 and an indent of -20, later pieces wrap at 180, as the first piece does
    // after its first line. The width stops at 0 because Pango takes a negative one for no
    // wrapping.
    if (m_shape.wrapWidth >= 0) {
        pango_layout_set_wrap(piece, PANGO_WRAP_WORD_CHAR);
        pango_layout_set_width(piece, pango_units_from_double(std::max(m_shape.wrapWidth + narrowing, 0.0)));
    }
    // Pango would indent the first line of a later piece as well, though it lies in the middle of
    // the paragraph.
    if (start == 0)
        pango_layout_set_indent(piece, pango_units_from_double(m_shape.indent));
    addMarks(piece, start, end);
    return piece;
}

void ShapedParagraph::addMarks(PangoLayout* piece, std::size_t pieceStart, std::size_t pieceEnd) const {
    PangoAttrList* list = pango_attr_list_new();
    pango_attr_list_insert(list, pango_attr_insert_hyphens_new(false)); // None where a long word is broken.
    // Runs hold just their lengths; their places come from adding these up, so skipped runs must
    // be counted too.
    std::size_t runEnd = 0;
    for (const Paragraph::Run& run : m_source.runs) {
        const std::size_t runStart = std::exchange(runEnd, runEnd + run.length);
        if (runEnd <= pieceStart || runStart >= pieceEnd)
            continue;
        const std::size_t start = std::max(runStart, pieceStart) - pieceStart;
        // For a run from 500 to 700 and a piece from 600, start is 0 and length 100. The end may
        // lie behind the piece, where there is no text for it to change.
        const std::size_t length = runEnd - pieceStart - start;
        const TextMark& mark = run.mark;
        if (mark.color) {
            add(list,
                pango_attr_foreground_new(channel(*mark.color, 16), channel(*mark.color, 8),
                                          channel(*mark.color, 0)),
                start, length);
        }
        // A size of 0 leaves the paragraph's own size in force. Absolute sizes are in device
        // units, not in points.
        if (mark.size > 0)
            add(list, pango_attr_size_new_absolute(pango_units_from_double(mark.size)), start, length);
        if (mark.isBold)
            add(list, pango_attr_weight_new(PANGO_WEIGHT_BOLD), start, length);
        if (mark.isUnderlined || m_shape.isUnderlined)
            add(list, pango_attr_underline_new(PANGO_UNDERLINE_SINGLE), start, length);
    }
    pango_layout_set_attributes(piece, list);
    // The layout holds its own reference to the list.
    pango_attr_list_unref(list);
}

void ShapedParagraph::takeLines(PangoLayout* piece, std::size_t start) {
    const double faceHeight = Fonts::instance().faceHeight();
    for (GSList* item = pango_layout_get_lines_readonly(piece); item; item = item->next) {
        Line line;
        line.pango = static_cast<PangoLayoutLine*>(item->data);
        line.pieceStart = start;
        line.start = start + static_cast<std::size_t>(line.pango->start_index);
        line.length = static_cast<std::size_t>(line.pango->length);
        // To Pango the first line of every piece starts a paragraph, hence the look at the piece's
        // start.
        line.indent = start == 0 && line.pango->is_paragraph_start ? m_shape.indent : 0;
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
    // Pango counts from the beginning of the piece, and FALSE asks for the leading edge of the
    // character.
    pango_layout_line_index_to_x(line.pango, static_cast<int>(place - line.pieceStart), FALSE, &x);
    return pango_units_to_double(x);
}

std::size_t ShapedParagraph::placeAt(const Line& line, double x) const {
    int index = 0;
    int trailing = 0;
    pango_layout_line_x_to_index(line.pango, pango_units_from_double(std::max(x, 0.0)), &index, &trailing);
    const char* text = m_source.text.c_str();
    // Over the later half of a letter, trailing counts the characters to step over. For one of
    // three bytes at 6, that gives place 9 instead of 6, so a caret goes to the nearer side.
    return static_cast<std::size_t>(g_utf8_offset_to_pointer(text + line.pieceStart + index, trailing) -
                                    text);
}

std::optional<std::size_t> ShapedParagraph::characterAt(const Line& line, double x) const {
    int index = 0;
    int trailing = 0;
    // Here x is not raised to 0, as one left of the line must give nothing. Trailing is left out:
    // both halves of a letter mean the same character.
    if (!pango_layout_line_x_to_index(line.pango, pango_units_from_double(x), &index, &trailing))
        return {};
    return line.pieceStart + static_cast<std::size_t>(index);
}

const std::vector<LetterRun>& ShapedParagraph::runs(const Line& line) const {
    // Empty stands for not yet worked out, so a line that yields no runs is asked again at each
    // call.
    if (line.runs.empty())
        line.runs = runsOf(*line.pango);
    return line.runs;
}

} // namespace engine
