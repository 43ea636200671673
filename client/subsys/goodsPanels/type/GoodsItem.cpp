/*
 * Builds one row of a goods list in the constructor and refills it with updateData(), so a row can
 * be used again for other goods. Portrait and own picture share one middle point and take turns:
 * goods that bring a texture show it, the others get the portrait for their `imageId`.
 */
#include "client/subsys/goodsPanels/type/GoodsItem.h"

#include "client/subsys/goodsPanels/type/GoodsPanelPictures.h"
#include "client/utils/LanguageHelper.h"
#include "engine/display/Image.h"

namespace client::goodsPanels::type {

namespace {

constexpr engine::Point kFramePos{6, 3};
constexpr engine::Rectangle kNamePlace{140, 20, 250, 40};
constexpr engine::Rectangle kCountPlace{140, 66, 250, 34};

const engine::TextStyle kNameStyle{
    .size = 26, .color = 0xFFE9A8, .bold = true, .vertical = engine::VAlign::Middle};
const engine::TextStyle kCountStyle{.size = 22, .color = engine::kWhite, .vertical = engine::VAlign::Middle};

} // namespace

GoodsItem::GoodsItem() {
    setReportedSize(-1, kHeight);
    add<engine::Image>({}, kGoodsPanel["itemBg"]);
    auto frame = add<engine::Image>(kFramePos, kGoodsPanel["frame"]);
    // The portrait is placed by its middle: a frame of 100 by 100 would put it at {56, 53}.
    m_head = add<CardHeadPortrait>(kFramePos + engine::Point{frame->width() / 2, frame->height() / 2});
    m_ownPicture = add<engine::Image>(m_head->position());
    m_name = add<engine::TextField>({kNamePlace.x, kNamePlace.y}, kNamePlace.width, kNamePlace.height, "",
                                    kNameStyle);
    m_name->setShrinkToFit(true);
    m_count = add<engine::TextField>({kCountPlace.x, kCountPlace.y}, kCountPlace.width, kCountPlace.height,
                                     "", kCountStyle);
}

void GoodsItem::updateData(const GoodsItemData& goods) {
    m_head->setVisible(!goods.imageTexture);
    // Also set when there is no texture, so that the picture of the row's former goods doesn't
    // stay over the portrait.
    m_ownPicture->setTexture(goods.imageTexture);
    // The pivot depends on the picture's size and has to be set again after each change of
    // texture.
    m_ownPicture->setPivotToCenter();
    if (!goods.imageTexture)
        m_head->setHead(goods.imageId);
    m_name->setText(goods.name);
    m_count->setText(LanguageHelper::T("GIFT_NUM") + std::to_string(goods.count));
}

} // namespace client::goodsPanels::type
