/*
 * Passes each short name on to the one instance of its service. Only the card picker has logic of
 * its own: it is made on first use and made again once it has been disposed.
 */
#include "client/SSHelper.h"

#include "client/Game.h"
#include "client/components/oldLists/SelectCardList.h"
#include "client/managers/AutoClickManager.h"
#include "client/managers/FormationManager.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/TimerManager.h"
#include "client/utils/AsyncManager.h"
#include "engine/base/Run.h"

namespace client::SSHelper {

namespace {

// A type of its own, so that the run can keep the picker's reference as a service.
struct CardList {
    Ref<oldLists::SelectCardList> list;
};

} // namespace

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

AsyncManager& sAsync() {
    return engine::service<AsyncManager>();
}

oldLists::SelectCardList& sCardList() {
    // A reference to the stored `Ref`, so that a new picker replaces the old one for later callers
    // too. Ask again instead of keeping the returned reference across screens.
    Ref<oldLists::SelectCardList>& list = engine::service<CardList>().list;
    if (!list || list->isDisposed()) // It was disposed together with the screen that held it.
        list = make<oldLists::SelectCardList>(300, 500);
    return *list;
}

} // namespace client::SSHelper
