/*
 * A view of the guild screen that holds the bounty's state, its poster and its two buttons.
 * Loading replaces the state, drawing reads it, and each fight's reply decides whether another
 * follows.
 */
#pragma once

#include "client/components/CardHeadPortrait.h"
#include "client/components/CardView.h"
#include "client/components/GameButton.h"
#include "client/subsys/trade/controls/ClockDigits.h"
#include "client/subsys/trade/panels/PanelBase.h"
#include "client/subsys/trade/rewardTask/RewardTaskData.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::trade {

// The guild's bounty: a run goes from gate to gate for as long as the player wins.
class RewardTaskPanel final : public PanelBase {
public:
    RewardTaskPanel();

    void updateData(const Value& data) override;

private:
    // `First` comes from a tap and is checked against the runs left; `Chained` follows a won gate
    // and skips that check.
    enum class Gate { First, Chained };

    void buildPoster();
    void showBounty();
    void speak();
    void setRest(double seconds);
    void startFight(Gate gate);
    void onFought(const Value& reply, Gate gate);
    void breakOffRun(Gate gate);
    void offerClearing();

    // Between loads, a fight renews only the runs left, and `offerClearing` the wait.
    RewardTaskInitData m_state;
    Ref<CardView> m_card;
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_prize;
    Ref<engine::TextField> m_progress;
    Ref<ClockDigits> m_rest;
    Ref<engine::Container> m_bubble;
    Ref<engine::TextField> m_speech;
    Ref<GameButton> m_accept;
    Ref<GameButton> m_clear;
};

} // namespace client::trade
