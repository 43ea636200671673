#pragma once

#include <optional>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/text/LetterRun.h"
#include "engine/text/Markup.h"
#include "engine/text/TextStyle.h"

using PangoLayout = struct _PangoLayout;
using PangoLayoutLine = struct _PangoLayoutLine;

namespace engine {

// One paragraph, broken into lines. Breaking is slow, so new layouts take paragraphs over from old ones.
class ShapedParagraph final : public RefCounted {
public:
    // All that changes the places of letters; colours don't.
    struct Shape {
        double size = 0;
        bool isBold = false;
        bool isItalic = false;
        bool isUnderlined = false;
        double indent = 0;
        double wrapWidth = -1; // -1: one line, however long.
        friend bool operator==(const Shape&, const Shape&) = default;
    };
    struct Line {
        PangoLayoutLine* pango = nullptr;
        std::size_t pieceStart = 0; // Pango counts the places of this line from here.
        std::size_t start = 0;      // In bytes of the paragraph.
        std::size_t length = 0;
        double indent = 0;
        double width = 0;
        double height = 0;
        double baseline = 0;                 // From the line's top.
        mutable std::vector<LetterRun> runs; // See `runs`.
    };

    ShapedParagraph(Paragraph source, const Shape& shape);
    ~ShapedParagraph() override;

    bool isSame(const Paragraph& source, const Shape& shape) const {
        return m_source == source && m_shape == shape;
    }
    const Paragraph& source() const { return m_source; }
    const std::vector<Line>& lines() const { return m_lines; }

    // From the beginning of the line, its indent left out.
    double xAt(const Line& line, std::size_t place) const;
    std::size_t placeAt(const Line& line, double x) const;
    // The character under this x; nothing beside the line.
    std::optional<std::size_t> characterAt(const Line& line, double x) const;
    const std::vector<LetterRun>& runs(const Line& line) const; // Worked out when a line is first shown.

private:
    PangoLayout* layOutPiece(std::size_t start, std::size_t end) const;
    void addMarks(PangoLayout* piece, std::size_t pieceStart, std::size_t pieceEnd) const;
    void takeLines(PangoLayout* piece, std::size_t start);

    Paragraph m_source;
    Shape m_shape;
    std::vector<PangoLayout*> m_pieces;
    std::vector<Line> m_lines;
};

} // namespace engine
