#pragma once

#include "client/components/FillBar.h"
#include "client/subsys/shop/VipLine.h"

namespace client::shop {

// How far the player has come; the amounts are all diamonds that he has ever paid for.
struct VipPanelData {
    static VipPanelData of(int level, int recharged);

    int curVip = 0;
    int curGoldPoint = 0;
    int nextVip = 0;
    int nextGoldPoint = 0;
    bool isMaxVip = false;
};

// The player's VIP level and the way to the next one.
class VipProgress final : public engine::Container {
public:
    VipProgress();

    void updateData(const VipPanelData& data);

private:
    Ref<engine::Image> m_badge;
    Ref<TextureTextField> m_level;
    Ref<FillBar> m_bar;
    Ref<engine::TextField> m_amounts;
    Ref<VipLine> m_description;
};

} // namespace client::shop
