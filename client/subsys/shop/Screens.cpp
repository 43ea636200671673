/*
 * Ties the shop's menu entry to ShopPanel in the registry it is given.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/shop/ShopPanel.h"

namespace client::shop {

void registerScreens(PanelRegistry& screens) {
    screens.panel<ShopPanel>(MenuBtnEnum::SHOP);
}

} // namespace client::shop
