#pragma once

#include <functional>

#include "client/components/CardHeadPortrait.h"
#include "client/subsys/mysteryShop/ItemData.h"

namespace client::mysteryShop {

// An offer on the shelf, around the middle of its head.
class Item final : public engine::Container {
public:
    enum class Entrance { Plain, Refreshed };

    Item();

    void updateData(ItemData data, Entrance entrance);
    void showBought();
    void changeBlack(); // Grey, and no longer to be tapped.
    const ItemData& getData() const { return m_data; }
    CardHeadPortrait& getHead() const { return *m_head; }

    std::function<void(Item& item)> onCheck;

private:
    void showPrice();
    void addPrice(double middle, std::string_view icon, int amount);

    ItemData m_data;
    Ref<CardHeadPortrait> m_head;
    Ref<engine::Image> m_soldOut;
    Ref<engine::TextField> m_name;
    Ref<engine::Container> m_price;
};

} // namespace client::mysteryShop
