#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/display/LetterPage.h"

using PangoFont = struct _PangoFont;

namespace engine {

// The letters of one size, weight and slant. Each is drawn once for a scale and a rim, when it is first
// shown.
class Face final : public RefCounted {
public:
    // Where a letter lies in the pages. Its quads are placed from the pen on the baseline.
    struct Cell {
        LetterPage* page = nullptr; // Null for a blank.
        bool isDrawn = false;
        LetterQuad letter{};
        LetterQuad rim{};
    };
    struct Cells {
        double scale = 1;
        double rim = 0;
        std::vector<Cell> byNumber;
    };

    Face(PangoFont* font, double size);
    ~Face() override;

    double size() const { return m_size; }
    // The font has 60,000 glyphs; those in use are numbered from 0, so that a small table finds them.
    int numberOf(std::uint32_t glyph);
    // Good until the next call. Giant letters come at a smaller scale than the one asked for.
    Cells& cellsAt(double scale, double rim);
    const Cell& cell(Cells& cells, int number) {
        const bool isThere = number < std::ssize(cells.byNumber) && cells.byNumber[number].isDrawn;
        return isThere ? cells.byNumber[number] : draw(cells, number);
    }
    void forget(const LetterPage& page);

private:
    const Cell& draw(Cells& cells, int number);

    PangoFont* m_font;
    double m_size;
    std::vector<std::uint32_t> m_glyphs;
    std::unordered_map<std::uint32_t, int> m_numbers;
    std::vector<Cells> m_cells;
};

} // namespace engine
