/*
 * Registers the upgrade screen under its menu entry, for the registry passed in.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/upgrade/UpgradePanel.h"

namespace client::upgrade {

void registerScreens(PanelRegistry& screens) {
    screens.panel<UpgradePanel>(MenuBtnEnum::UPGRADE);
}

} // namespace client::upgrade
