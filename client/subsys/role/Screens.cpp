/*
 * Registers RolePanel as the panel that the registry opens for MenuBtnEnum::ROLE.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/role/RolePanel.h"

namespace client::role {

void registerScreens(PanelRegistry& screens) {
    screens.panel<RolePanel>(MenuBtnEnum::ROLE);
}

} // namespace client::role
