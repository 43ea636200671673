/*
 * Ties the notice banner's panel to the menu number SUPER_BEETLE in the panel registry.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/superBeetle/SuperBeetlePanel.h"

namespace client::superBeetle {

void registerScreens(PanelRegistry& screens) {
    screens.panel<SuperBeetlePanel>(MenuBtnEnum::SUPER_BEETLE);
}

} // namespace client::superBeetle
