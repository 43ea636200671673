/*
 * Lays out a text in one of three forms, a bitmap text, a full layout or a plain line, and finds
 * its place in the box. `arrange` comes first: it lays out at full size, shrinks if that is wanted
 * and needed, then sets `m_box` and `m_origin`, which the other methods read. `layOut` clears the
 * pointers of the forms it does not use, because measuring and drawing ask for the bitmap text
 * first, then the layout, and fall back on the line.
 */
#include "engine/text/ArrangedText.h"

#include <algorithm>
#include <cmath>

#include "engine/text/LetterPainter.h"

namespace engine {
namespace {

constexpr double kLeastSize = 1;
constexpr double kLeastShrunkSize = 5;
constexpr double kRounding = 0.01; // Sums of letter widths are no exact numbers.

// Markup without these two characters has no tags or entities, so the plain line can take it as it
// is.
bool hasMarks(const ArrangedText::Source& source) {
    return source.isMarkup && std::ranges::any_of(source.text, [](char c) { return c == '<' || c == '&'; });
}

void scaleMarks(std::vector<Paragraph>& paragraphs, double factor) {
    for (Paragraph& paragraph : paragraphs) {
        for (Paragraph::Run& run : paragraph.runs)
            run.mark.size *= factor;
    }
}

std::string joined(const std::vector<Paragraph>& paragraphs) {
    std::string text;
    for (const Paragraph& paragraph : paragraphs)
        text += (&paragraph == &paragraphs.front() ? "" : "\n") + paragraph.text;
    return text;
}

} // namespace

void ArrangedText::arrange(const Source& source) {
    const double size = std::max(source.style.size, kLeastSize);
    layOut(source, size);
    if (source.shrinks && !fits(source))
        shrink(source, size);
    placeInBox(source);
}

void ArrangedText::layOut(const Source& source, double size) {
    const TextLayout::Frame frame{source.box.width, source.wraps, source.growsWide};
    Ref<BitmapFont> font =
        source.style.font.empty() ? nullptr : BitmapFonts::instance().find(source.style.font);
    m_bitmapText = nullptr;
    // The line may turn a text down by returning false; the paragraphs below then take over.
    if (!font && !hasMarks(source) && m_line.layOut(source.text, source.style, size, frame)) {
        m_layout = nullptr;
        return;
    }
    std::vector<Paragraph> paragraphs =
        source.isMarkup ? markupParagraphs(source.text) : plainParagraphs(source.text);
    TextStyle style = source.style;
    style.size = size;
    if (font) {
        // A bitmap text gets only the paragraphs' text; the marks of their runs are left behind.
        m_bitmapText = make<BitmapText>(std::move(font), joined(paragraphs), style, frame);
        m_layout = nullptr;
        return;
    }
    // Sizes set in the markup shrink in proportion: when 20 becomes 15, a run of 40 becomes 30. A
    // size that was raised to `kLeastSize` leaves them alone.
    if (size < source.style.size)
        scaleMarks(paragraphs, size / source.style.size);
    m_layout = make<TextLayout>(std::move(paragraphs), style, frame, m_layout.get());
}

// Makes the letters smaller by whole steps, as few as needed. Halving finds their number with the least work.
void ArrangedText::shrink(const Source& source, double full) {
    // A text that is smaller than `kLeastShrunkSize` from the start keeps its size: `enough` is
    // then 0 and the loop does not run.
    const double least = std::min(full, kLeastShrunkSize);
    // No step at all is known to be too few, since `arrange` has tried the full size. `enough`
    // starts as the step to the least size, which is accepted untested, even if the text still
    // overflows there. From 20 down to 5 it is 15; if 14 is the largest size that fits, the loop
    // tries 7, 3, 5 and 6 steps and ends with 6.
    int tooFew = 0;
    int enough = static_cast<int>(std::ceil(full - least));
    while (enough - tooFew > 1) {
        const int middle = (tooFew + enough) / 2;
        layOut(source, std::max(full - middle, least));
        (fits(source) ? enough : tooFew) = middle;
    }
    // The last try may have been one that did not fit, so the chosen size is laid out again.
    // `std::max` catches a fraction: from 12.5, 8 steps would give 4.5, and 5 is used.
    layOut(source, std::max(full - enough, least));
}

bool ArrangedText::fits(const Source& source) const {
    return (source.growsWide || size().width <= source.box.width + kRounding) &&
           (source.growsHigh || size().height <= source.box.height + kRounding);
}

void ArrangedText::placeInBox(const Source& source) {
    const Size text = size();
    m_box = {0, 0, source.growsWide ? text.width : source.box.width,
             source.growsHigh ? text.height : source.box.height};
    // The box grows or shrinks about its alignment: with a share of 0.5, a text 100 wide in a box
    // of 200 starts at 50, and one of 300 at -50.
    if (source.growsWide)
        m_box.x = (source.box.width - text.width) * alignmentShare(source.style.align);

    // Negative when the text is higher than the box. With a height of 80 in 50 and a share of 1,
    // it is -30, and the box shows the text from 30 to 80. If a line is missing there, the text
    // starts at the top instead.
    double y = (m_box.height - text.height) * alignmentShare(source.style.vertical);
    if (y < 0 && m_layout && lineCount() > 1) {
        // What does not fit is cut off at its end, not at its beginning.
        const TextLayout::Lines shown = m_layout->linesBetween(-y, m_box.height - y);
        if (shown.end - shown.first < lineCount())
            y = 0;
    }
    m_origin = {m_box.x, y};
}

Size ArrangedText::size() const {
    if (m_bitmapText)
        return m_bitmapText->size();
    return m_layout ? m_layout->size() : Size{m_line.box().width, m_line.box().height};
}

double ArrangedText::left() const {
    if (m_bitmapText)
        return m_bitmapText->left();
    return m_layout ? m_layout->left() : m_line.box().x;
}

int ArrangedText::lineCount() const {
    if (m_bitmapText)
        return m_bitmapText->lineCount();
    return m_layout ? m_layout->lineCount() : 1;
}

double ArrangedText::firstLineHeight() const {
    if (m_bitmapText)
        return m_bitmapText->lineHeight();
    return m_layout ? m_layout->lineBox(0).height : m_line.box().height;
}

Rectangle ArrangedText::lastCharacterBox() const {
    Rectangle box = m_bitmapText ? m_bitmapText->lastCharacterBox()
                    : m_layout   ? m_layout->lastCharacterBox()
                                 : m_line.lastCharacterBox();
    box.x += m_origin.x;
    box.y += m_origin.y;
    return box;
}

const std::string* ArrangedText::linkAt(Point point) const {
    // Only the full layout knows links. The point is moved from the box's coordinates to the
    // text's own.
    return m_layout ? m_layout->linkAt(point - m_origin) : nullptr;
}

// A text that is wider than its box ends at the box's sides. Above and below, whole lines are left out.
std::optional<Rectangle> ArrangedText::cut(double rim) const {
    const Size text = size();
    if (text.width <= m_box.width + kRounding)
        return {};
    // Room enough that nothing is cut above or below: a text 40 high at 0 with a rim of 2 gets a
    // rectangle from -42 to 82.
    const double free = text.height + rim;
    return Rectangle{m_box.x - rim, m_origin.y - free, m_box.width + 2 * rim, text.height + 2 * free};
}

void ArrangedText::draw(Painter& painter, const TextStyle& style, Point shift) const {
    if (m_bitmapText) {
        m_bitmapText->draw(painter, m_origin, style.color);
        return;
    }
    LetterPainter letters(painter, style, shift, cut(style.outline.width));
    if (!m_layout) {
        m_line.draw(letters, m_origin);
        return;
    }
    // The box's top and bottom in the text's coordinates: with the origin at 10 and a height of
    // 50, from -10 to 40.
    const TextLayout::Lines lines = m_layout->linesBetween(-m_origin.y, m_box.height - m_origin.y);
    // When the box is too low for even one line, the first is drawn all the same, so that the text
    // does not vanish.
    m_layout->draw(letters, m_origin, lines.first == lines.end ? TextLayout::Lines{0, 1} : lines);
}

} // namespace engine
