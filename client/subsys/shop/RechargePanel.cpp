/*
 * Lists the packs that ShopModule sells, under a banner with a countdown. The base list asks for a
 * page through getPageData, makes its rows with createItem and fills them with fillRow; a tap to
 * buy in a row ends in onItemBuy. The banner has its own request, which goes out with page 0, and
 * its reply sets the picture and the clock in showBanner.
 */
#include "client/subsys/shop/RechargePanel.h"

#include "client/components/Say.h"
#include "client/module/GiftBagModule.h"
#include "client/module/ShopModule.h"
#include "client/subsys/shop/ItemType1.h"
#include "client/utils/Hooks.h"

namespace client::shop {

namespace {

constexpr engine::Point kBannerPos{24, 188};
constexpr std::string_view kClockKey = "com.subsys.shop.control.ActiveCountDown";
constexpr engine::Point kClockPos{392, 268};
constexpr engine::Rectangle kFields[] = {
    {0, 0, 40, 32}, {68, 0, 40, 32}, {136, 0, 40, 32}}; // The banner has the units.
constexpr engine::Rectangle kList{24, 320, PagedList::kRowWidth, 514};
constexpr double kRowGap = 4;

} // namespace

RechargePanel::RechargePanel() : PanelType0({.area = kList, .gap = kRowGap}) {
    m_banner = add<ImageLoader>(kBannerPos);
    m_banner->setTouchable(false);
    m_clock = add<DaysLeft>(kClockPos, kClockKey);
    for (const engine::Rectangle& field : kFields)
        m_clock->addField(field, 20);
}

void RechargePanel::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    if (page == 0)
        GiftBagModule::instance().EnterPage("open", 0, 0,
                                            whileAlive([this](const Value& reply) { showBanner(reply); }));
    // The list counts its pages from 0 and the module from 1, so page 0 here asks for page 1
    // there.
    ShopModule::instance().GetGoodsList(page + 1, pageSize, onReply);
}

Ref<engine::DisplayObject> RechargePanel::createItem(int) {
    auto row = make<ItemType1>();
    row->onBuy = whileAlive([this](ItemType1& tapped) { onItemBuy(tapped); });
    return row;
}

void RechargePanel::fillRow(engine::DisplayObject& item, const Value& entry) {
    static_cast<ItemType1&>(item).updateData(ItemDataType1::of(entry));
}

void RechargePanel::onItemBuy(const ItemType1& row) {
    auto tellGuide = whileAlive([this] { tell(onRechargeComGuide); });
    // A payment may take long: its outcome is told wherever the player is by then.
    const ItemDataType1& pack = row.getData();
    // The reply handler itself is not tied to the panel, so the alert comes even after the panel
    // is gone. What touches the panel sits in tellGuide, which is.
    ShopModule::instance().BuyGoods(pack.id, pack.price, [tellGuide](const Value& reply) {
        if (!succeeded(reply))
            return;
        say::alert("SHOP_BUY_SUCESS");
        tellGuide();
    });
}

void RechargePanel::showBanner(const Value& reply) {
    if (!succeeded(reply))
        return;
    // With no time left the other picture is chosen and the clock is hidden.
    const double secondsLeft = reply["ret"]["time"].toReal();
    m_banner->updateData(secondsLeft > 0 ? "texture/shop/bg2.png" : "texture/shop/bg1.png");
    m_clock->updateData(secondsLeft);
    m_clock->setVisible(secondsLeft > 0);
}

} // namespace client::shop
