/*
 * Holds a text as UTF-32, so that caret, selection and limit count whole characters, and edits it
 * the way keys do. The selection lies between m_anchor and m_caret, in either order, and is empty
 * when they are equal. Typing and erasing both end in replaceSelected(), which rebuilds the UTF-8
 * copy; erasing without a selection first selects one neighboring character.
 */
#include "engine/text/TypedText.h"

#include <algorithm>
#include <cctype>

#include "engine/base/Text.h"

namespace engine {
namespace {

std::size_t lineStart(const std::u32string& text, std::size_t place) {
    // Searches from place - 1, so that a feed right at the caret counts as the end of its line. At
    // 0 the subtraction would wrap around and search the whole text.
    const std::size_t feed = place == 0 ? text.npos : text.rfind(U'\n', place - 1);
    return feed == text.npos ? 0 : feed + 1;
}

// Signs and spaces end a word, those of Chinese texts as well.
bool isOfWord(char32_t character) {
    const bool isAscii = character < 0x80;
    const bool isSign = (character >= 0x2000 && character < 0x2070) ||
                        (character >= 0x3000 && character < 0x3040) ||
                        (character >= 0xFF00 && character < 0xFF10) || character == 0xFF1A ||
                        character == 0xFF1B || character == 0xFF1F;
    // std::isalnum is defined only for small values, so it is asked about ASCII alone. Other
    // characters count as part of a word unless they are listed above.
    return isAscii ? std::isalnum(static_cast<int>(character)) != 0 : !isSign;
}

} // namespace

std::string TypedText::part(std::size_t first, std::size_t end) const {
    return toUtf8(std::u32string_view(m_characters).substr(first, end - first));
}

void TypedText::set(std::string_view text) {
    // Pairs go first; otherwise "\r\n" would become two line feeds.
    m_characters = toUtf32(replaceAll(replaceAll(std::string(text), "\r\n", "\n"), "\r", "\n"));
    m_text = text;
    setCaret(m_characters.size());
}

void TypedText::setCaret(std::size_t caret, Selection selection) {
    // moveCaret() relies on this limit: Right may step past the end, and End passes npos when no
    // line feed follows.
    m_caret = std::min(caret, m_characters.size());
    if (selection == Selection::Ends)
        m_anchor = m_caret;
}

void TypedText::moveCaret(Move move, Selection selection) {
    const auto [first, end] = selected();
    // Without growing, Left and Right only close a selection: from 2 to 5 they lead to 2 and 5,
    // not one step further.
    const bool leavesSelection = first != end && selection == Selection::Ends;
    switch (move) {
        case Move::Left:
            setCaret(leavesSelection ? first : m_caret - (m_caret > 0 ? 1 : 0), selection);
            break;
        case Move::Right:
            setCaret(leavesSelection ? end : m_caret + 1, selection);
            break;
        case Move::Home:
            setCaret(lineStart(m_characters, m_caret), selection);
            break;
        case Move::End:
            setCaret(m_characters.find(U'\n', m_caret), selection);
            break;
    }
}

void TypedText::selectAll() {
    m_anchor = 0;
    m_caret = m_characters.size();
}

void TypedText::selectWord(std::size_t place) {
    // Both ends spread from the place; between two signs the selection stays empty.
    m_anchor = m_caret = std::min(place, m_characters.size());
    while (m_anchor > 0 && isOfWord(m_characters[m_anchor - 1]))
        --m_anchor;
    while (m_caret < m_characters.size() && isOfWord(m_characters[m_caret]))
        ++m_caret;
}

// "0-9", or the same in brackets, several of them: "[0-9][a-z]". Single characters stand for themselves.
void TypedText::setAllowed(std::string_view ranges) {
    std::u32string text = toUtf32(ranges);
    std::erase_if(text, [](char32_t c) { return c == '[' || c == ']'; });
    m_allowed.clear();
    for (std::size_t i = 0; i < text.size(); ++i) {
        // A dash is a range only between two characters: "0-9" gives one pair, "a-" gives 'a' and
        // '-'.
        const bool isRange = i + 2 < text.size() && text[i + 1] == '-';
        m_allowed.emplace_back(text[i], text[isRange ? i + 2 : i]);
        i += isRange ? 2 : 0;
    }
}

bool TypedText::isAllowed(char32_t character) const {
    // Comes before the check for control characters, which would refuse it, and doesn't depend on
    // the allowed ranges.
    if (character == '\n')
        return m_isMultiline;
    if (character < ' ' || character == 0x7F)
        return false;
    return m_allowed.empty() ||
           std::any_of(m_allowed.begin(), m_allowed.end(), [character](const auto& range) {
               return character >= range.first && character <= range.second;
           });
}

bool TypedText::type(std::string_view text) {
    std::u32string typed = toUtf32(text);
    std::erase_if(typed, [this](char32_t character) { return !isAllowed(character); });
    const auto [first, end] = selected();
    // What is selected makes room: with a limit of 5, 5 characters and 2 of them selected, 3 are
    // kept and 2 of 3 typed ones fit.
    const std::size_t kept = m_characters.size() - (end - first);
    if (const auto most = static_cast<std::size_t>(m_most); most > 0 && kept + typed.size() > most)
        typed.resize(most > kept ? most - kept : 0);
    // If nothing typed is left, the selection stays instead of being erased.
    return !typed.empty() && replaceSelected(typed);
}

bool TypedText::eraseBefore() {
    // At the start of the text the caret can't move, the selection stays empty and
    // replaceSelected() reports no change.
    if (m_caret == m_anchor)
        moveCaret(Move::Left, Selection::Grows);
    return replaceSelected({});
}

bool TypedText::eraseAfter() {
    if (m_caret == m_anchor)
        moveCaret(Move::Right, Selection::Grows);
    return replaceSelected({});
}

bool TypedText::replaceSelected(std::u32string_view characters) {
    const auto [first, end] = selected();
    if (first == end && characters.empty())
        return false;
    m_characters.replace(first, end - first, characters);
    m_text = toUtf8(m_characters);
    setCaret(first + characters.size());
    return true;
}

} // namespace engine
