/*
 * Lists the wares in a grid and leads a purchase through two pop-ups. A tap stores the cell in
 * m_chosen and puts the info pop-up in the shop's place; its buy button moves on to the count
 * pop-up, whose confirmation sends the request. Leaving either pop-up, or a successful purchase,
 * brings the shop back. The steps after the tap read m_chosen without a check, so it has to be set
 * before a pop-up opens.
 */
#include "client/subsys/giftBag/integralLucky/ShopPanel.h"

#include "client/components/Crediting.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/configs/GiftConfigManager.h"
#include "client/module/GiftBagModule.h"
#include "client/net/Codes.h"
#include "client/utils/Hooks.h"

namespace client::giftBag::integralLucky {

namespace {

constexpr engine::Size kSize{550, 550};
constexpr engine::Rectangle kIntegralGround{180, 74, 190, 42};
constexpr engine::Point kIconPos{206, 95};
constexpr engine::Rectangle kIntegral{232, 74, 130, 42};
constexpr CellArea::Grid kGrid{.area = {30, 128, 490, 392}, .columns = 3, .step = {170, 200}};

} // namespace

ShopPanel::ShopPanel()
    : Dialog(kSize, "INTEGRAL_SHOP"),
      m_info(make<goodsPanels::infoType::GoodsInfoPanel>()),
      m_count(make<ConfirmSellPanel>()) {
    addGround(*this, kIntegralGround, Ground::Hollow);
    addCentred(*this, kIconPos, kGifts["goldpoint_lucky/icon"]);
    m_integral = addLabel(*this, kIntegral, "", outlined(24));
    m_cells = add<CellArea>({}, kGrid);
    m_cells->onTap = whileAlive([this](engine::DisplayObject& cell) { showWare(static_cast<Item&>(cell)); });
    // With a callback set, the pop-up no longer hides itself, so comeBackFrom has to close it.
    m_info->onClose = whileAlive([this] { comeBackFrom(*m_info); });
    m_info->onBuy = whileAlive([this] { askHowMany(); });
    m_count->onCancel = whileAlive([this] { comeBackFrom(*m_count); });
    m_count->onSellSuccess = whileAlive([this](int count) {
        GiftBagModule::instance().Buy(
            m_chosen->data().id, count,
            crediting("reward", whileAlive([this](const Value& reply) { onBought(reply); })));
    });
}

// The balance appears at once, the wares when the reply comes. If that fails, the cells already
// there stay.
void ShopPanel::updateData(int integral) {
    m_integral->setText(std::to_string(integral));
    GiftBagModule::instance().InitShop(whileAlive([this](const Value& reply) {
        if (succeeded(reply))
            showWares(reply["ret"]);
    }));
}

void ShopPanel::showWares(const Value& purchasesLeft) {
    m_cells->clear();
    for (const Ref<IntegralShopConfigInfo>& ware : GiftConfigManager::instance().GetInfo()) {
        const auto cell = make<Item>(ware);
        // A new cell shows the ware's full limit, which stands for wares that the reply doesn't
        // name.
        if (purchasesLeft.has(ware->id))
            cell->setLeaveBuyCount(purchasesLeft[ware->id].toInt());
        m_cells->addCell(cell);
        // The list may be rebuilt while a pop-up is open. Moving m_chosen to the new cell with the
        // same id lets onBought change the count on the cell that is on display.
        if (m_chosen && m_chosen->data().id == ware->id)
            m_chosen = cell;
    }
}

void ShopPanel::showWare(Item& cell) {
    m_chosen = &cell;
    close();
    m_info->updateData({cell.data().icon, cell.data().title, cell.data().desc});
    m_info->show();
}

void ShopPanel::askHowMany() {
    m_info->hide();
    m_count->updateData(m_chosen->data().desc, m_chosen->data().point);
    m_count->open();
}

void ShopPanel::onBought(const Value& reply) {
    // A failure leaves the count pop-up open, with the count and the balance as they were.
    if (!succeeded(reply, {{Codes::ERR_INTEGRAL_NOT_ENOUGH, Tell::Tip, "INTEGRAL_NOT_ENOUGH"}}))
        return;
    m_chosen->setLeaveBuyCount(reply["laveNums"].toInt());
    m_integral->setText(reply["point"].toText());
    tell(onBuy, reply["point"].toInt());
    say::tip("SKY_BUY_0");
    comeBackFrom(*m_count);
}

void ShopPanel::comeBackFrom(Dialog& popUp) {
    popUp.close();
    open();
}

void ShopPanel::onDispose() {
    m_info->dispose();
    m_count->dispose();
}

} // namespace client::giftBag::integralLucky
