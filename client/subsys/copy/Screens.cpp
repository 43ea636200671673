/*
 * Registers FightPanel as the panel behind the FIGHT menu entry.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/copy/FightPanel.h"

namespace client::copy {

void registerScreens(PanelRegistry& screens) {
    screens.panel<FightPanel>(MenuBtnEnum::FIGHT);
}

} // namespace client::copy
