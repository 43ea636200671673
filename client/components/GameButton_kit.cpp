/*
 * Gives the engine's toggle the same click sound, played before the base class handles the
 * trigger.
 */
#include "client/components/GameButton_kit.h"

#include "client/managers/sound/SoundManager.h"

namespace client {

void GameButton_kit::playClickSound() {
    SoundManager::instance().play(SoundManager::kClickSound);
}

void GameButton_kit::onTriggered() {
    playClickSound();
    Toggle::onTriggered();
}

} // namespace client
