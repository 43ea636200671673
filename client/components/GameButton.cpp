/*
 * Gives the engine's button a click sound. A trigger first reaches `onTriggered`, which plays the
 * sound and then lets the base class go on, so the sound comes before anything a handler does.
 */
#include "client/components/GameButton.h"

#include "client/managers/sound/SoundManager.h"

namespace client {

GameButton::GameButton(Ref<engine::Texture> upState, std::string text, Ref<engine::Texture> downState)
    : Button(std::move(upState), std::move(text), std::move(downState)) {}

void GameButton::playClickSound() {
    SoundManager::instance().play(SoundManager::kClickSound);
}

void GameButton::onTriggered() {
    playClickSound();
    Button::onTriggered();
}

StateButton::StateButton(Ref<engine::Texture> upState, std::string text, Ref<engine::Texture> downState,
                         Ref<engine::Texture> unTouchTexture)
    : GameButton(std::move(upState), std::move(text), std::move(downState)) {
    // The base constructors take no picture for this state, so it is set afterwards.
    setPicture(engine::ButtonState::Disabled, std::move(unTouchTexture));
}

} // namespace client
