#pragma once

#include <string_view>
#include <vector>

#include "engine/display/Forward.h"
#include "engine/text/BitmapFont.h"
#include "engine/text/TextLayout.h"

namespace engine {

// A text in the letters of a bitmap font, each in its place.
class BitmapText final : public RefCounted {
public:
    BitmapText(Ref<BitmapFont> font, std::string_view text, const TextStyle& style, TextLayout::Frame frame);

    Size size() const { return m_size; }
    double left() const; // Of the line that begins first.
    int lineCount() const { return static_cast<int>(m_lines.size()); }
    double lineHeight() const { return m_font->lineHeight() * m_scale; }
    Rectangle lastCharacterBox() const;

    void draw(Painter& painter, Point place, Color color) const;

private:
    struct Letter {
        const BitmapFont::Letter* source = nullptr;
        double x = 0; // From the beginning of the line.
        bool mayBreak = false;
    };
    struct Line {
        std::vector<Letter> letters;
        Point place;
        double width = 0;
    };

    void breakLines(std::u32string_view text, double width);
    void addLine(std::vector<Letter> letters);
    void place(const TextStyle& style, TextLayout::Frame frame);

    Ref<BitmapFont> m_font;
    double m_scale = 1;
    std::vector<Line> m_lines;
    Size m_size;
};

} // namespace engine
