/*
 * Changes the menu to the shop and hands it the recharge tab under "jump", which ShopPanel::onShow
 * selects.
 */
#include "client/subsys/shop/RoadToRecharge.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/subsys/shop/ShopPanel.h"

namespace client::shop {

void goToRecharge() {
    Game::instance().ChangeMenu(MenuBtnEnum::SHOP, Value::object({{"jump", ShopPanel::kRechargeTab}}));
}

} // namespace client::shop
