/*
 * Builds four looping effects at the places it is given and plays two one-off effects on demand.
 * The loops are made in the constructor, so the show and hide methods can rely on them from then
 * on.
 */
#include "client/subsys/refineMeeting/AnimLayer.h"

#include <string>

#include "client/components/PlayOnce.h"
#include "client/components/Rewards.h"

namespace client::refineMeeting {

AnimLayer::AnimLayer(const Places& places) {
    const auto addLoop = [this](engine::Point at, const char* name) {
        return add<activity::LoopingEffect>(at, std::string("texture/animations/refine_meeting/") + name);
    };
    m_pickCard = addLoop(places.card, "pick_card");
    m_ray = addLoop(places.card, "ray");
    m_timeUp = addLoop(places.clock, "time_up");
    m_getReward = addLoop(places.reward, "get_reward");
    // The layer lies above the icons of `GamePanel`, which must still get their touches.
    setTouchable(false);
}

void AnimLayer::showTimeAccel() {
    // Plays over the clock, where the time-up effect stands.
    playOnce(*this, {.folder = "texture/animations/refine_meeting/time_accel", .at = m_timeUp->position()});
}

void AnimLayer::showReward(const Value& goods, std::function<void()> onComplete) {
    // `onComplete` is tied to the life of this layer, so it isn't run once the layer is gone.
    rewards::celebrate(goods, whileAlive(std::move(onComplete)));
}

} // namespace client::refineMeeting
