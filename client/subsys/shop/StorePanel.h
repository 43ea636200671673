#pragma once

#include <map>

#include "client/subsys/shop/PanelType0.h"

namespace client::shop {

class ConfirmBuyPanel;
class ItemType0;

// The wares that are sold for diamonds, with energy on every page.
class StorePanel final : public PanelType0 {
public:
    StorePanel();
    ~StorePanel() override;

    void onSelected() override { showBag(); }

private:
    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) override;
    Entries readPage(const Value& reply, int page) override;
    Ref<engine::DisplayObject> createItem(int index) override;
    void fillRow(engine::DisplayObject& item, const Value& entry) override;
    double secondsSinceArrival(); // Of the rows that are seen.
    void showTimes();
    void showBag();
    void onItemBuy(const ItemType0& row);
    void onRowTapped(const ItemType0& row);

    std::map<int, std::int64_t> m_arrivals; // Of each page, in `Time::milliseconds`.
    Ref<TextureTextField> m_bag;
    Ref<ConfirmBuyPanel> m_confirm;
};

} // namespace client::shop
