#pragma once

#include <functional>
#include <vector>

#include "client/Basics.h"
#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/OptimizeScrollContainer.h"
#include "client/subsys/skyArena/SkyArenaData.h"
#include "engine/display/Image.h"

namespace client::skyArena {

// The arena's first twenty, and the button "claim" for the reward of the player's rank.
class RankPanel final : public Dialog {
public:
    RankPanel();

    void rewardEffect(bool isRewardWaiting);
    void show();
    void updateData(std::vector<RankData> rows);

    std::function<void()> onGetReward;

private:
    std::vector<RankData> m_rows;
    Ref<OptimizeScrollContainer> m_list;
    Ref<engine::Image> m_halo;
    Ref<GameButton> m_claim;
};

} // namespace client::skyArena
