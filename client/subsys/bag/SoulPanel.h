#pragma once

#include "client/subsys/bag/BaseListItem.h"
#include "client/subsys/bag/ScrollPanel.h"

namespace client::bag {

// The row of one soul or experience card.
class SoulListItem final : public BaseListItem {
public:
    void updateData(const Ref<CardItemData>& entry) { showEntry(*entry); }
};

// The page of souls: a row for each copy, the best first.
class SoulPanel final : public ScrollPanel<SoulListItem, CardItemData> {
public:
    void update(CardItemDatas list, Page page) override;
};

} // namespace client::bag
