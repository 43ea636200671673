#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// A text that a player types, with the caret in it. Limits hold for what is typed, not for what is set.
class TypedText {
public:
    enum class Move { Left, Right, Home, End };

    const std::string& text() const { return m_text; }
    void set(std::string_view text); // The caret goes to the end.
    std::size_t length() const { return m_characters.size(); }
    std::size_t caret() const { return m_caret; } // In characters.
    std::string beforeCaret() const;
    std::string afterCaret() const;
    void setCaret(std::size_t caret);
    void moveCaret(Move move);

    void setMultiline(bool isMultiline) { m_isMultiline = isMultiline; }
    bool isMultiline() const { return m_isMultiline; }
    void setMost(int characters) { m_most = characters; }
    void setAllowed(std::string_view ranges);

    // These say whether the text has changed.
    bool type(std::string_view text);
    bool eraseBefore();
    bool eraseAfter();

private:
    bool isAllowed(char32_t character) const;
    void erase(std::size_t place);

    std::u32string m_characters;
    std::string m_text; // The same as UTF-8.
    std::size_t m_caret = 0;
    int m_most = 0;
    bool m_isMultiline = false;
    std::vector<std::pair<char32_t, char32_t>> m_allowed;
};

} // namespace engine
