/*
 * Lays out a text in the letters of a bitmap font and paints it. The constructor does the whole
 * layout: it breaks each paragraph into lines, then places the lines; the other public methods
 * only read the result. Places within a line stay in the font's own units, while line places,
 * widths and the total size are already multiplied by `m_scale`.
 */
#include "engine/text/BitmapText.h"

#include <algorithm>
#include <limits>

#include "engine/base/Text.h"
#include "engine/display/Painter.h"

namespace engine {
namespace {

constexpr char32_t kFirstOfTheEast = 0x2E80; // From here on a line may break at every character.

bool mayBreakAfter(char32_t character) {
    return character == ' ' || character >= kFirstOfTheEast;
}

} // namespace

// `m_font` is declared before `m_scale` and so is set first; the scale must read it and not
// `font`, which has been moved from.
BitmapText::BitmapText(Ref<BitmapFont> font, std::string_view text, const TextStyle& style,
                       TextLayout::Frame frame)
    : m_font(std::move(font)), m_scale(style.size / m_font->size()) {
    const double width =
        frame.wraps && !frame.isFitted ? frame.width : std::numeric_limits<double>::infinity();
    // The width goes over into the font's units: 300 at a scale of 1.5 is 200.
    for (const Paragraph& paragraph : plainParagraphs(text))
        breakLines(toUtf32(paragraph.text), width / m_scale);
    place(style, frame);
}

// Adds at least one line, even for an empty text, so an empty paragraph keeps its height.
void BitmapText::breakLines(std::u32string_view text, double width) {
    std::vector<Letter> line;
    double x = 0;
    char32_t before = 0;
    for (const char32_t character : text) {
        const BitmapFont::Letter* source = m_font->letter(character);
        // `before` stays as it is, so the letters on both sides of a missing one are kerned as
        // neighbours.
        if (!source)
            continue;
        x += m_font->kerning(before, character);
        before = character;
        // A space never starts a new line but may stick out of this one. A letter wider than the
        // whole line stays alone on it, as an empty line is never broken.
        if (x + source->advance > width && !line.empty() && character != ' ') {
            // The word that does not fit moves to the next line, unless it fills this one alone.
            const auto lastBreak =
                std::find_if(line.rbegin(), line.rend(), [](const Letter& l) { return l.mayBreak; });
            // `base()` points just behind the break found, at the first letter of the unfinished
            // word.
            const auto next = lastBreak == line.rend() ? line.end() : lastBreak.base();
            std::vector<Letter> rest(next, line.end());
            line.erase(next, line.end());
            addLine(std::move(line));
            // With advances of 10 and a width of 45, the "d" of "ab cd" would end at 50: "c" moves
            // from 30 to 0 and `x` from 40 to 10. With nothing to carry over, `x` becomes 0.
            const double start = rest.empty() ? x : rest.front().x;
            for (Letter& letter : rest)
                letter.x -= start;
            x -= start;
            line = std::move(rest);
        }
        line.push_back({source, x, mayBreakAfter(character)});
        x += source->advance;
    }
    addLine(std::move(line));
}

void BitmapText::addLine(std::vector<Letter> letters) {
    const double width = letters.empty() ? 0 : letters.back().x + letters.back().source->advance;
    m_lines.push_back({std::move(letters), {}, width * m_scale});
}

void BitmapText::place(const TextStyle& style, TextLayout::Frame frame) {
    double y = 0;
    for (Line& line : m_lines) {
        line.place.y = y;
        y += lineHeight() + style.lineSpacing;
        m_size.width = std::max(m_size.width, line.width);
    }
    // No spacing follows the last line: three lines of 20 with a spacing of 5 are 70 high.
    m_size.height = y - style.lineSpacing;
    const double width = frame.isFitted ? m_size.width : frame.width;
    // Needs a second pass, since a fitted frame is as wide as the widest line.
    for (Line& line : m_lines)
        line.place.x = (width - line.width) * alignmentShare(style.align);
}

// Needs at least one line, as does `lastCharacterBox`.
double BitmapText::left() const {
    return std::min_element(m_lines.begin(), m_lines.end(),
                            [](const Line& a, const Line& b) { return a.place.x < b.place.x; })
        ->place.x;
}

Rectangle BitmapText::lastCharacterBox() const {
    const Line& line = m_lines.back();
    if (line.letters.empty())
        return {line.place.x, line.place.y, 0, lineHeight()};
    const Letter& last = line.letters.back();
    return {line.place.x + last.x * m_scale, line.place.y, last.source->advance * m_scale, lineHeight()};
}

void BitmapText::draw(Painter& painter, Point place, Color color) const {
    for (const Line& line : m_lines) {
        for (const Letter& letter : line.letters) {
            const Ref<Texture>& texture = letter.source->texture;
            if (!texture)
                continue;
            // The letter's place and offset are in the font's units and are scaled together; the
            // other two places are not.
            const Point at = place + line.place + (Point{letter.x, 0} + letter.source->offset) * m_scale;
            painter.rectangle(texture.get(),
                              {at.x, at.y, texture->width() * m_scale, texture->height() * m_scale}, color);
        }
    }
}

} // namespace engine
