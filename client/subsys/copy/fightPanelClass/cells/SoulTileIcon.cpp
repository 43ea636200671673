/*
 * Builds a tilted head from the first item of a reward and narrows the whole icon to nothing and
 * back, which looks like a turn. The tween belongs to the icon and is paused while the icon is
 * hidden.
 */
#include "client/subsys/copy/fightPanelClass/cells/SoulTileIcon.h"

#include <numbers>

#include "client/managers/CardViewManager.h"
#include "client/managers/GoodsHelper.h"
#include "engine/app/App.h"

namespace client::copy {

namespace {

constexpr double kHeadScale = 0.5;
constexpr double kSpinSeconds = 2;

} // namespace

SoulTileIcon::SoulTileIcon(const Value& reward) {
    const std::vector<GoodsItemData> goods = GoodsHelper::ConvertToArr(reward);
    if (!goods.empty()) {
        const Ref<CardHeadPortrait> head =
            CardViewManager::instance().CreateCardHeadPortraitBySoureId(goods[0].imageId);
        head->setBgVisible(true);
        head->setScale(kHeadScale);
        head->setRotation(std::numbers::pi / 4);
        addChild(head);
    }
    // Made even when the reward is empty and no head was added, so setVisible() can use m_spin
    // without a null check.
    m_spin = engine::App::instance().gameClock().tween(
        *this, {.seconds = kSpinSeconds, .runs = 0, .thereAndBack = true, .ease = engine::ease::easeIn},
        {{engine::Property::ScaleX, 0}});
}

void SoulTileIcon::setVisible(bool isVisible) {
    Container::setVisible(isVisible);
    if (isVisible)
        m_spin->resume();
    else
        m_spin->pause();
}

} // namespace client::copy
