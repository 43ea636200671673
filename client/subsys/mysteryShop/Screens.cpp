/*
 * Ties MysteryShopPanel to the key MYSTERY_SHOP in the registry it is given.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/mysteryShop/MysteryShopPanel.h"

namespace client::mysteryShop {

void registerScreens(PanelRegistry& screens) {
    screens.panel<MysteryShopPanel>(MenuBtnEnum::MYSTERY_SHOP);
}

} // namespace client::mysteryShop
