/*
 * Registers the guild screen with the panel registry under `MenuBtnEnum::TRADE`.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/trade/TradePanel.h"

namespace client::trade {

void registerScreens(PanelRegistry& screens) {
    screens.panel<TradePanel>(MenuBtnEnum::TRADE);
}

} // namespace client::trade
