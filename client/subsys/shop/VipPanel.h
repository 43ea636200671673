#pragma once

#include <functional>

#include "client/components/GameButton.h"
#include "client/subsys/shop/PanelType0.h"

namespace client::shop {

class VipInfoContainer;
class VipProgress;

// The VIP tab: the player's level, what each level brings, and the gifts that wait.
class VipPanel final : public engine::Container, public IPanel {
public:
    VipPanel();
    ~VipPanel() override;

    void updateData() override;

    std::function<void()> onUpgrade; // The player wants to recharge.

private:
    void updateButtons();
    void claim();

    Ref<VipProgress> m_progress;
    Ref<VipInfoContainer> m_levels;
    Ref<GameButton> m_reward;
    Ref<GameButton> m_recharge;
    Ref<engine::Container> m_glow;
};

} // namespace client::shop
