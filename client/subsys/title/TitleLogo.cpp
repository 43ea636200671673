/*
 * Draws a title's badge picture with a row of star glyphs on it, centred on the container's
 * origin.
 */
#include "client/subsys/title/TitleLogo.h"

#include <algorithm>

#include "client/components/Pictures.h"

namespace client::title {

namespace {

constexpr double kStarsY = 14;

} // namespace

TitleLogo::TitleLogo() : m_label(add<TextureLabel>({}, kCommon.atlas(), "title/")) {
    m_label->setBgTexture(kCommon["title/0"]);
    m_label->setHorizontalAlign(engine::HAlign::Center);
    m_label->setTextOffsetY(kStarsY);
    // Centred by the size of title/0 alone; updateData does not place it again.
    m_label->setPosition({-m_label->width() / 2, -m_label->height() / 2});
}

void TitleLogo::updateData(const TitleConfigInfo& title) {
    const std::string badge = "title/" + Value(title.lv).toText();
    if (!kCommon.has(badge))
        return;
    m_label->setBgTexture(kCommon[badge]);
    // Three stars give "sss"; without the max, a negative starlv would turn into a huge length.
    m_label->setText(std::string(std::max(0, title.starlv), 's'));
}

} // namespace client::title
