/*
 * Shows one prize card that can be flipped between its back and its face. The flip narrows
 * m_flipping to nothing, swaps the visible side and widens it again, while the price hangs on the
 * card itself and keeps its width. update() may change the prize at any time, but what it sets is
 * seen only while the face is up.
 */
#include "client/subsys/copy/ui/popup/luckDraw/Item.h"

#include "client/components/CardHeadPortrait.h"
#include "client/components/Labels.h"
#include "client/components/TextureLabel.h"
#include "client/managers/GoodsHelper.h"
#include "client/subsys/copy/RunScope.h"
#include "engine/app/App.h"

namespace client::copy::luckDraw {

namespace {

constexpr engine::Point kPricePos{-55, 46};
constexpr engine::Point kPriceTextOffset{45, 15};
constexpr double kPriceGap = -4;
constexpr double kHalfFlipSeconds = 0.2;

// Changes the width only, which looks like a turn around the upright axis; one call is half a
// flip.
void squeeze(engine::DisplayObject& part, double scale, std::function<void()> done) {
    engine::App::instance().gameClock().tween(part,
                                              {.seconds = kHalfFlipSeconds, .onComplete = std::move(done)},
                                              {{engine::Property::ScaleX, scale}});
}

} // namespace

Item::Item()
    : m_flipping(add<engine::Container>({})),
      m_face(m_flipping->add<CardHeadPortrait>({})),
      m_back(addCentred(*m_flipping, {}, kFightAtlas["pop_panel/head"])),
      m_clickTip(addCentred(*m_flipping, {}, kFightAtlas["pop_panel/label2"])),
      m_drawTip(addCentred(*m_flipping, {}, kFightAtlas["pop_panel/label3"])),
      m_price(add<TextureLabel>(kPricePos, kFightAtlas.atlas(), "font2/", "", kPriceGap)) {
    m_face->setBgVisible(true);
    m_price->setIconTexture(kFightAtlas["pop_panel/diamond_icon"]);
    m_price->setTextOffsetX(kPriceTextOffset.x);
    m_price->setTextOffsetY(kPriceTextOffset.y);
    m_price->setTouchable(false);
    resetState();
}

Item::~Item() = default;

void Item::resetState() {
    engine::App::instance().gameClock().stopTweens(*m_flipping);
    // A flip that was stopped halfway leaves the card narrowed, perhaps to zero width.
    m_flipping->setScaleX(1);
    m_isCover = true;
    showSide();
    SetClickTipsVisible(false);
    SetTipsVisible(false);
    SetPrice({});
}

void Item::update(const ItemData& prize) {
    m_data = prize;
    const std::vector<GoodsItemData> goods = GoodsHelper::ConvertToArr(prize.rewardObject);
    // Only the first of the goods is pictured. With no goods at all, a default entry stands in, so
    // front() is not called on an empty list.
    const GoodsItemData shown = goods.empty() ? GoodsItemData() : goods.front();
    m_face->setHead(shown.imageId);
    m_face->setCount(shown.count);
}

void Item::switchShowTween(std::function<void()> onComplete) {
    // Set before the animation, so that the draw panel treats the card as turned at once.
    m_isCover = !m_isCover;
    engine::App::instance().gameClock().stopTweens(*m_flipping);
    // The sides change at zero width, where the swap cannot be seen. Both halves together take 0.2
    // + 0.2 = 0.4 seconds, and onComplete follows the second.
    squeeze(*m_flipping, 0, [this, onComplete = std::move(onComplete)] {
        showSide();
        squeeze(*m_flipping, 1, onComplete);
    });
}

void Item::SetPrice(std::optional<int> price) {
    // Without a price the label is hidden and its old text is left in place.
    m_price->setVisible(price.has_value());
    if (price)
        m_price->setText(std::to_string(*price));
}

void Item::showSide() {
    m_face->setVisible(!m_isCover);
    m_back->setVisible(m_isCover);
}

} // namespace client::copy::luckDraw
