/*
 * Draws one ware of the shop as a plate with a portrait and a price in points, and a line below it
 * on how many may still be bought. The ware's `limits` governs that line: a negative value keeps
 * the text for no limit, while any other starts the count, which setLeaveBuyCount replaces later.
 */
#include "client/subsys/giftBag/integralLucky/Item.h"

#include "client/components/CardHeadPortrait.h"
#include "client/components/Labels.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/utils/LanguageHelper.h"

namespace client::giftBag::integralLucky {

namespace {

constexpr engine::Rectangle kPlate{0, 0, 150, 168};
constexpr engine::Point kHeadPos{75, 66};
constexpr engine::Point kIconPos{46, 143};
constexpr engine::Rectangle kPrice{68, 126, 74, 34};
constexpr engine::Rectangle kLeft{0, 168, 150, 24};

} // namespace

Item::Item(Ref<IntegralShopConfigInfo> ware) : m_ware(std::move(ware)) {
    setName("ware:" + m_ware->id);
    addGround(*this, kPlate, Ground::Row)->setTouchable(true);
    add<CardHeadPortrait>(kHeadPos)->setHead(m_ware->icon, {.plate = true});
    addCentred(*this, kIconPos, kGifts["goldpoint_lucky/icon"]);
    addLabel(*this, kPrice, std::to_string(m_ware->point), outlined(23, ink::kName));
    m_left = addLabel(*this, kLeft, LanguageHelper::T("INTEGRAL_NO_LIMIT"), centred(16, ink::kQuiet));
    setLeaveBuyCount(m_ware->limits);
}

void Item::setLeaveBuyCount(int count) {
    // Zero is a limit too: such a ware shows the count, whereas one with -1 ignores whatever is
    // passed.
    if (m_ware->limits >= 0)
        m_left->setText(LanguageHelper::T2("INTEGRAL_LEFT", count));
}

} // namespace client::giftBag::integralLucky
