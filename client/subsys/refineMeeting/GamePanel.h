#pragma once

#include <functional>
#include <optional>
#include <string>

#include "client/Basics.h"
#include "client/components/CardView.h"
#include "client/components/TextureLabel.h"
#include "client/module/Command.h"
#include "client/subsys/refineMeeting/AnimLayer.h"
#include "client/subsys/refineMeeting/Clock.h"
#include "client/subsys/refineMeeting/RefineMeetingData.h"
#include "client/subsys/selectCardPanel/CardPicker.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"

namespace client::refineMeeting {

// Where a card is sent to the trial, the trial is shortened, and its reward is claimed.
class GamePanel : public engine::Container {
public:
    GamePanel();

    void initData(RefineMeetingData data);

    std::function<void()> onCardSelect;

protected:
    // What the tutorial follows. "confirm…" comes before a request, "…Complete" once its reply is applied.
    virtual void confirmSelectCard() {} // Before the picker opens.
    virtual void itemSelectStateChangeHandler(selectCardPanel::CardItem&) {}
    virtual void updateDataCompleteHandler() {} // The picker's rows are built, at every opening.
    virtual void showSelectCardPanel();
    virtual void hideSelectCardPanel() {} // The picker begins to close.
    virtual void SelectCardServer(const std::string& cardId, OnReply done);
    virtual void cardSelectHandler();
    virtual void getRewardServer(OnReply done);
    virtual void confirmGetReward() {}
    virtual void confirmGetRewardComplete() {}
    virtual void confirmGetRewardAnimComplete(); // Leaves the screen after the last try.
    virtual void shortTimeServer(const std::string& cardId, int count, OnReply done);
    virtual void confirmSpeed() {}
    virtual void confirmSpeedComplete() {}

    void onDispose() override;

    Ref<TextureLabel> p_speed10Diamond;
    std::optional<RefineMeetingData> p_data; // Until the server has answered, the controls do nothing.
    Ref<selectCardPanel::SortFields> p_sortField;
    // `onShowComplete` and `onHideComplete` are called when its effects end.
    Ref<selectCardPanel::CardPicker> p_selectCardPanel;

private:
    Ref<TextureLabel> addSpeedUp(engine::Point at, int count);
    void redraw();
    void showProgress();
    void pick(const std::string& cardId);
    void speedUp(int count);
    void askToClaim();
    void claim();
    void onClaimed(const Value& reward);

    Ref<engine::Image> m_pickIcon;
    Ref<engine::Image> m_claimLabel;
    Ref<engine::Image> m_tier;
    Ref<engine::TextField> m_tries;
    Ref<TextureLabel> m_speed1Diamond;
    Ref<CardView> m_card;
    Ref<Clock> m_clock;
    Ref<AnimLayer> m_animations;
};

} // namespace client::refineMeeting
