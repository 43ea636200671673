/*
 * Registers the dark land chart in the given registry under its menu button.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/darkLand/DarkWorldMapPanel.h"

namespace client::darkLand {

void registerScreens(PanelRegistry& screens) {
    screens.panel<DarkWorldMapPanel>(MenuBtnEnum::DARK_WORLD_MAP);
}

} // namespace client::darkLand
