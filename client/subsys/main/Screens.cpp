/*
 * Registers MainPanel as the screen for the menu id MAIN.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/main/MainPanel.h"

namespace client::main {

void registerScreens(PanelRegistry& screens) {
    screens.panel<MainPanel>(MenuBtnEnum::MAIN);
}

} // namespace client::main
