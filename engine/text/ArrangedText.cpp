#include "engine/text/ArrangedText.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr double kLeastSize = 1;
constexpr double kLeastShrunkSize = 5;
constexpr double kRounding = 0.01; // Sums of letter widths are no exact numbers.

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
    const std::vector<Paragraph> paragraphs =
        source.isMarkup ? markupParagraphs(source.text) : plainParagraphs(source.text);
    const double size = std::max(source.style.size, kLeastSize);
    layOut(source, paragraphs, size);
    if (source.shrinks && !fits(source))
        shrink(source, paragraphs, size);
    placeInBox(source);
}

void ArrangedText::layOut(const Source& source, std::vector<Paragraph> paragraphs, double size) {
    const TextLayout::Frame frame{source.box.width, source.wraps, source.growsWide};
    TextStyle style = source.style;
    style.size = size;
    m_bitmapText = nullptr;
    if (Ref<BitmapFont> font = BitmapFonts::instance().find(style.font)) {
        m_bitmapText = make<BitmapText>(std::move(font), joined(paragraphs), style, frame);
        m_layout = nullptr;
        return;
    }
    if (size < source.style.size)
        scaleMarks(paragraphs, size / source.style.size);
    m_layout = make<TextLayout>(std::move(paragraphs), style, frame, m_layout.get());
}

// Takes whole steps off the size, as few as needed; halving finds them with the least work.
void ArrangedText::shrink(const Source& source, const std::vector<Paragraph>& paragraphs, double full) {
    const double least = std::min(full, kLeastShrunkSize);
    int tooFew = 0;
    int enough = static_cast<int>(std::ceil(full - least));
    while (enough - tooFew > 1) {
        const int middle = (tooFew + enough) / 2;
        layOut(source, paragraphs, std::max(full - middle, least));
        (fits(source) ? enough : tooFew) = middle;
    }
    layOut(source, paragraphs, std::max(full - enough, least));
}

bool ArrangedText::fits(const Source& source) const {
    return (source.growsWide || size().width <= source.box.width + kRounding) &&
           (source.growsHigh || size().height <= source.box.height + kRounding);
}

void ArrangedText::placeInBox(const Source& source) {
    const Size text = size();
    m_box = {0, 0, source.growsWide ? text.width : source.box.width,
             source.growsHigh ? text.height : source.box.height};
    if (source.growsWide)
        m_box.x = (source.box.width - text.width) * alignmentShare(source.style.align);

    double y = (m_box.height - text.height) * alignmentShare(source.style.vertical);
    if (y < 0 && m_layout && lineCount() > 1) {
        // What does not fit is cut off at its end, not at its beginning.
        const TextLayout::Lines shown = m_layout->linesBetween(-y, m_box.height - y);
        if (shown.end - shown.first < lineCount())
            y = 0;
    }
    m_origin = {m_box.x, y};
}

double ArrangedText::firstLineHeight() const {
    return m_bitmapText ? m_bitmapText->lineHeight() : m_layout->lineBox(0).height;
}

Rectangle ArrangedText::lastCharacterBox() const {
    Rectangle box = m_bitmapText ? m_bitmapText->lastCharacterBox() : m_layout->lastCharacterBox();
    box.x += m_origin.x;
    box.y += m_origin.y;
    return box;
}

} // namespace engine
