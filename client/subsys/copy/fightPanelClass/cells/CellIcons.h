#pragma once

#include "client/subsys/copy/Forward.h"
#include "engine/display/DisplayObject.h"

namespace client::copy {

// Makes the icon that shows a tile's cell on the board, as if it had this type. Null when there is none.
Ref<engine::DisplayObject> GetIconByType(int type, const TileInfo& tile, const BattleMap& map);

// One of the animations of `CellTypes`, playing without end while it is on the stage; null when it is
// damaged.
Ref<AnimationSprite> makeLoop(std::string_view description);

} // namespace client::copy
