/*
 * Shows the player's gold and silver souls side by side, each as a picture, a flame and a number.
 * addPurse() builds one side from a Purse and returns just the number field, which updateSoul()
 * later fills. Until then the numbers are empty.
 */
#include "client/subsys/mysteryShop/UserSoul.h"

#include "client/managers/animation/AnimationManager.h"
#include "client/subsys/mysteryShop/Atlas.h"

namespace client::mysteryShop {

namespace {

constexpr std::string_view kFlames = "texture/animations/mystery_shop/gold_perple";
constexpr double kCountWidth = 110;
constexpr double kCountY = 9;
constexpr double kFlameY = 18;
constexpr double kGlyphGap = -5;

// The two lie like mirror images, with their flames in the middle.
struct Purse {
    std::string_view picture;
    std::string_view flame;
    double x;
    double flameX;
    double countX;
    engine::HAlign align;
};
// Gold's number box runs from 86 to 196 and is aligned right, towards its flame at 224; silver's
// starts at 324, aligned left, just past its flame at 296.
constexpr Purse kGold{"userGold", "goldsoul", 0, 224, 86, engine::HAlign::Right};
constexpr Purse kSilver{"userSilver", "purplesoul", 270, 296, 324, engine::HAlign::Left};

Ref<TextureTextField> addPurse(engine::Container& parent, const Purse& purse) {
    parent.add<engine::Image>({purse.x, 0}, kMystery[purse.picture]);
    AnimationManager::instance().addAnimationSprite(
        parent, {.xPosition = purse.flameX, .yPosition = kFlameY, .autoControledLoop = true}, kFlames,
        purse.flame);
    auto count =
        parent.add<TextureTextField>({purse.countX, kCountY}, kCommon.atlas(), "digits/", "", kGlyphGap);
    // The field is named after its picture, such as "userGold".
    count->setName(std::string(purse.picture));
    count->setWidth(kCountWidth);
    count->hAlign = purse.align;
    return count;
}

} // namespace

UserSoul::UserSoul() : m_gold(addPurse(*this, kGold)), m_silver(addPurse(*this, kSilver)) {}

void UserSoul::updateSoul(int gold, int silver) {
    m_gold->setText(std::to_string(gold));
    m_silver->setText(std::to_string(silver));
}

} // namespace client::mysteryShop
