/*
 * Builds a won item's head and name around its own zero point, then fills both on request.
 */
#include "client/subsys/fight/HeadItem.h"

namespace client::fight {

namespace {

constexpr engine::Size kSize{128, 150};
constexpr engine::Point kNamePos{-64, 60};
constexpr double kNameHeight = 30;
const engine::TextStyle kNameStyle{.size = 20, .color = engine::kWhite, .align = engine::HAlign::Center};

} // namespace

HeadItem::HeadItem()
    : m_head(add<CardHeadPortrait>({})),
      m_name(add<engine::TextField>(kNamePos, kSize.width, kNameHeight, "", kNameStyle)) {
    setReportedSize(kSize.width, kSize.height);
    // The negative pivot puts the box's corner (-64, -75) at the item's position, so a layout can
    // place it by its top left.
    setPivot({-kSize.width / 2, -kSize.height / 2});
}

void HeadItem::updateData(std::string_view goodsId, std::string name) {
    m_head->setHead(goodsId, {.plate = true});
    m_name->setText(std::move(name));
}

} // namespace client::fight
