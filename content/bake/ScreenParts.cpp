#include "content/bake/ScreenParts.h"

#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"

namespace content {

void addScreenParts(AtlasPlan& atlas, const std::string& name) {
    atlas.add("title", {220, 50}, title(name));
    atlas.add("home_btn", {76, 64}, homeButton());
}

void addNumerals(AtlasPlan& atlas, const std::string& prefix, double size) {
    const double height = size * 1.15;
    atlas.addGlyphs(prefix, "0123456789", height, numerals(size), 2);
    atlas.addGlyph(prefix + "l", "/", height, numerals(size), 2);
}

} // namespace content
