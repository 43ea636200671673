/*
 * Works out how far the player is from the next VIP level and draws it as a badge, a level number,
 * a bar and a sentence. VipPanelData::of joins the level and the recharged amount with the config
 * row of the next level, and VipProgress shows the result without asking the config itself.
 */
#include "client/subsys/shop/VipProgress.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/configs/VipConfigManager.h"
#include "client/subsys/shop/Atlas.h"
#include "client/utils/LanguageHelper.h"

namespace client::shop {

namespace {

constexpr engine::Rectangle kGround{20, 190, 600, 200};
constexpr engine::Point kBadgePos{28, 208};
constexpr engine::Point kLevelPos{28, 276};
constexpr double kBadgeWidth = 150;
constexpr engine::Rectangle kBar{184, 224, 420, 32};
constexpr engine::Point kDescriptionPos{186, 270};
constexpr double kGlyphGap = -5;

constexpr std::string_view kBadges[] = {"vip/logo1", "vip/logo2", "vip/logo3"};
constexpr int kLevelsABadge = 4;

} // namespace

VipPanelData VipPanelData::of(int level, int recharged) {
    // No row for the next level means that the top is reached.
    const auto next = VipConfigManager::instance().getVipConfigByKey(std::to_string(level + 1));
    // Level 3 with 500 recharged and 800 needed gives nextVip 4 and nextGoldPoint 800. At the top
    // both next values repeat the present ones, so the amounts read "500 / 500".
    return {.curVip = level,
            .curGoldPoint = recharged,
            .nextVip = next ? level + 1 : level,
            .nextGoldPoint = next ? next->goldPoint : recharged,
            .isMaxVip = !next};
}

VipProgress::VipProgress() {
    addGround(*this, kGround, Ground::Row);
    m_badge = add<engine::Image>(kBadgePos, kShop[kBadges[0]]);
    m_level = add<TextureTextField>(kLevelPos, kShop.atlas(), "vip/font/", "", kGlyphGap);
    m_level->setWidth(kBadgeWidth);
    m_bar = add<FillBar>({kBar.x, kBar.y}, engine::Size{kBar.width, kBar.height}, FillBar::Hue::Gold);
    m_amounts = addLabel(*this, kBar, "", centred(18));
    m_description = add<VipLine>(kDescriptionPos);
}

void VipProgress::updateData(const VipPanelData& data) {
    // Four levels share a badge: 0 to 3 the first, 4 to 7 the second, 8 and up the third. Level 12
    // would give index 3, which the clamp brings back to 2.
    m_badge->setTexture(
        kShop[kBadges[std::clamp<int>(data.curVip / kLevelsABadge, 0, std::size(kBadges) - 1)]]);
    m_level->setText(std::to_string(data.curVip));
    // The cast keeps the fraction: 500 of 800 fills 0.625. The top level skips the division, as
    // its divisor is the player's own amount and may be 0.
    m_bar->setShare(data.isMaxVip ? 1 : double(data.curGoldPoint) / data.nextGoldPoint);
    m_amounts->setText(std::to_string(data.curGoldPoint) + " / " + std::to_string(data.nextGoldPoint));
    if (data.isMaxVip)
        m_description->show(LanguageHelper::T("VIP_MAX_LV"), std::nullopt);
    else
        m_description->show(LanguageHelper::T2("VIP_RECHARGE", data.nextGoldPoint - data.curGoldPoint),
                            data.nextVip);
}

} // namespace client::shop
