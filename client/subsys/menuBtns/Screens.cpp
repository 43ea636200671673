/*
 * Ties MenuBtnsPanel to the key MENU_BTNS in the registry it is given.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/menuBtns/MenuBtnsPanel.h"

namespace client::menuBtns {

void registerScreens(PanelRegistry& screens) {
    screens.panel<MenuBtnsPanel>(MenuBtnEnum::MENU_BTNS);
}

} // namespace client::menuBtns
