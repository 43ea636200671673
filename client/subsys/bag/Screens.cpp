/*
 * Ties the bag's panel class to its menu entry in the registry.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/bag/BagPanel.h"

namespace client::bag {

void registerScreens(PanelRegistry& screens) {
    screens.panel<BagPanel>(MenuBtnEnum::BAG);
}

} // namespace client::bag
