#pragma once

#include "client/components/CardHeadPortrait.h"
#include "client/components/GameButton.h"
#include "client/subsys/trade/panels/IItem.h"

namespace client::trade {

// An offer of the bank.
struct TradeBankItemData {
    explicit TradeBankItemData(const Value& entry = {});
    int left() const { return exchangeNum - buyNum; } // Today.

    std::string itemID;
    std::string itemName;
    std::string itemIcon;
    int itemNum;
    int itemConsume; // The price in guild gold.
    int exchangeNum;
    int buyNum;
};

// The row of an offer.
class TradeBankItem final : public engine::Container, public IItem {
public:
    TradeBankItem();

    void updateData(const Value& entry) override;
    void showMeans(int gold); // What is lacking turns red.

    std::function<void(const TradeBankItemData& offer)> onBuy;

private:
    TradeBankItemData m_data;
    Ref<CardHeadPortrait> m_icon;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_price;
    Ref<engine::TextField> m_left;
    Ref<GameButton> m_buy;
};

} // namespace client::trade
