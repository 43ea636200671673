#pragma once

#include <functional>

#include "client/components/TextureTextField.h"
#include "client/subsys/shop/HeadType0.h"

namespace client::shop {

// A pack of diamonds.
struct ItemDataType1 {
    static ItemDataType1 of(const Value& entry);

    std::string id;
    bool isRecommend = false;
    int goldPoint = 0; // With the bonus.
    double price = 0;  // In money.
    int givePercent = 0;
};

// A row of the recharge tab. Its button is named "buy:ID".
class ItemType1 final : public engine::Container {
public:
    ItemType1();

    void updateData(ItemDataType1 data);
    const ItemDataType1& getData() const { return m_data; }

    std::function<void(ItemType1& row)> onBuy;

private:
    ItemDataType1 m_data;
    Ref<HeadType0> m_head;
    Ref<engine::Image> m_heap;
    Ref<TextureTextField> m_diamonds;
    Ref<TextureTextField> m_bonus;
    Ref<TextureTextField> m_money;
    Ref<engine::DisplayObject> m_buy;
};

} // namespace client::shop
