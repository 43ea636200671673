/*
 * Registers FormationPanel with the panel registry under the FORMATION menu entry.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/formation/FormationPanel.h"

namespace client::formation {

void registerScreens(PanelRegistry& screens) {
    screens.panel<FormationPanel>(MenuBtnEnum::FORMATION);
}

} // namespace client::formation
