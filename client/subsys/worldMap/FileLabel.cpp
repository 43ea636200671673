/*
 * Draws the count of runs and sweeps beside an icon, in picture glyphs instead of a text font.
 */
#include "client/subsys/worldMap/FileLabel.h"

#include "client/subsys/worldMap/Atlases.h"

namespace client::worldMap {

namespace {

constexpr double kGlyphGap = -7;
constexpr double kIconLeft = 8;
constexpr double kTextLeft = 42;
constexpr double kTextHeight = 22;

} // namespace

FileLabel::FileLabel() : TextureLabel(kMap.atlas(), "font/", "", kGlyphGap) {
    setBgTexture(kMap["file_bg"]);
    setIconTexture(kMap["file_icon"]);
    setIconOffsetX(kIconLeft);
    setTextOffsetX(kTextLeft);
    textObject().setHeight(kTextHeight);
}

void FileLabel::updateData(int used, int limit) {
    // 1 used of 2 becomes "c1l2": the letters are part of the string that the label draws.
    setText("c" + std::to_string(used) + "l" + std::to_string(limit));
}

} // namespace client::worldMap
