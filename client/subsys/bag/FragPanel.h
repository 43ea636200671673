#pragma once

#include "client/subsys/bag/BaseListItem.h"
#include "client/subsys/bag/ScrollPanel.h"
#include "client/subsys/bag/SellBottomBar.h"
#include "client/subsys/bag/SellConfirmPanel.h"

namespace client::bag {

// The row of a kind of fragments: how many there are, of those that make the card.
class FragItem final : public BaseListItem {
public:
    void updateData(Ref<FragItemData> kind);
    const Ref<FragItemData>& getData() const { return m_kind; }

private:
    Ref<FragItemData> m_kind;
};

// The page of card fragments. A kind is sold whole.
class FragPanel final : public ScrollPanel<FragItem, FragItemData> {
public:
    FragPanel();
    ~FragPanel() override;

    void update(CardItemDatas, Page page) override;

private:
    void onHeadTapped(FragItem& row) override;
    void onRowTapped(FragItem& row) override;
    std::vector<Lot> chosen() const;
    void showSums();
    void askToSell();

    Ref<SellBottomBar> m_bar;
    Ref<FragSellConfirmPanel> m_confirm;
};

} // namespace client::bag
