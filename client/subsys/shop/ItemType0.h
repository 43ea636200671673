#pragma once

#include <functional>

#include "client/components/TextureTextField.h"
#include "client/subsys/shop/HeadType0.h"
#include "client/subsys/shop/ItemDataType0.h"

namespace client::shop {

// A row of the store. It is named "ware:ID", and its button "buy:ID".
class ItemType0 final : public engine::Container {
public:
    ItemType0();

    void updateData(ItemDataType0 data);
    const ItemDataType0& getData() const { return m_data; }
    void updatePrice(std::optional<int> price); // Without a price, the ware can't be bought any more.
    void updateDisplayByTime(double secondsSinceArrival);

    std::function<void(ItemType0& row)> onBuy;

private:
    void onBuyTouch(engine::Event& event);

    ItemDataType0 m_data;
    int m_shownSeconds = -1;
    Ref<HeadType0> m_head;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_description;
    Ref<TextureTextField> m_price;
    Ref<engine::Image> m_noVouchers;
    Ref<engine::Container> m_sale;
    Ref<TextureTextField> m_discount;
    Ref<engine::TextField> m_time;
    Ref<engine::DisplayObject> m_buy;
};

} // namespace client::shop
