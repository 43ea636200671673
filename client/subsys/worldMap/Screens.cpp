/*
 * Registers the world map's panel under its menu entry, so that the registry can find it.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/worldMap/WorldMapPanel.h"

namespace client::worldMap {

void registerScreens(PanelRegistry& screens) {
    screens.panel<WorldMapPanel>(MenuBtnEnum::WORLD_MAP);
}

} // namespace client::worldMap
