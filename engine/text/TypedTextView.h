#pragma once

#include <string>
#include <utility>

#include "engine/display/Forward.h"
#include "engine/text/PixelSnap.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TypedText.h"

namespace engine {

// Shows what is typed into a field, scrolled so that the caret stays in the box.
class TypedTextView {
public:
    struct Look {
        TextStyle style;
        Size box;
        bool isPassword = false; // Dots in place of the characters.
        std::string prompt;      // While nothing is typed.
        Color promptColor = kBlack;
    };
    // The unfinished composition stands underlined where the typed text will come. Without focus the text
    // shows its beginning, and no selection.
    void arrange(const TypedText& typed, std::string_view composed, const Look& look, bool hasFocus);

    Rectangle caret() const;
    std::size_t characterAt(Point point) const;
    bool draw(Painter& painter); // True while the text moves slowly: draw again in the next frame.

private:
    void scrollToCaret(const Look& look, bool isMultiline);
    Point origin() const { return m_start - m_scroll; }

    Ref<TextLayout> m_layout;
    std::string m_shown;
    std::size_t m_caret = 0; // In bytes of the shown text, as is the selection.
    std::pair<std::size_t, std::size_t> m_selected;
    Point m_start; // Of the text in the box, before it is scrolled.
    Point m_scroll;
    TextStyle m_style;
    Rectangle m_seen; // The rest is cut off.
    PixelSnap m_snap;
};

} // namespace engine
