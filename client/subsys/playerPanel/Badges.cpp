/*
 * Draws the badges for a player's title and VIP level from the common atlas.
 */
#include "client/subsys/playerPanel/Badges.h"

#include <algorithm>

#include "client/components/Pictures.h"
#include "client/configs/TitleConfigManager.h"

namespace client::playerPanel {

namespace {

constexpr engine::Point kStarsMiddle{80, 36};

} // namespace

TitleBadge::TitleBadge()
    : m_ribbon(add<engine::Image>({}, kCommon["title/0"])),
      m_stars(add<TextureTextField>({}, kCommon.atlas(), "title/")) {}

void TitleBadge::setTitle(int id) {
    const auto title = TitleConfigManager::instance().getTitleConfigInfoByKey(std::to_string(id));
    setVisible(title != nullptr);
    if (!title)
        return;
    m_ribbon->setTexture(kCommon["title/" + Value(title->lv).toText()]);
    // One letter for each star, so 3 gives "sss"; a negative level would otherwise become a huge
    // count.
    m_stars->setText(std::string(std::max(0, title->starlv), 's'));
    // Placed after setText(), because the width depends on the number of stars.
    m_stars->setPosition(kStarsMiddle - engine::Point{m_stars->width() / 2, m_stars->height() / 2});
}

Ref<engine::Texture> vipBadge(int level) {
    return kCommon["vip/" + std::to_string(level)];
}

} // namespace client::playerPanel
