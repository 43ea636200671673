/*
 * Fills the experience bar in legs, one for each level limit on the way. `run` fades the group in,
 * then `climb` and `levelUp` take turns until no limit is left up to the target, and the last leg
 * calls `onEnd`.
 */
#include "client/subsys/fight/ExpGroup.h"

#include <algorithm>

#include "client/configs/RoleConfigManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "engine/app/App.h"

namespace client::fight {

namespace {

using engine::Point;

constexpr Point kTroughPos{-6, -2};
constexpr Point kBarPos{2, 5};
constexpr double kTravel = 364;
constexpr double kBarEnd = 10;
constexpr Point kLevelPos{kBarPos.x - 100, -8};
constexpr double kLevelGap = -8;
constexpr Point kFlashPos{184, 15};
constexpr double kRise = 20;
constexpr double kFadeSeconds = 0.1;

} // namespace

ExpGroup::ExpGroup(const Ref<engine::Atlas>& atlas) {
    add<engine::Image>(kTroughPos, atlas->texture("expbg"));
    m_bar = add<S3ImageProgressBar>(
        kBarPos, make<engine::ThreeSlice>(atlas->texture("expbar"), kBarEnd, kTravel - kBarEnd), kTravel);
    m_level = add<TextureTextField>(kLevelPos, atlas, "lv_", "", kLevelGap);
    m_level->setName("level");
    setAlpha(0);
}

void ExpGroup::run(double from, double to, Listeners listeners) {
    m_listeners = std::move(listeners);
    m_target = std::max(from, to);
    stand(from);
    // The place that the group has now; it starts 20 below and rises to it while it fades in.
    const double place = y();
    setY(place + kRise);
    engine::App::instance().gameClock().tween(*this,
                                              {.seconds = kFadeSeconds, .onComplete = [this] { climb(); }},
                                              {{engine::Property::Y, place}, {engine::Property::Alpha, 1}});
}

// Sets the limits anew: else the bar would be full, not empty, when `exp` is exactly a limit.
void ExpGroup::stand(double exp) {
    const std::vector<int>& limits = RoleConfigManager::instance().expArray;
    m_bar->setVaueLimits({limits.begin(), limits.end()});
    m_bar->setValue(exp);
}

void ExpGroup::climb() {
    const std::vector<double>& limits = m_bar->vaueLimits();
    // `upper_bound` skips a limit that the value already stands on. With limits 100 and 300, a run
    // from 50 to 320 goes to 100, 300 and 320. This needs ascending limits.
    const auto next = std::ranges::upper_bound(limits, m_bar->value());
    if (next != limits.end() && *next <= m_target)
        m_bar->UpdateValueTo(*next, whileAlive([this] { levelUp(); }));
    else
        m_bar->UpdateValueTo(m_target, m_listeners.onEnd);
}

void ExpGroup::levelUp() {
    m_listeners.onLevelUp();
    // Used for success and failure alike: an animation that fails to load would otherwise stop the
    // bar, and `onEnd` would not come.
    auto goOn = whileAlive([this] {
        stand(m_bar->value());
        climb();
    });
    AnimationManager::instance().addAnimationSprite(
        *this, {.xPosition = kFlashPos.x, .yPosition = kFlashPos.y, .autoDispose = true, .onComplete = goOn},
        "texture/animations/expbar", "", {.onFailed = goOn});
}

} // namespace client::fight
