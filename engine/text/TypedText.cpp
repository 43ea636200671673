#include "engine/text/TypedText.h"

#include <algorithm>

#include "engine/base/Text.h"

namespace engine {
namespace {

std::size_t lineStart(const std::u32string& text, std::size_t place) {
    const std::size_t feed = place == 0 ? text.npos : text.rfind(U'\n', place - 1);
    return feed == text.npos ? 0 : feed + 1;
}

} // namespace

void TypedText::set(std::string_view text) {
    m_characters = toUtf32(replaceAll(replaceAll(std::string(text), "\r\n", "\n"), "\r", "\n"));
    m_text = text;
    m_caret = m_characters.size();
}

std::string TypedText::beforeCaret() const {
    return toUtf8(std::u32string_view(m_characters).substr(0, m_caret));
}

std::string TypedText::afterCaret() const {
    return toUtf8(std::u32string_view(m_characters).substr(m_caret));
}

void TypedText::setCaret(std::size_t caret) {
    m_caret = std::min(caret, m_characters.size());
}

void TypedText::moveCaret(Move move) {
    switch (move) {
        case Move::Left:
            m_caret -= m_caret > 0 ? 1 : 0;
            break;
        case Move::Right:
            setCaret(m_caret + 1);
            break;
        case Move::Home:
            m_caret = lineStart(m_characters, m_caret);
            break;
        case Move::End:
            m_caret = std::min(m_characters.find(U'\n', m_caret), m_characters.size());
            break;
    }
}

// "0-9", or the same in brackets, several of them: "[0-9][a-z]". Single characters stand for themselves.
void TypedText::setAllowed(std::string_view ranges) {
    std::u32string text = toUtf32(ranges);
    std::erase_if(text, [](char32_t c) { return c == '[' || c == ']'; });
    m_allowed.clear();
    for (std::size_t i = 0; i < text.size(); ++i) {
        const bool isRange = i + 2 < text.size() && text[i + 1] == '-';
        m_allowed.emplace_back(text[i], text[isRange ? i + 2 : i]);
        i += isRange ? 2 : 0;
    }
}

bool TypedText::isAllowed(char32_t character) const {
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
    bool hasChanged = false;
    for (const char32_t character : toUtf32(text)) {
        const bool isFull = m_most > 0 && m_characters.size() >= static_cast<std::size_t>(m_most);
        if (isFull || !isAllowed(character))
            continue;
        m_characters.insert(m_caret++, 1, character);
        hasChanged = true;
    }
    if (hasChanged)
        m_text = toUtf8(m_characters);
    return hasChanged;
}

bool TypedText::eraseBefore() {
    if (m_caret == 0)
        return false;
    erase(--m_caret);
    return true;
}

bool TypedText::eraseAfter() {
    if (m_caret == m_characters.size())
        return false;
    erase(m_caret);
    return true;
}

void TypedText::erase(std::size_t place) {
    m_characters.erase(place, 1);
    m_text = toUtf8(m_characters);
}

} // namespace engine
