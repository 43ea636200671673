/*
 * Breaks paragraphs into lines, boxes them, and then translates between bytes of the text, points
 * and boxes, for drawing as well as for touches. The constructor shapes the paragraphs or shares
 * those of a previous layout, and place() stacks and aligns their lines. The line records point
 * into the shaped paragraphs, which m_paragraphs keeps alive. Line::start turns a place in the
 * whole text into one in its paragraph and back.
 */
#include "engine/text/TextLayout.h"

#include <algorithm>

#include "engine/text/LetterPainter.h"

namespace engine {
namespace {

// The later bytes of a character of UTF-8.
bool isContinued(char byte) {
    return (byte & 0xC0) == 0x80;
}

std::size_t nextCharacter(std::string_view text, std::size_t at) {
    if (at < text.size())
        ++at;
    while (at < text.size() && isContinued(text[at]))
        ++at;
    return at;
}

} // namespace

// There must be at least one paragraph with a line, since place() reads the last line.
TextLayout::TextLayout(std::vector<Paragraph> paragraphs, const TextStyle& style, Frame frame,
                       const TextLayout* previous) {
    // Color, alignment and line spacing aren't part of the shape, so a change of these alone
    // doesn't keep paragraphs from being shared. A wrapWidth of -1 stands for no wrapping; a
    // negative frame width becomes 0 and can't be mistaken for it.
    const ShapedParagraph::Shape shape{
        .size = style.size,
        .isBold = style.bold,
        .isItalic = style.italic,
        .isUnderlined = style.underline,
        .indent = style.indent,
        .wrapWidth = frame.wraps && !frame.isFitted ? std::max(frame.width, 0.0) : -1,
    };
    for (std::size_t i = 0; i < paragraphs.size(); ++i) {
        // Compared at the same index only: a paragraph inserted in front shifts the later ones,
        // which then rarely match.
        const bool isKnown = previous && i < previous->m_paragraphs.size() &&
                             previous->m_paragraphs[i]->isSame(paragraphs[i], shape);
        m_paragraphs.push_back(isKnown ? previous->m_paragraphs[i]
                                       : make<ShapedParagraph>(std::move(paragraphs[i]), shape));
    }
    place(style, frame);
}

TextLayout::~TextLayout() = default;

void TextLayout::place(const TextStyle& style, Frame frame) {
    double y = 0;
    for (const Ref<ShapedParagraph>& paragraph : m_paragraphs) {
        for (const ShapedParagraph::Line& line : paragraph->lines()) {
            m_lines.push_back({paragraph.get(), &line, m_length, {line.indent, y, line.width, line.height}});
            y += line.height + style.lineSpacing;
            m_size.width = std::max(m_size.width, line.indent + line.width);
        }
        // While the loop runs, m_length is the start of the current paragraph. "ab" and "cd" start
        // at 0 and 3; the sum of 6 drops to 5 below.
        m_length += paragraph->source().text.size() + 1;
    }
    --m_length; // No line feed after the last one.
    // Taken from the last box, because y already includes the spacing after it.
    m_size.height = m_lines.back().box.bottom();
    const double width = frame.isFitted ? m_size.width : frame.width;
    for (Line& line : m_lines)
        line.box.x += (width - line.box.width - line.box.x) * alignmentShare(style.align);
}

double TextLayout::left() const {
    return std::min_element(m_lines.begin(), m_lines.end(),
                            [](const Line& a, const Line& b) { return a.box.x < b.box.x; })
        ->box.x;
}

Rectangle TextLayout::lineBox(int line) const {
    return m_lines.at(static_cast<std::size_t>(line)).box;
}

const TextLayout::Line& TextLayout::lineAt(std::size_t place) const {
    // Finds the last line that starts at or before the place, so a place where a line wraps
    // belongs to the later line.
    const auto next = std::upper_bound(
        m_lines.begin(), m_lines.end(), place,
        [](std::size_t at, const Line& line) { return at < line.start + line.shaped->start; });
    return next == m_lines.begin() ? *next : *std::prev(next);
}

const TextLayout::Line& TextLayout::lineAt(double y) const {
    // A point above the text gets the first line, one in the spacing the line below it, and one
    // under the text the last line.
    const auto found =
        std::find_if(m_lines.begin(), m_lines.end(), [y](const Line& line) { return y < line.box.bottom(); });
    return found == m_lines.end() ? m_lines.back() : *found;
}

Rectangle TextLayout::characterBox(std::size_t place) const {
    const Line& line = lineAt(std::min(place, m_length));
    const std::string& text = line.paragraph->source().text;
    // Counted from the paragraph, not from the line, as xAt() expects. On a line feed or at the
    // end of the text this is text.size(), where nextCharacter() stays put and the width is 0.
    const std::size_t at = std::min(std::min(place, m_length) - line.start, text.size());
    const double x = line.paragraph->xAt(*line.shaped, at);
    return {line.box.x + x, line.box.y, line.paragraph->xAt(*line.shaped, nextCharacter(text, at)) - x,
            line.box.height};
}

Rectangle TextLayout::lastCharacterBox() const {
    const std::string& text = m_lines.back().paragraph->source().text;
    if (text.empty())
        return characterBox(m_length);
    // Steps back to the first byte of the character: in a text of "a" and a three-byte character,
    // from 3 to 1.
    std::size_t last = text.size() - 1;
    while (last > 0 && isContinued(text[last]))
        --last;
    return characterBox(m_length - text.size() + last);
}

std::vector<Rectangle> TextLayout::boxesBetween(std::size_t first, std::size_t end) const {
    std::vector<Rectangle> boxes;
    for (const Line& line : m_lines) {
        const std::size_t start = line.start + line.shaped->start;
        const std::size_t from = std::max(first, start);
        const std::size_t to = std::min(end, start + line.shaped->length);
        // Also skips empty lines, and gives no boxes at all when `end` isn't behind `first`.
        if (from >= to)
            continue;
        const double left = line.paragraph->xAt(*line.shaped, from - line.start);
        const double right = line.paragraph->xAt(*line.shaped, to - line.start);
        boxes.push_back({line.box.x + left, line.box.y, right - left, line.box.height});
    }
    return boxes;
}

std::size_t TextLayout::placeAt(Point point) const {
    const Line& line = lineAt(point.y);
    return line.start + line.paragraph->placeAt(*line.shaped, point.x - line.box.x);
}

const std::string* TextLayout::linkAt(Point point) const {
    const Line& line = lineAt(point.y);
    // lineAt() picks a line for points outside the text too, but those must not hit a link.
    if (point.y < line.box.y || point.y >= line.box.bottom())
        return nullptr;
    const std::optional<std::size_t> character =
        line.paragraph->characterAt(*line.shaped, point.x - line.box.x);
    if (!character)
        return nullptr;
    std::size_t end = 0;
    for (const Paragraph::Run& run : line.paragraph->source().runs) {
        // `end` is where the run stops: with runs of 3 and 4 bytes, byte 3 fails 3 < 3 and belongs
        // to the second.
        end += run.length;
        if (*character < end)
            return run.mark.link.empty() ? nullptr : &run.mark.link;
    }
    return nullptr;
}

TextLayout::Lines TextLayout::linesBetween(double top, double bottom) const {
    const auto middle = [](const Line& line) { return line.box.y + line.box.height / 2; };
    const auto first =
        std::find_if(m_lines.begin(), m_lines.end(), [&](const Line& l) { return middle(l) >= top; });
    const auto last = std::find_if(first, m_lines.end(), [&](const Line& l) { return middle(l) > bottom; });
    return {static_cast<int>(first - m_lines.begin()), static_cast<int>(last - m_lines.begin())};
}

void TextLayout::draw(LetterPainter& painter, Point origin, Lines lines) const {
    painter.paint([&] {
        for (int i = lines.first; i < lines.end; ++i) {
            const Line& line = m_lines[static_cast<std::size_t>(i)];
            const Point corner = origin + Point{line.box.x, line.box.y};
            if (!painter.sees({corner.x, corner.y, line.box.width, line.box.height}))
                continue;
            for (const LetterRun& run : line.paragraph->runs(*line.shaped))
                painter.run(run, corner + Point{0, line.shaped->baseline});
        }
    });
}

} // namespace engine
