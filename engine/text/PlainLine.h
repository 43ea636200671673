#pragma once

#include <string_view>

#include "engine/text/PlainShaper.h"
#include "engine/text/TextLayout.h"

namespace engine {

// One line in one style, as most labels are. Laid out anew in place, without Pango and without new memory.
class PlainLine {
public:
    // False when the text needs a `TextLayout`. `size` holds in place of the style's.
    bool layOut(std::string_view text, const TextStyle& style, double size, TextLayout::Frame frame);

    Rectangle box() const { return m_box; }
    Rectangle lastCharacterBox() const;
    void draw(LetterPainter& painter, Point origin) const;

private:
    Ref<PlainShaper> m_shaper;
    LetterRun m_run;
    Rectangle m_box;
};

} // namespace engine
