/*
 * Plays a skeleton by means of a player on the game clock: while the player is on the clock, each
 * frame advances the armature. Starting and resuming add it, pausing and stopping take it off.
 * With autoControlPlay set, coming on the stage starts the animation and leaving it pauses.
 */
#include "client/managers/animation/AnimationSprite.h"

#include "client/components/Motion.h"
#include "client/managers/animation/AnimationManager.h"
#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

constexpr double kDisposeDelay = 0.0001; // Listeners of the end must still find the sprite in its place.

} // namespace

AnimationSprite::AnimationSprite(Ref<engine::Skeleton> armature, std::string folderUrl)
    : m_armature(std::move(armature)), m_folderUrl(std::move(folderUrl)) {
    setTouchable(false);
    addChild(m_armature);
    m_armature->on(engine::event::kComplete, [this] { onArmatureComplete(); });
    on(engine::event::kAddedToStage, [this] {
        if (m_autoControlPlay)
            gotoAndPlay({.loops = autoControledLoop ? 0.0 : 1.0});
    });
    on(engine::event::kRemovedFromStage, [this] {
        if (m_autoControlPlay)
            pause();
    });
}

AnimationSprite::~AnimationSprite() = default;

const Ref<engine::Animatable>& AnimationSprite::player() {
    // Made at first use, so a sprite that has not played has no player, and pause() and
    // isPlaying() must allow for null.
    if (!m_player)
        m_player = engine::clockPlayer(whileAlive([this](double seconds) { armature().advance(seconds); }));
    return m_player;
}

void AnimationSprite::gotoAndPlay(const engine::Skeleton::Play& play) {
    m_armature->play(play);
    resume();
}

void AnimationSprite::stop() {
    m_armature->stop();
    pause();
}

void AnimationSprite::pause() {
    if (m_player)
        engine::App::instance().gameClock().remove(*m_player);
}

void AnimationSprite::resume() {
    // A disposed sprite must not get back on the clock through a late call.
    if (!isDisposed())
        engine::App::instance().gameClock().add(player());
}

bool AnimationSprite::isPlaying() const {
    return m_player && engine::App::instance().gameClock().contains(*m_player);
}

void AnimationSprite::onArmatureComplete() {
    stop();
    // A copy is called because the listener may dispose of the sprite, and onDispose() clears
    // onComplete, which would destroy the function while it runs.
    if (auto complete = onComplete)
        engine::guarded("end of an animation", complete);
    if (autoDispose && !isDisposed())
        later(*this, kDisposeDelay, [this] { dispose(); });
}

void AnimationSprite::onDispose() {
    pause();
    onComplete = nullptr;
    if (engine::Run::current().has<AnimationManager>())
        AnimationManager::instance().unCacheSpriteFromObject(*this);
}

} // namespace client
