#pragma once

#include "client/subsys/copy/Forward.h"
#include "engine/display/DisplayObject.h"

namespace client::copy {

// What shows a tile's cell on the board, as one of this type, in its place. Null when nothing does.
Ref<engine::DisplayObject> GetIconByType(int type, const TileInfo& tile, const BattleMap& map);

// One of the animations of `CellTypes`, playing without end while it is on the stage; null when it is
// damaged.
Ref<AnimationSprite> makeLoop(std::string_view description);

} // namespace client::copy
