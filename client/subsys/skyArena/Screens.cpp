/*
 * Hands the arena panel to the registry as the screen behind its menu entry.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/skyArena/SkyArenaPanel.h"

namespace client::skyArena {

void registerScreens(PanelRegistry& screens) {
    screens.panel<SkyArenaPanel>(MenuBtnEnum::SKY_ARENA);
}

} // namespace client::skyArena
