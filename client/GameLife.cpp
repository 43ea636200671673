#include "client/GameLife.h"

#include "client/native/AneManager.h"
#include "client/native/AneType.h"
#include "client/platform/PlatformManager.h"
#include "engine/app/App.h"
#include "engine/app/Device.h"
#include "engine/base/Run.h"

namespace client {

namespace {

constexpr int kFrameRate = 60;

// The overlay gets the key first: a show that plays there may use it.
void onKeyDown(engine::Event& event) {
    engine::Event offered(engine::event::kKeyDown, *event.data<int>());
    engine::App::instance().overlayStage().raise(offered);
    if (offered.isPrevented())
        event.preventDefault();
    else
        PlatformManager::GetPlatform().onkeyDown(event);
}

} // namespace

GameLife& GameLife::instance() {
    return engine::service<GameLife>();
}

void GameLife::begin() {
    engine::App& app = engine::App::instance();
    app.gameClock().add(&SoundManager::instance());
    app.on(engine::event::kActivate, whileAlive([this] { onActivate(); }));
    app.on(engine::event::kDeactivate, whileAlive([this] { onDeActivate(); }));
    app.on(engine::event::kKeyDown, onKeyDown);
}

void GameLife::onDeActivate() {
    // Windows goes on: there a game is often left in the background on purpose.
    if (engine::Device::instance().systemName().find("Windows") == std::string::npos) {
        engine::App& app = engine::App::instance();
        app.setFrameRate(0);
        m_pausedSounds.clear();
        SoundManager::instance().getAllSoundHandles(m_pausedSounds);
        std::erase_if(m_pausedSounds, [](const Ref<SoundHandle>& sound) { return !sound->isPlaying(); });
        for (const Ref<SoundHandle>& sound : m_pausedSounds)
            sound->pause();
        app.gameClock().stop();
    }
    AneManager::instance().ane().trigger(AneType::ON_DEACTIVATE);
    PlatformManager::GetPlatform().onDeActive();
}

void GameLife::onActivate() {
    engine::App& app = engine::App::instance();
    app.setFrameRate(kFrameRate);
    for (const Ref<SoundHandle>& sound : std::exchange(m_pausedSounds, {}))
        sound->resume();
    app.gameClock().start();
    AneManager::instance().ane().trigger(AneType::ON_ACTIVATE);
    PlatformManager::GetPlatform().onActive();
}

} // namespace client
