/*
 * Draws a title picture with a row of stars on it.
 */
#include "client/subsys/copy/ui/popup/TitleLogo.h"

#include <algorithm>

#include "client/components/Pictures.h"

namespace client::copy {

namespace {

constexpr double kStarsBelowMiddle = 14;

} // namespace

TitleLogo::TitleLogo() : TextureLabel(kCommon.atlas(), "title/") {
    setBgTexture(kCommon["title/0"]);
    setHorizontalAlign(engine::HAlign::Center);
    setTextOffsetY(kStarsBelowMiddle);
    setPivot({width() / 2, 0});
}

void TitleLogo::setStar(int starNum) {
    // Each 's' stands for one star: 3 gives "sss". A negative number would turn into a huge
    // length, hence the max.
    setText(std::string(std::max(0, starNum), 's'));
}

} // namespace client::copy
