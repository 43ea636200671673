/*
 * Turns placed letters into batches of textured quads and underlines into plain rectangles, and
 * hands both to a `Painter`. Places are rounded to the pixel grid before the shift is added, so
 * letters and underline move together. `paint` sets a flag before it calls for the runs, and by
 * this flag the drawing methods choose between rim and letter: the cell, the layer, the colour and
 * the alpha. Whatever the cut leaves out is removed here, before it gets to the painter.
 */
#include "engine/text/LetterPainter.h"

#include <algorithm>
#include <cmath>

#include "engine/display/Painter.h"
#include "engine/text/PixelSnap.h"

namespace engine {
namespace {

constexpr std::size_t kBatch = 64;
constexpr double kWidestLetter = 3; // In letter sizes, with room to spare.

// False when nothing is left of it.
bool cutTo(const Sides& cut, LetterQuad& quad) {
    const LetterQuad whole = quad;
    quad.left = std::max(whole.left, cut.left);
    quad.top = std::max(whole.top, cut.top);
    quad.right = std::min(whole.right, cut.right);
    quad.bottom = std::min(whole.bottom, cut.bottom);
    // Texture units for one unit of place, taken from the whole quad, so that a trimmed letter
    // keeps its size instead of being squeezed. With left 10, right 20 and u from 0 to 0.5 this is
    // 0.05; a cut at 14 moves `uLeft` to 0.2.
    const float across = (whole.uRight - whole.uLeft) / (whole.right - whole.left);
    const float down = (whole.vBottom - whole.vTop) / (whole.bottom - whole.top);
    quad.uLeft += (quad.left - whole.left) * across;
    quad.vTop += (quad.top - whole.top) * down;
    quad.uRight += (quad.right - whole.right) * across;
    quad.vBottom += (quad.bottom - whole.bottom) * down;
    return quad.left < quad.right && quad.top < quad.bottom;
}

} // namespace

LetterPainter::LetterPainter(Painter& painter, const TextStyle& style, Point shift,
                             std::optional<Rectangle> cut)
    : m_painter(painter),
      m_style(style),
      m_shift(shift),
      m_cut(cut),
      m_scale(painter.scale()),
      m_rim(std::max(style.outline.width, 0.0)) {
    // The quads have the shift added to them, so the cut must move by the same way to be compared
    // with them.
    if (m_cut)
        m_cut = Rectangle{cut->x + shift.x, cut->y + shift.y, cut->width, cut->height};
}

bool LetterPainter::sees(const Rectangle& line) const {
    // One line height is left to spare on both sides, for letters that reach out of their line. A
    // line from 100 to 120 is dropped only if the cut ends above 80 or begins below 140.
    const bool isCutOff =
        m_cut && (line.y - line.height > m_cut->bottom() || line.bottom() + line.height < m_cut->y);
    return !isCutOff && m_painter.sees(line);
}

void LetterPainter::run(const LetterRun& run, Point pen) {
    // In the rim pass the outline's colour holds even for a run with a colour of its own.
    const Color color = m_isAtRims ? m_style.outline.color : run.color.value_or(m_style.color);
    const double alpha = m_isAtRims ? m_style.outline.alpha : 1;
    if (!run.letters.empty())
        letters(run, pen, color, alpha);
    if (!run.underline.isEmpty())
        underline(run.underline, pen, color, alpha);
}

void LetterPainter::letters(const LetterRun& run, Point pen, Color color, double alpha) {
    Face& face = *run.face;
    Face::Cells& cells = face.cellsAt(m_scale, m_rim);
    const double scale = cells.scale;
    const double pixel = 1 / scale;
    const double reach = face.size() * kWidestLetter + m_rim;
    const auto layer = m_isAtRims ? Painter::Layer::Rims : Painter::Layer::Letters;

    LetterQuad quads[kBatch];
    std::size_t count = 0;
    Ref<LetterPage> page; // Keeps the page, which a new letter may push out of the store.
    const auto flush = [&] {
        if (count > 0)
            m_painter.letters(*page, {quads, count}, layer, color, alpha);
        count = 0;
    };
    for (const LetterRun::Letter& letter : run.letters) {
        const float x = static_cast<float>(nearestPixel((pen.x + letter.x) * scale) * pixel + m_shift.x);
        const float y = static_cast<float>(nearestPixel((pen.y + letter.y) * scale) * pixel + m_shift.y);
        // Judged with `reach` to spare, and before the cell is asked for, so that letters far
        // outside the cut cost no cell.
        if (m_cut && (x < m_cut->x - reach || x > m_cut->right() + reach))
            continue;
        const Face::Cell& cell = face.cell(cells, letter.number);
        if (!cell.page)
            continue;
        // A batch draws from one page only. It must be flushed before `page` changes, because
        // `flush` reads `page`; for the first letter the count is 0 and nothing is drawn.
        if (cell.page != page.get() || count == kBatch) {
            flush();
            page = cell.page;
        }
        const LetterQuad& from = m_isAtRims ? cell.rim : cell.letter;
        quads[count] = {from.left + x, from.top + y, from.right + x, from.bottom + y,
                        from.uLeft,    from.vTop,    from.uRight,    from.vBottom};
        // A letter that is cut away entirely isn't counted, and the next one overwrites its place.
        if (!m_cut || cutTo(Sides::of(*m_cut), quads[count]))
            ++count;
    }
    flush();
}

void LetterPainter::underline(const Rectangle& line, Point pen, Color color, double alpha) {
    const auto sharp = [this](double place) { return nearestPixel(place * m_scale) / m_scale; };
    const double rim = m_isAtRims ? sharp(m_rim) : 0;
    // Both ends are rounded by themselves and the width is their difference. At scale 1, ends at
    // 0.4 and 10.6 give 0 and 11, where a rounded width would give 10. The thickness is at least
    // one pixel, or a thin line would vanish.
    const double left = sharp(pen.x + line.x);
    const Rectangle place{left + m_shift.x - rim, sharp(pen.y + line.y) + m_shift.y - rim,
                          sharp(pen.x + line.right()) - left + 2 * rim,
                          std::max(sharp(line.height), 1 / m_scale) + 2 * rim};
    m_painter.rectangle(nullptr, m_cut ? common(place, *m_cut) : place, color, alpha);
}

} // namespace engine
