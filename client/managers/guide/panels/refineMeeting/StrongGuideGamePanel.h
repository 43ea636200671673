/*
 * Declares a trial panel that turns the virtual handlers of GamePanel into callbacks, so that the
 * lesson's owner can follow along without deriving from it. Most overrides just forward an event;
 * the rest also depend on the mode or call the base class first.
 */
#pragma once

#include "client/managers/guide/panels/upgrade/GuidePages.h"
#include "client/module/Command.h"
#include "client/subsys/refineMeeting/GamePanel.h"
#include "client/subsys/selectCardPanel/CardItem.h"
#include "client/utils/Hooks.h"

#include <functional>

namespace client::guide {

// The trial as the tutorial needs it: with hooks for each moment, and a note that the first speed-up is free.
class StrongGuideGamePanel final : public refineMeeting::GamePanel, public TargetHooks {
public:
    StrongGuideGamePanel();

    // The panel starts in Normal mode. Until another mode is set here, rewards are claimed in the
    // usual way and onRewardGettedAnim stays silent.
    void setNamespace(PageMode mode);
    const refineMeeting::RefineMeetingData& data() const { return *p_data; }

    std::function<void()> onCardSelect1; // The server has taken the card.
    // Told when a speed-up is confirmed; onSpeedComplete or onSpeedFailed reports how it went.
    std::function<void()> onSpeed;
    std::function<void()> onSpeedComplete;
    // Receives the server's reply, so that the listener can tell a refusal from a missing answer.
    std::function<void(const Value& reply)> onSpeedFailed;
    std::function<void()> onGetReward;
    std::function<void()> onRewardGetted;
    std::function<void()> onRewardGettedAnim;

protected:
    void confirmSelectCard() override { tell(onSelectCard); }
    void itemSelectStateChangeHandler(selectCardPanel::CardItem& row) override {
        tell(onItemSelectStateChange, row);
    }
    void updateDataCompleteHandler() override { tell(onUpdateDataComplete); }
    void hideSelectCardPanel() override { tell(onSelectCardPanelHide); }
    void cardSelectHandler() override;
    void getRewardServer(OnReply done) override;
    void confirmGetReward() override { tell(onGetReward); }
    void confirmGetRewardComplete() override { tell(onRewardGetted); }
    void confirmGetRewardAnimComplete() override;
    void shortTimeServer(const std::string& cardId, int count, OnReply done) override;
    void confirmSpeed() override { tell(onSpeed); }
    void confirmSpeedComplete() override { tell(onSpeedComplete); }

private:
    Ref<engine::DisplayObject> m_freeLabel;
    // Read again at the claim and after the reward animation, so it must not change between the
    // two.
    PageMode m_mode = PageMode::Normal;
};

} // namespace client::guide
