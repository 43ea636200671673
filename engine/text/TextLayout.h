#pragma once

#include <string>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/text/ShapedParagraph.h"
#include "engine/text/TextStyle.h"

namespace engine {

class LetterPainter;

// Where the lines of a text break and lie, in the field's units and at no particular scale. It never
// changes once it is made.
class TextLayout final : public RefCounted {
public:
    struct Frame {
        double width = 0; // Lines are aligned in it.
        bool wraps = true;
        bool isFitted = false; // The longest line sets the width.
    };

    // Paragraphs that the previous layout holds already are taken from there.
    TextLayout(std::vector<Paragraph> paragraphs, const TextStyle& style, Frame frame,
               const TextLayout* previous = nullptr);
    ~TextLayout() override;

    Size size() const { return m_size; }
    double left() const; // Of the line that begins first.
    int lineCount() const { return static_cast<int>(m_lines.size()); }
    Rectangle lineBox(int line) const;

    // Places in the text are counted in bytes, line feeds included.
    Rectangle characterBox(std::size_t place) const; // At the end of the text: no width.
    Rectangle lastCharacterBox() const;
    std::vector<Rectangle> boxesBetween(std::size_t first, std::size_t end) const; // One for each line.
    std::size_t placeAt(Point point) const; // Between the two characters that are nearest.
    const std::string* linkAt(Point point) const;

    struct Lines {
        int first = 0;
        int end = 0; // Behind the last one.
    };
    Lines linesBetween(double top, double bottom) const; // Lines whose middle lies between the two.
    void draw(LetterPainter& painter, Point origin, Lines lines) const;

private:
    struct Line {
        const ShapedParagraph* paragraph = nullptr;
        const ShapedParagraph::Line* shaped = nullptr;
        std::size_t start = 0; // Of its paragraph, in the whole text.
        Rectangle box;
    };

    void place(const TextStyle& style, Frame frame);
    const Line& lineAt(std::size_t place) const;
    const Line& lineAt(double y) const;

    std::vector<Ref<ShapedParagraph>> m_paragraphs;
    std::vector<Line> m_lines;
    Size m_size;
    std::size_t m_length = 0;
};

} // namespace engine
