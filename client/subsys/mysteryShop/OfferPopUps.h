#pragma once

#include <functional>

#include "client/subsys/card/CardPanel.h"
#include "client/subsys/goodsPanels/infoType/GoodsInfoPanel.h"
#include "client/subsys/mysteryShop/ItemData.h"

namespace client::mysteryShop {

// Shows an offer before it is bought: a card in the card's pop-up, everything else in that of goods.
class OfferPopUps final : public engine::Living {
public:
    void show(const ItemData& offer); // Does nothing while an earlier offer is still shown.
    void close();

    std::function<void(const ItemData& offer)> onBuy;

private:
    void showGoods();
    void showCard(std::string_view sourceId);
    void buy();

    ItemData m_offer;
    Ref<goodsPanels::infoType::GoodsInfoPanel> m_goods;
    Ref<card::CardPanel> m_card;
    bool m_canLook = true;
};

} // namespace client::mysteryShop
