#pragma once

#include "client/subsys/bag/BaseListItem.h"
#include "client/subsys/bag/ScrollPanel.h"
#include "client/subsys/selectCardPanel/SearchList.h"

namespace client::bag {

// The row of an owned card, with the way to the upgrade screen.
class RavikListItem final : public BaseListItem {
public:
    RavikListItem();

    void updateData(Ref<CardItemData> entry);
    const CardItemData& data() const { return *m_entry; }

private:
    Ref<CardItemData> m_entry;
};

// The page of the player's cards, the team first until he chooses another order.
class RavikPanel final : public ScrollPanel<RavikListItem, CardItemData> {
public:
    RavikPanel();

    void update(CardItemDatas list, Page page) override;

private:
    void onHeadTapped(RavikListItem& row) override;
    void sortBy(int menuEntry);
    void onDispose() override;

    Ref<selectCardPanel::SearchList> m_menu;
};

} // namespace client::bag
