#pragma once

#include <functional>

#include "client/subsys/copy/Forward.h"
#include "engine/display/Container.h"

namespace client::copy::CopyAnimHelper {

// The short effects of a run. Each takes itself away. A callback comes even when its animation can't be had,
// and never after the screen is hidden.
using Done = std::function<void()>;

// On a tile of the board.
void playSend(engine::Container& layer, const TileInfo& tile, Done done = {});
void playTrap(engine::Container& layer, const TileInfo& tile);
void playCure(engine::Container& layer, const TileInfo& tile);
void playPoint(engine::Container& layer, const TileInfo& tile);
void playExp(engine::Container& layer, const TileInfo& tile);

// In the middle of the screen.
void playWind(engine::Container& layer, Done done);
void playMarsh(engine::Container& layer, Done done);
void playDesert(engine::Container& layer, Done done);
void playBox(engine::Container& layer, Done done = {});
// The picture is free again when the callback comes.
void playBuff(engine::Container& layer, Ref<engine::DisplayObject> picture, Done done = {});
void playDebuff(engine::Container& layer, Ref<engine::DisplayObject> picture, Done done = {});

// A line that comes down, stays a moment, and rises away.
void playUpText(std::string text, engine::Container& layer);
// The same over the dungeon screen; `words` is a language key, or a text that is ready.
void notice(std::string_view words);

// An icon flies from the middle of the screen to the state button, over the cover.
void playFlyHead(std::string_view iconId, Done done = {});
void playFlyHead(Ref<engine::DisplayObject> picture, Done done = {});

} // namespace client::copy::CopyAnimHelper
