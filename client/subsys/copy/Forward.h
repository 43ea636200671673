/*
 * Names types of the client and its dungeon part without defining them, so that headers can refer
 * to them without including their full headers.
 */
#pragma once

#include "client/Basics.h"

namespace client {
class AnimationSprite;
class CardHeadPortrait;
class CardInfo;
class CardView;
class GameButton;
class SoundHandle;
class TextureLabel;
} // namespace client

namespace client::copy {

class BattleMap;
class BuffControl;
class DialogControl;
class FightPanel;
class MapData;
class MapMoveControl;
class PopupHelper;
class Role;
class RoleMoveControl;
class TileCellBase;
class ToolBar;
class UILayer;
struct TileInfo;

} // namespace client::copy
