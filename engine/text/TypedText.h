#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// A text that a player types, with the caret and the selection in it. Limits hold for what is typed, not for
// what is set.
class TypedText {
public:
    enum class Move { Left, Right, Home, End };
    enum class Selection { Ends, Grows };

    const std::string& text() const { return m_text; }
    std::string part(std::size_t first, std::size_t end) const; // Places are counted in characters.
    void set(std::string_view text);                            // The caret goes to the end.
    std::size_t length() const { return m_characters.size(); }
    std::size_t caret() const { return m_caret; }
    std::pair<std::size_t, std::size_t> selected() const { return std::minmax(m_caret, m_anchor); }
    void setCaret(std::size_t caret, Selection selection = Selection::Ends);
    void moveCaret(Move move, Selection selection = Selection::Ends);
    void selectAll();
    void selectWord(std::size_t place);

    void setMultiline(bool isMultiline) { m_isMultiline = isMultiline; }
    bool isMultiline() const { return m_isMultiline; }
    void setMost(int characters) { m_most = characters; }
    void setAllowed(std::string_view ranges);

    // These take the place of what is selected, and say whether the text has changed.
    bool type(std::string_view text);
    bool eraseBefore();
    bool eraseAfter();

private:
    bool isAllowed(char32_t character) const;
    bool replaceSelected(std::u32string_view characters);

    std::u32string m_characters;
    std::string m_text; // The same as UTF-8; what was set keeps its own line ends until it is edited.
    std::size_t m_caret = 0;
    std::size_t m_anchor = 0; // The selection's other end.
    int m_most = 0;
    bool m_isMultiline = false;
    std::vector<std::pair<char32_t, char32_t>> m_allowed;
};

} // namespace engine
