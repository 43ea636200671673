#pragma once

#include "client/components/Dialog.h"
#include "client/subsys/giftBag/CellArea.h"
#include "client/subsys/giftBag/integralLucky/ConfirmSellPanel.h"
#include "client/subsys/giftBag/integralLucky/Item.h"
#include "client/subsys/goodsPanels/infoType/GoodsInfoPanel.h"

namespace client::giftBag::integralLucky {

// Where the wheel's points are spent. It makes way for a ware's own pop-ups, and comes back after them.
class ShopPanel final : public Dialog {
public:
    ShopPanel();

    void updateData(int integral);

    std::function<void(int integralLeft)> onBuy;

private:
    void showWares(const Value& purchasesLeft);
    void showWare(Item& cell);
    void askHowMany();
    void onBought(const Value& reply);
    void comeBackFrom(Dialog& popUp);
    void onDispose() override;

    Ref<engine::TextField> m_integral;
    Ref<CellArea> m_cells;
    Ref<Item> m_chosen;
    Ref<goodsPanels::infoType::GoodsInfoPanel> m_info;
    Ref<ConfirmSellPanel> m_count;
};

} // namespace client::giftBag::integralLucky
