/*
 * Holds the effects laid over the trial screen and switches them one by one. It keeps no state of
 * the trial: `GamePanel` decides what is shown, and calls a show or hide method whenever that
 * state changes.
 */
#pragma once

#include <functional>

#include "client/Basics.h"
#include "client/subsys/activity/LoopingEffect.h"
#include "engine/display/Container.h"

namespace client::refineMeeting {

// The animations that mark the state of the trial.
class AnimLayer final : public engine::Container {
public:
    // Points in the layer's own coordinates, where the effects are put.
    struct Places {
        engine::Point card;
        engine::Point clock;
        engine::Point reward;
    };
    explicit AnimLayer(const Places& places);

    void showPickCard() { m_pickCard->setShown(true); }
    void hidePickCard() { m_pickCard->setShown(false); }
    void showRay() { m_ray->setShown(true); }
    void hideRay() { m_ray->setShown(false); }
    void showTimeUp() { m_timeUp->setShown(true); }
    void hideTimeUp() { m_timeUp->setShown(false); }
    void showGetReward() { m_getReward->setShown(true); }
    void hideGetReward() { m_getReward->setShown(false); }
    void showTimeAccel();
    void showReward(const Value& goods, std::function<void()> onComplete);

private:
    // This and `m_ray` share the card's place, so the caller shows one and hides the other.
    Ref<activity::LoopingEffect> m_pickCard;
    Ref<activity::LoopingEffect> m_ray;
    Ref<activity::LoopingEffect> m_timeUp;
    Ref<activity::LoopingEffect> m_getReward;
};

} // namespace client::refineMeeting
