/*
 * Draws a ware's portrait in a hollow socket that runs from -57 to 57 both ways, so the owner
 * places it by its centre.
 */
#include "client/subsys/shop/HeadType0.h"

#include "client/components/Labels.h"
#include "client/subsys/shop/Atlas.h"

namespace client::shop {

namespace {

constexpr engine::Rectangle kSocket{-57, -57, 114, 114};
constexpr engine::Point kMarkPos{-62, -60};

} // namespace

HeadType0::HeadType0() {
    addGround(*this, kSocket, Ground::Hollow);
    m_head = add<CardHeadPortrait>({});
}

void HeadType0::showMark(Ref<engine::Image>& mark, std::string_view picture, bool isShown) {
    // The image is made when first needed and kept through the reference; later calls just show or
    // hide it.
    if (isShown && !mark)
        mark = add<engine::Image>(kMarkPos, kShop[picture]);
    if (mark)
        mark->setVisible(isShown);
}

} // namespace client::shop
