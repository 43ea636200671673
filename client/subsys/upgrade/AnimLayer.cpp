/*
 * Plays the upgrade effects: lights on the ring's slots and on the card's place at m_target,
 * either in the container behind it or in this layer. Each success effect starts a circle light,
 * delays a second card light to kPeakSeconds and calls onComplete at that same moment, whatever is
 * still playing. A failure plays a burst on each slot instead.
 */
#include "client/subsys/upgrade/AnimLayer.h"

#include <numbers>

#include "client/components/Motion.h"
#include "client/components/PlayOnce.h"
#include "client/managers/animation/AnimationSprite.h"
#include "client/subsys/upgrade/Controls.h"

namespace client::upgrade {

namespace {

constexpr double kCardLightScale = 1.6;
// Three quarters of a turn, in radians.
constexpr double kTrainingTurn = 1.5 * std::numbers::pi;
// From the top of the ring down both sides.
constexpr int kTopSlot = 3;
constexpr double kSlotStepSeconds = 0.1;
constexpr engine::Point kBurstPos{60, 60};
const Burst kFailure{"star_failed/failed", "star_failed/failTexture"};

} // namespace

AnimLayer::AnimLayer(Ref<engine::Container> behind, engine::Point target)
    : m_behind(std::move(behind)), m_target(target) {
    setTouchable(false);
}

void AnimLayer::lightSlot(const RingSlot& slot, double delay) {
    play(*this, slot.position() + RingSlot::kMiddle, {.name = "frame_light", .delay = delay});
}

void AnimLayer::lightBehindCard(const Light& light) {
    play(*m_behind, m_target, light);
}

void AnimLayer::lightOverCard(const Light& light) {
    play(*this, m_target, light);
}

void AnimLayer::atPeak(Done done) {
    later(*this, kPeakSeconds, std::move(done));
}

void AnimLayer::play(engine::Container& place, engine::Point at, const Light& light) {
    // The light is captured by value and the folder's name built at once, because the sprite
    // starts only after the delay, when the caller's Light may be gone.
    const auto shape = [light](AnimationSprite& sprite) {
        sprite.setScale(sprite.scaleX() * light.scale);
        sprite.setRotation(light.rotation);
    };
    const std::string folder = "texture/animations/upgrade/" + std::string(light.name);
    later(place, light.delay,
          [&place, at, folder, shape] { playOnce(place, {.folder = folder, .at = at, .onStart = shape}); });
}

void LevelupAnimLayer::playSuccessAnim(const Slots& items, Done onComplete) {
    for (const Ref<RingSlot>& slot : items)
        lightSlot(*slot);
    lightBehindCard({.name = "circle_light"});
    lightBehindCard({.name = "fight_light", .delay = kPeakSeconds, .scale = kCardLightScale});
    atPeak(std::move(onComplete));
}

void StarupAnimLayer::playSuccessAnim(const Slots& items, Done onComplete) {
    // The delay grows with the distance from slot 3: that slot lights at once, 2 and 4 after 0.1
    // seconds, 0 after 0.3.
    for (int i = 0; i < std::ssize(items); ++i)
        lightSlot(*items[i], std::abs(i - kTopSlot) * kSlotStepSeconds);
    lightBehindCard({.name = "circle_light"});
    lightOverCard({.name = "strip_light", .delay = kPeakSeconds});
    atPeak(std::move(onComplete));
}

void StarupAnimLayer::playFailedAnim(const Slots& items, Done onComplete) {
    // Only the last slot's burst carries onComplete, so it is called once and not for every slot.
    for (const Ref<RingSlot>& slot : items)
        playBurst(*this, kFailure, slot->position() + kBurstPos, slot == items.back() ? onComplete : Done());
}

void TrainAnimLayer::playSuccessAnim(const RingSlot& item, Done onComplete) {
    lightSlot(item);
    lightBehindCard({.name = "circle_light", .rotation = kTrainingTurn});
    lightOverCard({.name = "strip_light", .delay = kPeakSeconds});
    atPeak(std::move(onComplete));
}

} // namespace client::upgrade
