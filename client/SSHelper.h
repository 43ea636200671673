#pragma once

namespace client {

class AsyncManager;
class AutoClickManager;
class Game;
class FormationManager;
class LayerManager;
class MessageBoxManager;
class NotificationManager;
class TimerManager;
namespace oldLists {
class SelectCardList;
}

// The most used services by short names. Our own code has one way to a service: `X::instance()`.
namespace SSHelper {
Game& sGame();
MessageBoxManager& sMsg();
NotificationManager& sNotification();
TimerManager& sTimer();
FormationManager& sFormation();
LayerManager& sLayerManager();
AutoClickManager& sAutoClick();
AsyncManager& sAsync();
// One picker for the whole run, lent to a screen: take it off with `hide` before the screen is disposed.
oldLists::SelectCardList& sCardList();
} // namespace SSHelper

} // namespace client
