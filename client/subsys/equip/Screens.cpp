/*
 * Ties the equipment screen to its menu entry in the panel registry.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/equip/EquipPanel.h"

namespace client::equip {

void registerScreens(PanelRegistry& screens) {
    screens.panel<EquipPanel>(MenuBtnEnum::EQUIP);
}

} // namespace client::equip
