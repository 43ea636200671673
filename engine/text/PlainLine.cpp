/*
 * Lays out and draws a single line with a shared shaper, and refuses what needs a `TextLayout`.
 * `draw` relies on the shaper and the run that a successful `layOut` leaves behind.
 */
#include "engine/text/PlainLine.h"

#include "engine/text/LetterPainter.h"
#include "engine/text/LetterStore.h"

namespace engine {

bool PlainLine::layOut(std::string_view text, const TextStyle& style, double size, TextLayout::Frame frame) {
    if (style.underline || style.indent != 0)
        return false;
    if (!m_shaper || !m_shaper->isFor(size, style.bold, style.italic))
        m_shaper = LetterStore::instance().shaper(size, style.bold, style.italic);
    const std::optional<double> width = m_shaper->shape(text, m_run);
    if (!width || (frame.wraps && !frame.isFitted && *width > frame.width))
        return false;
    // A fitted frame has no room to spare. Otherwise a width of 100 and a text of 40 leave 60, and
    // a share of 0.5 begins the line at 30.
    const double room = frame.isFitted ? 0 : frame.width - *width;
    m_box = {room * alignmentShare(style.align), 0, *width, m_shaper->lineHeight()};
    return true;
}

Rectangle PlainLine::lastCharacterBox() const {
    // From where the last letter begins to the end of the line; without letters, the whole box.
    const double x = m_run.letters.empty() ? 0 : m_run.letters.back().x;
    return {m_box.x + x, 0, m_box.width - x, m_box.height};
}

void PlainLine::draw(LetterPainter& painter, Point origin) const {
    painter.paint([&] { painter.run(m_run, origin + Point{m_box.x, m_shaper->baseline()}); });
}

} // namespace engine
