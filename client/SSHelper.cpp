#include "client/SSHelper.h"

#include "client/Game.h"
#include "client/managers/AutoClickManager.h"
#include "client/managers/FormationManager.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/TimerManager.h"

namespace client::SSHelper {

Game& sGame() {
    return Game::instance();
}

MessageBoxManager& sMsg() {
    return MessageBoxManager::instance();
}

NotificationManager& sNotification() {
    return NotificationManager::instance();
}

TimerManager& sTimer() {
    return TimerManager::instance();
}

FormationManager& sFormation() {
    return FormationManager::instance();
}

LayerManager& sLayerManager() {
    return LayerManager::instance();
}

AutoClickManager& sAutoClick() {
    return AutoClickManager::instance();
}

} // namespace client::SSHelper
