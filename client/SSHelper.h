#pragma once

namespace client {

class AutoClickManager;
class Game;
class FormationManager;
class LayerManager;
class MessageBoxManager;
class NotificationManager;
class TimerManager;

// The most used services by short names. Our own code has one way to a service: `X::instance()`.
namespace SSHelper {
Game& sGame();
MessageBoxManager& sMsg();
NotificationManager& sNotification();
TimerManager& sTimer();
FormationManager& sFormation();
LayerManager& sLayerManager();
AutoClickManager& sAutoClick();
} // namespace SSHelper

} // namespace client
