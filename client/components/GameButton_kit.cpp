#include "client/components/GameButton_kit.h"

#include "client/managers/sound/SoundManager.h"

namespace client {

void GameButton_kit::playClickSound() {
    SoundManager::instance().stream(SoundManager::kClickSound);
}

void GameButton_kit::onTriggered() {
    playClickSound();
    Toggle::onTriggered();
}

} // namespace client
