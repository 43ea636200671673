#pragma once

namespace client {

class AutoClickManager;
class Game;
class FormationManager;
class LayerManager;
class MessageBoxManager;
class NotificationManager;
class TimerManager;

// The services that screens use most, by short names.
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
