/*
 * Plays the wheel up to a randomly chosen label, then pauses it and lets tinted rays grow from
 * behind. play stores the callback and hooks both the label and the end of the animation to stop,
 * which starts the burst and reports at once, without waiting for the tweens.
 */
#include "client/subsys/summon/DrawShow.h"

#include "client/managers/CardViewManager.h"
#include "client/subsys/summon/Atlas.h"
#include "client/utils/Hooks.h"
#include "engine/app/App.h"
#include "engine/base/Random.h"

namespace client::summon {

using engine::Property;

namespace {

constexpr int kStops = 9; // The labels "1" to "9".
constexpr double kBurstSeconds = 1;
constexpr double kRaysScale = 4;
constexpr double kRaysTurn = 0.8;
constexpr double kWheelScale = 1.1;

} // namespace

DrawShow::DrawShow(Ref<AnimationSprite> wheel, int bestGrade)
    : m_rays(add<engine::Image>({}, kSummon["burst"])), m_wheel(std::move(wheel)) {
    m_rays->setPivotToCenter();
    m_rays->setScale(0);
    m_rays->setTint(CardViewManager::sGetColorByName(bestGrade));
    // The wheel is added after the rays and so covers their centre.
    addChild(m_wheel);
}

DrawShow::~DrawShow() = default;

void DrawShow::play(std::function<void()> onStopped) {
    m_onStopped = std::move(onStopped);
    const std::string last = std::to_string(engine::Random::instance().integer(1, kStops + 1));
    m_wheel->armature().on(engine::Skeleton::kLabel, whileAlive([this, last](const engine::Event& event) {
                               if (*event.data<std::string>() == last)
                                   stop();
                           }));
    m_wheel->onComplete = whileAlive([this] { stop(); }); // In case the label is missing.
    // Playing starts after both hooks are set, so that no label is missed.
    m_wheel->gotoAndPlay({.loops = 1});
}

void DrawShow::stop() {
    m_wheel->pause();
    engine::FrameClock& clock = engine::App::instance().gameClock();
    clock.tween(*m_rays, {.seconds = kBurstSeconds},
                {{Property::Scale, kRaysScale}, {Property::Rotation, kRaysTurn}});
    // This scales the rays and the wheel together, so the rays end at 4 times 1.1, or 4.4.
    clock.tween(*this, {.seconds = kBurstSeconds / 2, .ease = engine::ease::easeOutElastic},
                {{Property::Scale, kWheelScale}});
    // Both hooks can lead here; emptying the member first keeps the callback from being told
    // twice.
    tell(std::exchange(m_onStopped, nullptr));
}

} // namespace client::summon
