#pragma once

#include "client/components/DaysLeft.h"
#include "client/components/ImageLoader.h"
#include "client/subsys/shop/PanelType0.h"

namespace client::shop {

class ItemType1;

// The packs of diamonds that the channel sells for money, under the banner of the opening event.
class RechargePanel final : public PanelType0 {
public:
    RechargePanel();

    std::function<void()> onRechargeComGuide; // After an order that the server has confirmed.

private:
    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) override;
    Ref<engine::DisplayObject> createItem(int index) override;
    void fillRow(engine::DisplayObject& item, const Value& entry) override;
    void onItemBuy(const ItemType1& row);
    void showBanner(const Value& reply);

    Ref<ImageLoader> m_banner;
    Ref<DaysLeft> m_clock;
};

} // namespace client::shop
