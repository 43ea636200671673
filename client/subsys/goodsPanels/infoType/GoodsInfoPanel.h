#pragma once

#include "client/subsys/goodsPanels/GoodsDialog.h"
#include "client/subsys/goodsPanels/infoType/GoodsData.h"

namespace client::goodsPanels::infoType {

// An offer with a button to buy it. The head of a card, a soul or a fragment leads to the card's own pop-up.
class GoodsInfoPanel final : public GoodsDialog {
public:
    explicit GoodsInfoPanel(std::string_view buyCaption = "LABEL_BUY"); // Also the button's name.

    void updateData(const GoodsData& goods);
    void setBtnTouchable(bool isTouchable) { m_buy->setTouchable(isTouchable); }

    std::function<void()> onBuy; // The pop-up stays.

private:
    void showCard();
    void onDispose() override;

    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_desc;
    Ref<engine::DisplayObject> m_buy;
    Ref<engine::DisplayObject> m_cardPanel;
};

} // namespace client::goodsPanels::infoType
