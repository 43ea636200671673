#pragma once

#include <cstdint>
#include <vector>

using PangoFont = struct _PangoFont;

namespace engine {

// One letter with its rim, in the pixels of a `LetterPage`. Its outermost pixels are clear.
struct GlyphPicture {
    int left = 0; // From the pen on the baseline.
    int top = 0;
    int width = 0; // 0 for a blank.
    int height = 0;
    int rimReach = 0; // How many pixels on each side belong to the rim alone.
    std::vector<std::uint8_t> pixels;
};

// `scale` is in pixels a unit, `rim` in units.
GlyphPicture paintGlyph(PangoFont* font, std::uint32_t glyph, double scale, double rim);

} // namespace engine
