#pragma once

#include <vector>

#include "client/subsys/mysteryShop/Item.h"
#include "engine/base/Timer.h"

namespace client::mysteryShop {

// Now and then lets one of the offers sparkle that can still be bought. It lies where their parent lies.
class CanBuyAnimLayer final : public engine::Container {
public:
    CanBuyAnimLayer();

    void updateData(std::vector<Ref<Item>> items);

private:
    void sparkle();
    void onDispose() override;

    std::vector<Ref<Item>> m_items;
    Ref<engine::Timer> m_timer;
};

} // namespace client::mysteryShop
