#pragma once

#include <string>

#include "engine/text/BitmapText.h"
#include "engine/text/PlainLine.h"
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

    Rectangle box() const { return m_box; }
    Point origin() const { return m_origin; } // Where the text's own coordinates begin.
    Size size() const;
    double left() const;
    int lineCount() const;
    double firstLineHeight() const;
    Rectangle lastCharacterBox() const;
    const std::string* linkAt(Point point) const; // In the box's coordinates; null where there is none.

    // `shift` brings the object onto whole pixels.
    void draw(Painter& painter, const TextStyle& style, Point shift) const;

private:
    void layOut(const Source& source, double size);
    void shrink(const Source& source, double full);
    bool fits(const Source& source) const;
    void placeInBox(const Source& source);
    std::optional<Rectangle> cut(double rim) const;

    // The first of these three that is there holds the text.
    Ref<BitmapText> m_bitmapText;
    Ref<TextLayout> m_layout;
    PlainLine m_line;
    Rectangle m_box;
    Point m_origin;
};

} // namespace engine
