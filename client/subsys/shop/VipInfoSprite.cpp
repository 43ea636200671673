/*
 * Lays out one VIP level from its config row: a heading, the card it brings, a list of privileges
 * and the amount to recharge. Everything is placed once in the constructor, and nothing is changed
 * later. Marks and privilege labels move down in step.
 */
#include "client/subsys/shop/VipInfoSprite.h"

#include "client/components/CardView.h"
#include "client/components/Labels.h"
#include "client/subsys/shop/Atlas.h"
#include "client/subsys/shop/VipLine.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Text.h"

namespace client::shop {

namespace {

constexpr engine::Point kHeadingPos{170, 26};
constexpr double kHeadingWidth = 300;
constexpr engine::Point kCardPos{182, 370};
constexpr double kCardScale = 0.74;
constexpr engine::Point kFirstMarkPos{336, 134};
constexpr engine::Rectangle kFirstPrivilege{352, 110, 226, 48};
constexpr double kPrivilegeStep = 54;
constexpr engine::Point kRequirementMiddle{320, 422};
constexpr int kDiamondsPerMoney = 10;
constexpr double kGlyphGap = -5;

} // namespace

VipInfoSprite::VipInfoSprite(int level, const VipConfigInfo& row) {
    setName("vip:" + std::to_string(level));
    add<engine::Image>({}, kShop["vip/bg"]);
    auto heading = add<TextureTextField>(kHeadingPos, kShop.atlas(), "font4/", "", kGlyphGap);
    heading->setWidth(kHeadingWidth);
    // Level 3 gives "v3l", spelt with the pictures under "font4/".
    heading->setText("v" + std::to_string(level) + "l");

    auto card = add<CardView>(kCardPos);
    card->setScale(kCardScale);
    card->setSouceId(row.cardId);

    engine::Point mark = kFirstMarkPos;
    engine::Rectangle place = kFirstPrivilege;
    // Splits at a backslash followed by the letter n, two characters in the config text, and not
    // at a real line break. Three parts stand at y 110, 164 and 218.
    for (const std::string& privilege : engine::split(row.cardDesc, "\\n")) {
        addCentred(*this, mark, kShop["vip/icon"]);
        addLabel(*this, place, privilege, outlined(18));
        mark.y += kPrivilegeStep;
        place.y += kPrivilegeStep;
    }

    auto requirement = add<VipLine>(kRequirementMiddle);
    // A whole division: 505 diamonds show as 50.
    requirement->show(LanguageHelper::T2("累积充值{0}元即可获得", row.exp / kDiamondsPerMoney), level);
    requirement->setX(kRequirementMiddle.x - requirement->width() / 2);
}

} // namespace client::shop
