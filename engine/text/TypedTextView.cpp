/*
 * Turns a typed text, the unfinished word of an input method and a look into a layout, and keeps
 * the caret in sight by scrolling. arrange() has to run before the other methods, which use its
 * layout, m_shown and m_seen. Places in the typed text count characters while the layout counts
 * bytes of m_shown, so arrange() converts one way and characterAt() the other.
 */
#include "engine/text/TypedTextView.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/display/Matrix.h"
#include "engine/display/Painter.h"
#include "engine/text/Fonts.h"
#include "engine/text/LetterPainter.h"

namespace engine {
namespace {

constexpr std::string_view kDot = "\u25CF";
constexpr double kCaretWidth = 0.08; // Of the letter size.
constexpr double kSelectionAlpha = 0.35;
constexpr double kOverhang = 0.3; // Of the letter size; a line may be a little higher than its field.

std::string shown(std::string_view text, bool isPassword) {
    if (!isPassword)
        return std::string(text);
    std::string dots;
    // One dot for each character keeps the character count equal, so a touch on the dots still
    // finds its place in the typed text.
    for (std::size_t i = characterCount(text); i > 0; --i)
        dots += kDot;
    return dots;
}

// The scroll position nearest to the old one that shows what lies from `first` to `last`.
double scrolled(double position, double first, double last, double room, double length) {
    // With a room of 100 and a caret from 150 to 152, a position of 0 becomes 52 and one of 200
    // becomes 150. The second clamp then leaves no empty room behind a text that got shorter.
    position = std::clamp(position, std::max(last - room, 0.0), std::max(first, last - room));
    return std::clamp(position, 0.0, std::max(length - room, 0.0));
}

} // namespace

void TypedTextView::arrange(const TypedText& typed, std::string_view composed, const Look& look,
                            bool hasFocus) {
    const auto [first, end] = typed.selected();
    const std::string before = shown(typed.part(0, first), look.isPassword);
    // An unfinished word is shown in place of the selection, which itself remains in `typed`.
    const std::string selected = shown(typed.part(first, composed.empty() ? end : first), look.isPassword);
    const std::string after = shown(typed.part(end, typed.length()), look.isPassword);
    m_shown = before + selected + std::string(composed) + after;
    // Without focus the end is 0, for which boxesBetween() gives nothing.
    m_selected = {before.size(), hasFocus ? before.size() + selected.size() : 0};
    // With "abcd", 1 to 3 selected and the caret at 3, this is 1 + 2. An unfinished "xy" shows
    // "axyd" and gives 1 + 0 + 2, right behind the word.
    m_caret = before.size() + (typed.caret() == first ? 0 : selected.size()) + composed.size();
    std::vector<Paragraph> paragraphs(1);
    if (m_shown.empty()) {
        appendText(paragraphs, look.prompt, {.color = look.promptColor});
    } else {
        appendText(paragraphs, before + selected, {});
        appendText(paragraphs, composed, {.isUnderlined = true});
        appendText(paragraphs, after, {});
    }

    TextStyle style = look.style;
    const TextLayout::Frame frame{look.box.width, typed.isMultiline()};
    // The paragraphs are copied here because a second layout may need them.
    m_layout = make<TextLayout>(paragraphs, style, frame, m_layout.get());
    // Centered or right-aligned, a text that is too wide would begin left of 0, where scrolling
    // can't reach. The new layout can share the paragraphs just shaped.
    if (m_layout->size().width > look.box.width) {
        style.align = HAlign::Left;
        m_layout = make<TextLayout>(std::move(paragraphs), style, frame, m_layout.get());
    }
    const double room = look.box.height - m_layout->size().height;
    // Several lines that are too high start at the top and scroll. A single line keeps its
    // alignment: 26 high in a field of 20, it starts at -3 in the middle.
    m_start = {0, typed.isMultiline() && room < 0 ? 0 : room * alignmentShare(style.vertical)};
    if (hasFocus)
        scrollToCaret(look, typed.isMultiline());
    else
        m_scroll = {};

    const double overhang = typed.isMultiline() ? 0 : style.size * kOverhang;
    m_seen = {0, -overhang, look.box.width, look.box.height + 2 * overhang};
    m_style = std::move(style);
}

void TypedTextView::scrollToCaret(const Look& look, bool isMultiline) {
    const Size text = m_layout->size();
    const Rectangle place = m_layout->characterBox(m_caret);
    const double width = look.style.size * kCaretWidth;
    // The caret's width is added to the text's, so that a caret behind the last character can be
    // scrolled fully into the field.
    m_scroll.x =
        isMultiline ? 0 : scrolled(m_scroll.x, place.x, place.x + width, look.box.width, text.width + width);
    m_scroll.y =
        isMultiline ? scrolled(m_scroll.y, place.y, place.bottom(), look.box.height, text.height) : 0;
}

Rectangle TypedTextView::caret() const {
    Rectangle place = m_shown.empty() ? m_layout->characterBox(0) : m_layout->characterBox(m_caret);
    place.x += origin().x;
    place.y += origin().y;
    // Follows the height of the line, but is at least 1 so that the caret of small letters stays
    // visible.
    place.width = std::max(place.height / Fonts::kLineHeight * kCaretWidth, 1.0);
    return place;
}

std::size_t TypedTextView::characterAt(Point point) const {
    const std::size_t place = m_layout->placeAt(point - origin());
    // While the prompt is shown, m_shown is empty and the result is 0 wherever the point lies.
    return characterCount(std::string_view(m_shown).substr(0, place));
}

bool TypedTextView::draw(Painter& painter) {
    // Drawn before the letters, so that they lie on top, and cut to m_seen by hand, as the
    // rectangles don't go through LetterPainter.
    for (const Rectangle& part : m_layout->boxesBetween(m_selected.first, m_selected.second)) {
        const Rectangle seen =
            common({part.x + origin().x, part.y + origin().y, part.width, part.height}, m_seen);
        if (!seen.isEmpty())
            painter.rectangle(nullptr, seen, m_style.color, kSelectionAlpha);
    }
    LetterPainter letters(painter, m_style, m_snap.shift(painter.matrix(), {}), m_seen);
    m_layout->draw(letters, origin(), {0, m_layout->lineCount()});
    return m_snap.isCreeping();
}

} // namespace engine
