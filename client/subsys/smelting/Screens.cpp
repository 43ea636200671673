/*
 * Hands the smelting panel to the registry as the screen behind its menu entry.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/smelting/SmeltingPanel.h"

namespace client::smelting {

void registerScreens(PanelRegistry& screens) {
    screens.panel<SmeltingPanel>(MenuBtnEnum::SMELTING);
}

} // namespace client::smelting
