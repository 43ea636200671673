#pragma once

#include "client/subsys/trade/panels/PanelType.h"
#include "client/subsys/trade/technology/TradeBankItem.h"

namespace client::trade {

// Where a member exchanges guild gold for goods, each a few times a day.
class TradeBankPanel final : public PanelType {
public:
    TradeBankPanel();

private:
    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) override;
    Ref<engine::DisplayObject> createItem(int index) override;
    void fillRow(engine::DisplayObject& item, const Value& entry) override;
    void setTradeGold(int gold) override;

    void askToBuy(const TradeBankItemData& offer);
    void buy(const TradeBankItemData& offer);

    Ref<TextureTextField> m_goldLabel;
    int m_tradeGold = 0;
};

} // namespace client::trade
