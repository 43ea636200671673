#pragma once

#include <vector>

#include "client/components/PageControl.h"
#include "engine/controls/ScrollContainer.h"

namespace client::shop {

// A page for each VIP level from 1 on, side by side. Each is built when the player comes near it.
class VipInfoContainer final : public engine::Container {
public:
    VipInfoContainer();

    void updateData(int vipLevel) { goTo(vipLevel); } // Shows the page of the next level.

private:
    void goTo(int index);
    void prepare(int index);

    Ref<engine::ScrollContainer> m_scroller;
    Ref<PageControl> m_arrows;
    std::vector<bool> m_isBuilt;
    int m_index = -1;
};

} // namespace client::shop
