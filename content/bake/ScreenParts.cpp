/*
 * Adds the ten digits and a stroke to an atlas, in boxes 1.15 times the lettering size.
 */
#include "content/bake/ScreenParts.h"

namespace content {

void addNumerals(AtlasPlan& atlas, const std::string& prefix, double size) {
    const double height = size * 1.15;
    atlas.addGlyphs(prefix, "0123456789", height, numerals(size), 2);
    atlas.addGlyph(prefix + "l", "/", height, numerals(size), 2);
}

} // namespace content
