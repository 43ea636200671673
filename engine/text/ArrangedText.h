#pragma once

#include <string>

#include "engine/text/BitmapText.h"
#include "engine/text/TextLayout.h"

namespace engine {

// A text in its box, in the letters that its style names, and of a size that fits.
class ArrangedText {
public:
    struct Source {
        std::string text = {};
        TextStyle style = {};
        Size box = {};
        bool isMarkup = false;
        bool wraps = true;
        bool growsWide = false; // The text sets the width…
        bool growsHigh = false; // …and the height of the box.
        bool shrinks = false;
    };

    void arrange(const Source& source);

    // One of the two is there.
    const Ref<TextLayout>& layout() const { return m_layout; }
    const Ref<BitmapText>& bitmapText() const { return m_bitmapText; }

    Rectangle box() const { return m_box; }
    Point origin() const { return m_origin; } // Where the text's own coordinates begin.
    Size size() const { return m_bitmapText ? m_bitmapText->size() : m_layout->size(); }
    double left() const { return m_bitmapText ? m_bitmapText->left() : m_layout->left(); }
    int lineCount() const { return m_bitmapText ? m_bitmapText->lineCount() : m_layout->lineCount(); }
    double firstLineHeight() const;
    Rectangle lastCharacterBox() const;

private:
    void layOut(const Source& source, std::vector<Paragraph> paragraphs, double size);
    void shrink(const Source& source, const std::vector<Paragraph>& paragraphs, double full);
    bool fits(const Source& source) const;
    void placeInBox(const Source& source);

    Ref<TextLayout> m_layout;
    Ref<BitmapText> m_bitmapText;
    Rectangle m_box;
    Point m_origin;
};

} // namespace engine
