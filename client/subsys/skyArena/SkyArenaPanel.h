/*
 * Declares the arena's main screen, which holds the widgets and passes the server's answers on to
 * them. `onShow` builds the widgets once, so their references are empty before the first show.
 * After that `updateDisplay` is the way to refresh, both for the panel and for the list of
 * challenges.
 */
#pragma once

#include <optional>

#include "client/Basics.h"
#include "client/components/GameButton.h"
#include "client/components/PanelBase_SL.h"
#include "client/components/TextureTextField.h"
#include "client/subsys/skyArena/BroadcastingPanel.h"
#include "client/subsys/skyArena/ChallengePanel.h"
#include "client/subsys/skyArena/DefeatFrame.h"
#include "client/subsys/skyArena/ProvokeFrame.h"
#include "client/subsys/skyArena/RankPanel.h"
#include "client/subsys/skyArena/RewardBar.h"
#include "client/subsys/skyArena/RewardPanel.h"
#include "client/subsys/skyArena/SkyArenaRecordPanel.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"

namespace client::skyArena {

// The arena: the player's floor, the best, the daily reward, and those who may be challenged.
class SkyArenaPanel : public PanelBase_SL {
protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    // Run by the frame's home button; override it to lead somewhere other than the main menu.
    virtual void homeHandler();

    Ref<ChallengePanel> p_challengePanel;
    // Set by the first `onShow`, so that `build` runs once.
    bool p_isCreated = false;

private:
    void build();
    void buildButtons(engine::Container& content);
    void buildChallenges(engine::Container& content);
    void updateDisplay();
    void updateDisplayByData(const Value& reply);
    void showRewardWaiting(bool isWaiting);
    void showDefeat();
    void showRanking();
    void showRecords();
    void claimReward();

    Ref<TextureTextField> m_floor;
    Ref<RewardBar> m_rewardBar;
    Ref<BroadcastingPanel> m_ticker;
    Ref<GameButton> m_rankButton;
    Ref<engine::Image> m_shine;
    Ref<ProvokeFrame> m_taunts;
    Ref<DefeatFrame> m_defeat;
    Ref<RewardPanel> m_fightReward;
    // Empty until the player first opens the ranking; then kept. The same goes for `m_records`.
    Ref<RankPanel> m_ranking;
    Ref<SkyArenaRecordPanel> m_records;
    // Changed through `showRewardWaiting`, which compares it with the new value to start or stop
    // the tweens just once.
    bool m_isRewardWaiting = false;
    std::optional<int> m_ownRow; // Known with the first answer.
};

} // namespace client::skyArena
