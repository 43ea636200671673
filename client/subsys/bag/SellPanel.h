#pragma once

#include "client/subsys/bag/BaseListItem.h"
#include "client/subsys/bag/ScrollPanel.h"
#include "client/subsys/bag/SellBottomBar.h"

namespace client::bag {

// The row of a card or a soul that is for sale, unless it is locked.
class SellListItem final : public BaseListItem {
public:
    void updateData(Ref<CardItemData> entry);
    const Ref<CardItemData>& getData() const { return m_entry; }

private:
    Ref<CardItemData> m_entry;
    Ref<engine::Image> m_lock;
};

// The page on which cards and souls are chosen for sale: experience cards first, then the least precious.
class SellPanel final : public ScrollPanel<SellListItem, CardItemData> {
public:
    SellPanel();

    void update(CardItemDatas list, Page page) override;

    std::function<void(const CardItemDatas& chosen)> onSell;

private:
    void onHeadTapped(SellListItem& row) override;
    void onRowTapped(SellListItem& row) override;
    void chooseCheapOnes();
    CardItemDatas chosen() const;
    void showSums();

    Ref<SellBottomBar> m_bar;
};

} // namespace client::bag
